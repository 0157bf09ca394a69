import { beforeEach, expect, test } from 'vitest';
import { PlacesWith } from '../../tests/Places';
import { ServeSketches } from '../../tests/Sketch';
import { Async } from '../core/async/Async';
import type { AsyncGroup } from '../core/async/AsyncGroup';
import { BaseBusiness } from '../core/BaseBusiness';
import type { BusinessGroup } from '../core/BusinessGroup';
import type { Context } from '../core/Context';
import { EventDefine } from '../core/events/EventDefine';
import { EventSingle } from '../core/events/EventSingle';
import { FrameworkEventDefine } from '../core/events/FrameworkEventDefine';
import { FrameworkEventSingle } from '../core/events/FrameworkEventSingle';
import { Node } from '../core/Node';
import { ForgetSingletons } from '../core/Singleton';
import { RegisterComponents } from '../engine/assets/Build';
import { assets, StartEngine, stage } from '../engine/Engine';
import { HeadlessHost } from '../engine/headless/HeadlessHost';
import { DefineView } from './DefineView';
import { PageKeys } from './PageKeys';
import { SceneKeys } from './SceneKeys';
import { SceneMgr } from './SceneMgr';
import { UIBaseCtrl } from './UIBaseCtrl';
import { UIKey } from './UIKey';
import { UIMgr } from './UIMgr';
import { UIPanel } from './UIPanel';

const { LoginScene, Chapter1Scene, Chapter2Scene } = SceneKeys;
const { Bedroom, RecordingRoom: Studio } = PageKeys;
const Wall = new UIKey('Wall', 'Test/Wall');
let heard: string[] = [];
let pageLoad: Async | undefined;
let scene = (): Context => {
    throw new Error('no scene has loaded');
};

/** Asks for something in the very moment in which it is first seen. */
class WallCtrl extends UIBaseCtrl {
    OnShow() {
        EventSingle.Instance.Dispatch(EventDefine.C1_POWER_UP);
    }
}
DefineView(Wall, WallCtrl);

class PageBusiness extends BaseBusiness {
    constructor(private readonly _page: string) {
        super();
    }

    override OnLoadAsync(group: AsyncGroup) {
        // Held by the page itself, so that the wall appears within the call that opens it.
        group.AddAsync(this.Context.Res.Preload(Wall.key));
        group.AddAsync(pageLoad);
    }

    override OnEnable(data: string) {
        heard.push(`${this._page} on ${data}`);
        this.Context.UI.OpenAsync(Wall);
    }

    override OnDisable() {
        heard.push(`${this._page} off`);
    }
}

class SceneBusiness extends BaseBusiness {
    constructor(private readonly _scene: SceneKeys) {
        super();
    }

    override OnLoadAsync(group: AsyncGroup) {
        scene = () => this.Context;
        group.AddAsync(this.Context.Page.OpenPageAsync(Bedroom, 'first'));
    }

    override OnEnable() {
        EventSingle.Instance.On(EventDefine.C1_POWER_UP, this, this.OnRequest);
    }

    override OnDisable() {
        EventSingle.Instance.Off(EventDefine.C1_POWER_UP, this, this.OnRequest);
    }

    private OnRequest() {
        heard.push(`${this._scene} hears`);
    }
}

function nodeWith(make: () => BaseBusiness) {
    return class extends Node {
        protected override RegisterBusiness(group: BusinessGroup) {
            group.AddBusiness(make());
        }
    };
}

beforeEach(() => {
    heard = [];
    pageLoad = undefined;
    ForgetSingletons();
    RegisterComponents({ UIPanel });
    StartEngine(new HeadlessHost(undefined, ServeSketches({ 'Test/Wall': {} })));
    stage.Root.Add(UIMgr.Instance.Root, UIMgr.Instance.BlockInput.Node);
    const scenes = {
        [Chapter1Scene]: nodeWith(() => new SceneBusiness(Chapter1Scene)),
        [Chapter2Scene]: nodeWith(() => new SceneBusiness(Chapter2Scene)),
    };
    const pages = {
        [Bedroom]: nodeWith(() => new PageBusiness('Bedroom')),
        [Studio]: nodeWith(() => new PageBusiness('Studio')),
    };
    SceneMgr.Instance.Init(PlacesWith(scenes, pages));
});

function frames(count = 10) {
    for (let i = 0; i < count; i++) stage.Frame(1 / 60);
}

