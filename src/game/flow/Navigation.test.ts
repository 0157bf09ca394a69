import { beforeEach, expect, test, vi } from 'vitest';
import { PlacesWith } from '../../../tests/Places';
import { DefineSketches, ServeSketches } from '../../../tests/Sketch';
import type { BusinessGroup } from '../../core/BusinessGroup';
import { EventDefine } from '../../core/events/EventDefine';
import { EventSingle } from '../../core/events/EventSingle';
import { Log } from '../../core/Log';
import { Node } from '../../core/Node';
import { ForgetSingletons } from '../../core/Singleton';
import { RegisterComponents } from '../../engine/assets/Build';
import { StartEngine, stage } from '../../engine/Engine';
import { HeadlessHost } from '../../engine/headless/HeadlessHost';
import { AppDataMgr } from '../../state/AppDataMgr';
import { PageKeys } from '../../view/PageKeys';
import { SceneKeys } from '../../view/SceneKeys';
import { SceneMgr } from '../../view/SceneMgr';
import { UIBaseCtrl } from '../../view/UIBaseCtrl';
import type { UIKey } from '../../view/UIKey';
import { UIKeys } from '../../view/UIKeys';
import { UIMgr } from '../../view/UIMgr';
import { UIPanel } from '../../view/UIPanel';
import * as Go from './Navigation';
import { PageWallsBusiness } from './PageWallsBusiness';
import { ScenePagesBusiness } from './ScenePagesBusiness';

const { C1Bedchamber_W1: W1, C1Bedchamber_W2: W2, C1Bedchamber_W3: W3, C1Bedchamber_W4: W4 } = UIKeys;
const { C1Bedchamber_W1DoorView: Door, C1Bedchamber_W1GiftView: Gift, C1Bedchamber_W4Book: Book } = UIKeys;
const Studio = UIKeys.C1RecordingStudio_W1;
/** In the catalogue, but without a drawing. */
const Lost = UIKeys.C1Bedchamber_W3Poster;

class Bedroom extends Node {
    protected override RegisterBusiness(group: BusinessGroup) {
        group.AddBusiness(new PageWallsBusiness(PageKeys.Bedroom, W1, W4, W3, W2));
    }
}

class RecordingRoom extends Node {
    protected override RegisterBusiness(group: BusinessGroup) {
        group.AddBusiness(new PageWallsBusiness(PageKeys.RecordingRoom, Studio, Lost));
    }
}

class Chapter1Scene extends Node {
    protected override RegisterBusiness(group: BusinessGroup) {
        const { Bedroom, RecordingRoom } = PageKeys;
        group.AddBusiness(new ScenePagesBusiness(SceneKeys.Chapter1Scene, Bedroom, RecordingRoom));
    }
}

const drawn = [W1, W2, W3, W4, Door, Gift, Book, Studio];
const sketches = ServeSketches(
    Object.fromEntries(drawn.map((key) => [key.key, {}])),
    Object.fromEntries([W1, W2, W3, W4, Studio].map((wall) => [wall.key, 'Far'])),
);
await DefineSketches([...drawn, Lost], UIBaseCtrl as never);

const places = PlacesWith({ Chapter1Scene }, { [PageKeys.Bedroom]: Bedroom, [PageKeys.RecordingRoom]: RecordingRoom });
let heard: string[] = [];
let device: HeadlessHost;

beforeEach(() => {
    ForgetSingletons();
    for (const level of ['Error', 'Warning'] as const) vi.spyOn(Log, level).mockImplementation(() => {});
    device = new HeadlessHost(undefined, sketches);
    StartEngine(device);
    RegisterComponents({ UIPanel });
    stage.Root.Add(UIMgr.Instance.Root);
    SceneMgr.Instance.Init(places);
    heard = [];
    for (const name of ['NEAR_VIEW_OPENED', 'NEAR_VIEW_CLOSED', 'NEAR_VIEW_CHANGED', 'COMMON_VIEW_UPDATE'] as const) {
        const note = (near?: UIKey) => heard.push(near ? `${name} ${near.name}` : name);
        EventSingle.Instance.On(EventDefine[name], heard, note);
    }
});

function frames(count = 10) {
    for (let i = 0; i < count; i++) stage.Frame(1 / 60);
}

/** The screens that are open, from the back to the front. */
function seen() {
    return UIMgr.Instance.Root.Children.flatMap((layer) => layer.Children)
        .filter((screen) => screen.Active)
        .map((screen) => screen.Name);
}

function saved() {
    const { Page, Far, Nears } = AppDataMgr.Instance;
    return [Page, Far, ...Nears];
}

function enter() {
    Go.RunScene(SceneKeys.Chapter1Scene, PageKeys.Bedroom, W1);
    frames();
    heard = [];
}

test('turning goes round the room, and a turn during a turn is refused', () => {
    enter();
    expect([seen(), saved()]).toEqual([['C1Bedchamber_W1'], ['BedroomPage', 'C1Bedchamber_W1']]);
    Go.LeftFar();
    Go.LeftFar();
    frames();
    expect([seen(), saved()]).toEqual([['C1Bedchamber_W2'], ['BedroomPage', 'C1Bedchamber_W2']]);
    Go.RightFar();
    frames();
    Go.RightFar();
    frames();
    expect(seen()).toEqual(['C1Bedchamber_W4']);
});

