import { afterEach, expect, test } from 'vitest';
import { type HeadlessHost, MemoryFiles, MemoryStore } from '../src/engine/headless/HeadlessHost';
import { LoginScene } from '../src/services/login/LoginScene';
import { UpdateScene } from '../src/services/update/UpdateScene';
import { AppDataMgr } from '../src/state/AppDataMgr';
import { SceneKeys } from '../src/view/SceneKeys';
import { SceneMgr } from '../src/view/SceneMgr';
import { PlacesWith } from './Places';
import { BrowserHands } from './player/BrowserHands';
import { HeadlessHands } from './player/HeadlessHands';
import type { Player } from './player/Play';

let player: Player;
afterEach(() => player.Close());

/** From a cold start into everything that opens from the title, and out again. */
async function lookRound() {
    await player.See('LoginView');
    await player.Tap('SettingBtn');
    await player.See('CommonSettingView');
    await player.Tap('CommonSettingView/CloseButton');
    await player.Tap('AgeTipBtn');
    await player.Read('12周岁');
    await player.Tap('CommonPolicyView/CloseBtn');
    await player.Tap('SeriesBtn');
    await player.Tap('QLM1Btn');
    await player.Read('系列前作Quillmoor1&2已上线');
    await player.Tap('SeriesView/BackBtn');
    expect(await player.Sees('SeriesView')).toBe(false);
    await player.See('StartBtn');
}

test('the title opens settings, age notice and earlier games, and is there again', async () => {
    player = await HeadlessHands.Start();
    await lookRound();
});

test('who waits for a screen sees at once that the touch was felt, and after half a second that it is on its way', async () => {
    const slow = ({ files }: HeadlessHost) => {
        if (files instanceof MemoryFiles) files.Delay = (path) => (path.includes('SeriesView') ? 3000 : 0);
    };
    player = await HeadlessHands.Start(new MemoryStore(), undefined, slow);
    await player.Tap('SeriesBtn');
    const isTold = () => player.Sees('CommonWaitingView/Sign');
    expect(await isTold()).toBe(false);
    await player.Wait(0.15);
    expect(await player.Sees('CommonWaitingView/Felt')).toBe(true);
    await player.Wait(0.55);
    expect(await isTold()).toBe(true);
    await player.See('SeriesView');
    await player.Wait(0.1);
    expect([await isTold(), await player.Sees('CommonWaitingView/Felt')]).toEqual([false, false]);
});

/** Runs in the page: a text that is drawn before anybody has asked for its characters is an error, as it shows boxes. */
function refuseBoxes() {
    const write = CanvasRenderingContext2D.prototype.fillText;
    CanvasRenderingContext2D.prototype.fillText = function (text, x, y) {
        const lacks = !document.fonts.check(this.font, text) && document.fonts.status === 'loaded';
        if (lacks) reportError(new Error(`drawn without its font: ${text}`));
        write.call(this, text, x, y);
    };
}

/** What the game has asked for by itself: the rest was on its way before. */
const asked = () =>
    performance
        .getEntriesByType('resource')
        .flatMap((entry) => ((entry as PerformanceResourceTiming).initiatorType === 'fetch' ? [entry.name] : []));

test('the same with a real pointer in a browser, each text in its font', async () => {
    const browser = await BrowserHands.Start({ prepare: async (page) => void (await page.addInitScript(refuseBoxes)) });
    player = browser.player;
    await player.See('LoginView');
    const late = await browser.hands.page.evaluate(asked);
    expect(late.filter((file) => !/Audio|Table.json/.test(file))).toEqual([]);
    await lookRound();
    expect(browser.hands.errors).toEqual([]);
});

test('a new game can be left for the title, and goes on from there', async () => {
    player = await HeadlessHands.Start();
    await player.Tap('StartBtn');
    await player.See('OpeningViewNew');
    await player.Wait(1);
    await player.Tap('HomeBtn');
    // The question is still growing, and its buttons move away under the finger.
    await player.Wait(0.5);
    await player.Tap('Alert/LeftBtn');
    await player.See('LoginView');
    expect(await player.Sees('OpeningViewNew')).toBe(false);
    await player.Wait(2);
    await player.Tap('ContinueBtn');
    await player.See('OpeningViewNew');
});

/** Starts the game with every other scene empty: what counts is which one the title chooses. */
async function start(store: MemoryStore) {
    player = await HeadlessHands.Start(store);
    SceneMgr.Instance.Init(PlacesWith({ LoginScene, UpdateScene }));
}

/** Leaves a save on the device that says so. */
async function playedTo(scene: string, page: string) {
    const store = new MemoryStore();
    await start(store);
    await player.Tap('StartBtn');
    await player.Wait(3);
    expect(SceneMgr.Instance.FocusScene).toBe(SceneKeys.OpeningScene);
    AppDataMgr.Instance.Scene = scene;
    AppDataMgr.Instance.Page = page;
    await player.Wait(2);
    await player.Close();
    return store;
}

test('a saved game goes on in its chapter, also when the room is gone', async () => {
    await start(await playedTo('Chapter1Scene', 'CellarPage'));
    await player.Tap('ContinueBtn');
    await player.Wait(3);
    expect(SceneMgr.Instance.FocusScene).toBe(SceneKeys.Chapter1Scene);
});

test.each(['ContinueBtn', 'StartBtn'])('%s does not replace a save unasked', async (button) => {
    await start(await playedTo(button === 'StartBtn' ? 'Chapter1Scene' : '', 'BedroomPage'));
    const place = () => [SceneMgr.Instance.FocusScene, AppDataMgr.Instance.Page];
    await player.Tap(button);
    await player.Read('是否开始新游戏');
    await player.Tap('Alert/RightBtn');
    await player.Wait(3);
    expect(place()).toEqual([SceneKeys.LoginScene, 'BedroomPage']);
    await player.Tap(button);
    await player.Tap('Alert/LeftBtn');
    await player.Wait(3);
    expect(place()).toEqual([SceneKeys.OpeningScene, 'Opening']);
});

test('a save from a later version of the game is spoken of, and kept', async () => {
    await start(await playedTo('CellarScene', 'CellarPage'));
    await player.Tap('ContinueBtn');
    await player.Read('更新版本');
    await player.Tap('Alert/RightBtn');
    await player.Wait(3);
    expect([AppDataMgr.Instance.Scene, AppDataMgr.Instance.Page]).toEqual(['CellarScene', 'CellarPage']);
});
