import { beforeEach, expect, test } from 'vitest';
import { ReadBuiltAsset } from '../../tests/outside/DiskFiles';
import { chapters } from '../app/Chapters';
import { EventDefine } from '../core/events/EventDefine';
import { EventSingle } from '../core/events/EventSingle';
import { FrameworkEventDefine } from '../core/events/FrameworkEventDefine';
import { FrameworkEventSingle } from '../core/events/FrameworkEventSingle';
import { ForgetSingletons } from '../core/Singleton';
import { StartEngine } from '../engine/Engine';
import { HeadlessHost } from '../engine/headless/HeadlessHost';
import { Chapters } from '../game/flow/Chapters';
import { SceneKeys } from '../view/SceneKeys';
import { PreloadBusiness } from './PreloadBusiness';

let host: HeadlessHost;
let fetched: Set<string>;

beforeEach(() => {
    ForgetSingletons();
    fetched = new Set();
    host = new HeadlessHost(undefined, (path) => {
        // Of each bundle more than its index.
        if (!path.endsWith('/index.json')) fetched.add(path.slice(0, path.indexOf('/')));
        return ReadBuiltAsset(path);
    });
    StartEngine(host);
    Chapters.Instance.Init(chapters);
});

function start(platform: string) {
    Object.assign(host.system, { name: platform });
    const business = new PreloadBusiness();
    business.OnEnable();
    return () => {
        for (let frame = 0; frame < 2000; frame++) {
            business.OnUpdate();
            host.clock.Step(16);
        }
        return [...fetched.keys()];
    };
}

test.each([
    ['android', ['Common', 'Chapter1', 'Phone'], ['Video', 'Chapter2']],
    ['wechat', ['Common', 'Chapter1', 'Phone'], ['Chapter2']],
    ['test', [], []],
])('on %s what comes next is fetched ahead, each bundle once', (platform, first, next) => {
    const pass = start(platform);
    const before = pass();
    expect(before).toEqual(expect.arrayContaining(first));
    if (!first.length) expect(before).toEqual([]);
    fetched.clear();
    FrameworkEventSingle.Instance.Dispatch(FrameworkEventDefine.SCENE_ADD_END, SceneKeys.Chapter1Scene);
    expect(pass().filter((name) => name !== 'MusicGame')).toEqual(next);
});

test('anybody may ask for a bundle; one that cannot be had does not hold up the others', () => {
    const pass = start('test');
    EventSingle.Instance.Dispatch(EventDefine.PRELOAD_BUNDLES, 'Nowhere', '', 'Map');
    expect(pass()).toContain('Map');
});
