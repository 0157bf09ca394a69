import { beforeAll, expect, test, vi } from 'vitest';
import { ReadBuiltAsset } from '../../tests/outside/DiskFiles';
import { PlacesWith } from '../../tests/Places';
import { EventDefine } from '../core/events/EventDefine';
import { EventSingle } from '../core/events/EventSingle';
import { DisplayNode } from '../engine/DisplayNode';
import { assets, stage } from '../engine/Engine';
import { HeadlessHost } from '../engine/headless/HeadlessHost';
import { SceneKeys } from '../view/SceneKeys';
import { SceneMgr } from '../view/SceneMgr';
import { UIMgr } from '../view/UIMgr';
import { LoadAllScreenCode } from './ScreenCode';
import { StartGame } from './StartGame';

function frames(count: number) {
    for (let i = 0; i < count; i++) stage.Frame(1 / 60);
}

beforeAll(LoadAllScreenCode);

test('the game starts into its first scene, ends with nothing left, and starts again', () => {
    for (let run = 0; run < 2; run++) {
        const game = StartGame(new HeadlessHost(undefined, ReadBuiltAsset));
        SceneMgr.Instance.Init(PlacesWith({}));
        frames(20);
        expect(SceneMgr.Instance.FocusScene).toBe(SceneKeys.UpdateScene);
        expect(assets.Count).toBeGreaterThan(0);
        game.Destroy();
        expect(assets.Count).toBe(0);
    }
});

test('an earthquake moves what is shown, and a second one during the first leaves everything in its place', () => {
    StartGame(new HeadlessHost(undefined, ReadBuiltAsset));
    frames(20);
    const wall = new DisplayNode('Wall');
    UIMgr.Instance.Root.GetLayerByName('Far')?.Add(wall);
    EventSingle.Instance.Dispatch(EventDefine.APP_SCENE_SHAKE);
    frames(2);
    expect(wall.Y).toBeGreaterThan(0);
    EventSingle.Instance.Dispatch(EventDefine.APP_SCENE_SHAKE);
    frames(60);
    expect([wall.X, wall.Y]).toEqual([0, 0]);
});

test('in a browser the game goes on to its title by itself, and asks for music once it can be heard', async () => {
    StartGame(new HeadlessHost(undefined, ReadBuiltAsset));
    const music = vi.fn();
    EventSingle.Instance.On(EventDefine.SPLASH_FINISHED, null, music);
    for (let i = 0; i < 15; i++) {
        frames(10);
        // Code arrives between frames.
        await new Promise(setImmediate);
    }
    expect(SceneMgr.Instance.FocusScene).toBe(SceneKeys.LoginScene);
    expect(music).toHaveBeenCalledTimes(1);
});