test('while the player looks at a wall, those to both sides are painted, also when they had to make room', () => {
    const painted = vi.spyOn(device.pictures, 'Prepare');
    const walls = () => painted.mock.calls.splice(0).map(([{ path }]) => path.match(/W\d(?=\.)/)?.[0]);
    enter();
    expect(walls()).toEqual(['W1']);
    frames(30);
    expect(walls()).toEqual(['W4', 'W2']);
    Go.RightFar();
    frames(30);
    expect(walls()).toEqual(['W3']);
    vi.spyOn(device.pictures, 'IsReady').mockReturnValue(false);
    Go.LeftFar();
    frames(30);
    expect(walls()).toEqual(['W4', 'W2']);
});

test('a jump during a turn waits for it, and the wall that is seen is the one that is saved', () => {
    enter();
    Go.RightFar();
    const jump = Go.OpenFar(W3);
    frames();
    expect(jump.IsCompleted).toBe(true);
    expect([seen(), saved()]).toEqual([['C1Bedchamber_W3'], ['BedroomPage', 'C1Bedchamber_W3']]);
});

test('close-ups pile up, close in any order and are gone with the wall', () => {
    enter();
    for (const near of [Door, Gift, Door, Book]) Go.OpenNear(near);
    frames();
    Go.CloseNear(Gift);
    expect(saved()).toEqual(['BedroomPage', W1.name, Door.name, Book.name]);
    Go.CloseLastNear();
    expect(seen()).toEqual([W1.name, Door.name]);
    expect(heard).toEqual([
        ...[Door, Gift, Book].map(({ name }) => `NEAR_VIEW_OPENED ${name}`),
        ...[Gift, Book].map(({ name }) => `NEAR_VIEW_CLOSED ${name}`),
    ]);
    heard = [];
    Go.OpenNear(Gift);
    frames();
    Go.CloseAllNear();
    Go.CloseAllNear();
    expect(heard).toEqual([`NEAR_VIEW_OPENED ${Gift.name}`, 'NEAR_VIEW_CLOSED']);
    Go.OpenNear(Gift);
    frames();
    Go.RightFar();
    frames();
    expect([seen(), saved()]).toEqual([[W4.name], ['BedroomPage', W4.name]]);
});

test('what fails to open leaves the player, and the save, where they were', () => {
    enter();
    Go.OpenNear(Lost);
    frames();
    expect(saved()).toEqual(['BedroomPage', W1.name]);
    Go.RunPage(PageKeys.RecordingRoom, Studio);
    frames();
    Go.OpenNear(Book);
    frames();
    Go.RightFar();
    frames();
    expect([seen(), saved()]).toEqual([
        [Studio.name, Book.name],
        ['RecordingRoom', Studio.name, Book.name],
    ]);
    Go.TransitionFar(Lost);
    frames(40);
    expect(seen()).toEqual([Studio.name, Book.name]);
});

test('a room without a wall to stand before offers a fresh start', () => {
    enter();
    expect(device.system.missing.Any).toBe(false);
    Go.RunPage(PageKeys.RecordingRoom, Lost);
    frames();
    expect(device.system.missing.Any).toBe(true);
});

test('a slide passes the walls between and takes the player along', () => {
    enter();
    Go.OpenNear(Door);
    frames();
    Go.TransitionFar(W3);
    frames(20);
    expect(seen()).toEqual([W1.name, W4.name, W3.name, Door.name]);
    expect(AppDataMgr.Instance.Far).toBe(W1.name);
    frames(40);
    expect([seen(), saved()]).toEqual([[W3.name], ['BedroomPage', W3.name]]);
    Go.TransitionFar(W1);
    frames(60);
    expect(seen()).toEqual([W1.name]);
});

test.each([
    [
        'wall and close-ups as they were',
        'BedroomPage',
        W3.name,
        [Gift.name, Book.name],
        [W3.name, Gift.name, Book.name],
    ],
    ['the first wall for one that is gone', 'BedroomPage', 'Cellar', [Gift.name], [W1.name]],
    ['the first page for one that is gone', 'CellarPage', 'Cellar', [Gift.name], [W1.name]],
    ['no close-up that is gone', 'BedroomPage', W3.name, ['Trapdoor', Book.name], [W3.name, Book.name]],
    ['none at all when the only one is gone', 'BedroomPage', W3.name, ['Trapdoor'], [W3.name]],
])('a saved game goes on with %s', (_, page, far, nears, expected) => {
    const place = AppDataMgr.Instance;
    place.Scene = SceneKeys.Chapter1Scene;
    place.Page = page;
    place.Far = far;
    place.Nears = nears;
    Go.RunScene(SceneKeys.Chapter1Scene);
    frames();
    expect([seen(), saved()]).toEqual([expected, ['BedroomPage', ...expected]]);
    expect(heard[0]).toBe('COMMON_VIEW_UPDATE');
});

test('a page that ends while something opens does not touch the place of the next one', () => {
    enter();
    Go.OpenNear(Door);
    Go.RightFar();
    const jump = Go.OpenFar(W3);
    Go.RunPage(PageKeys.RecordingRoom, Studio, Gift);
    Go.RightFar();
    frames();
    expect(jump.IsCompleted).toBe(true);
    expect([seen(), saved()]).toEqual([
        [Studio.name, Gift.name],
        ['RecordingRoom', Studio.name, Gift.name],
    ]);
});