test('one scene follows another, and each step is told', () => {
    const steps = [
        FrameworkEventDefine.SCENE_ADD_BEGIN,
        FrameworkEventDefine.SCENE_ADD_END,
        FrameworkEventDefine.SCENE_REMOVE_BEGIN,
        FrameworkEventDefine.SCENE_REMOVE_END,
    ] as const;
    for (const step of steps) {
        FrameworkEventSingle.Instance.On(step, null, (key) => heard.push(`${FrameworkEventDefine[step]} ${key}`));
    }
    FrameworkEventSingle.Instance.On(FrameworkEventDefine.SCENE_SWITCH, null, (key, old) =>
        heard.push(`${old} > ${key}`),
    );
    SceneMgr.Instance.RunSceneAsync(LoginScene);
    frames();
    SceneMgr.Instance.RunSceneAsync(Chapter1Scene);
    expect(SceneMgr.Instance.FocusScene).toBe(LoginScene);
    frames();
    SceneMgr.Instance.RunSceneAsync(LoginScene);
    frames();
    SceneMgr.Instance.RunSceneAsync(LoginScene);
    expect(heard).toEqual([
        'SCENE_ADD_BEGIN LoginScene',
        'SCENE_ADD_END LoginScene',
        'SCENE_ADD_BEGIN Chapter1Scene',
        'SCENE_ADD_END Chapter1Scene',
        'SCENE_REMOVE_BEGIN LoginScene',
        'SCENE_REMOVE_END LoginScene',
        'LoginScene > Chapter1Scene',
        'Bedroom on first',
        'Chapter1Scene hears',
        'SCENE_ADD_BEGIN LoginScene',
        'SCENE_ADD_END LoginScene',
        'SCENE_REMOVE_BEGIN Chapter1Scene',
        'Bedroom off',
        'SCENE_REMOVE_END Chapter1Scene',
        'Chapter1Scene > LoginScene',
    ]);
});

test('scenes run beside each other until one that was loaded ahead takes the place of all at once', () => {
    const scenes = SceneMgr.Instance;
    scenes.RunSceneAsync(Chapter1Scene);
    frames();
    scenes.AddSceneAsync(LoginScene);
    scenes.PreloadSceneAsync(Chapter2Scene);
    frames();
    EventSingle.Instance.Dispatch(EventDefine.C1_POWER_UP);
    expect(heard.splice(0)).toEqual(['Bedroom on first', 'Chapter1Scene hears', 'Chapter1Scene hears']);
    FrameworkEventSingle.Instance.On(FrameworkEventDefine.SCENE_SWITCH, null, (key, old) =>
        heard.push(`${old} > ${key}`),
    );
    scenes.RunSceneAsync(Chapter2Scene);
    expect([scenes.FocusScene, ...heard]).toEqual([
        Chapter2Scene,
        'Bedroom off',
        'Chapter1Scene > Chapter2Scene',
        'LoginScene > Chapter2Scene',
        'Bedroom on first',
        'Chapter2Scene hears',
    ]);
    scenes.RemoveSceneAsync(Chapter2Scene);
    frames();
    expect([scenes.FocusScene, assets.Count]).toEqual([undefined, 0]);
});

test('a scene that is wanted while it is still being loaded ahead is entered as soon as it has come', () => {
    SceneMgr.Instance.PreloadSceneAsync(Chapter1Scene);
    SceneMgr.Instance.RunSceneAsync(Chapter1Scene);
    frames();
    expect(SceneMgr.Instance.FocusScene).toBe(Chapter1Scene);
});

test('what the first wall asks for in its first moment is heard by its own scene, and only there', () => {
    SceneMgr.Instance.RunSceneAsync(Chapter1Scene);
    frames();
    SceneMgr.Instance.RunSceneAsync(Chapter2Scene);
    frames();
    expect(heard.filter((line) => line.endsWith('hears'))).toEqual(['Chapter1Scene hears', 'Chapter2Scene hears']);
});

test('of several rooms the last one asked for is entered', () => {
    SceneMgr.Instance.RunSceneAsync(Chapter1Scene);
    frames();
    const { Page } = scene();
    heard = [];
    pageLoad = new Async();
    Page.OpenPageAsync(Studio, 'by map');
    Page.OpenPageAsync(Bedroom);
    pageLoad.Completed();
    frames();
    expect([Page.FocusPage, ...heard]).toEqual([Bedroom]);
    Page.OpenPageAsync(Studio, 'again');
    frames();
    expect([Page.FocusPage, ...heard]).toEqual([Studio, 'Studio on again', 'Chapter1Scene hears', 'Bedroom off']);
});

test('a room that is still loading when its scene is left never opens, and leaves nothing behind', () => {
    SceneMgr.Instance.RunSceneAsync(Chapter1Scene);
    frames();
    pageLoad = new Async();
    scene().Page.OpenPageAsync(Studio);
    SceneMgr.Instance.RunSceneAsync(LoginScene);
    frames();
    heard = [];
    pageLoad.Completed();
    frames();
    expect([...heard, assets.Count]).toEqual([0]);
});
