import { afterEach, expect, test } from 'vitest';
import { AudioDefine } from '../src/audio/AudioDefine';
import { GameAudioMgr } from '../src/audio/GameAudioMgr';
import { LookFor } from '../src/devtools/Look';
import { AppDataMgr } from '../src/state/AppDataMgr';
import { BrowserHands } from './BrowserHands';
import { HeadlessHands } from './HeadlessHands';
import type { Player } from './Play';
import { EnterCode, Walk } from './walks/Prologue';

let player: Player;
afterEach(() => player.Close());

/** Ends the program once all is saved, and goes on from the title. */
async function killAndContinue() {
    await player.Wait(1.1);
    await player.Restart();
    await player.Tap('ContinueBtn');
}

async function intoTheBedroomAndBack() {
    await Walk(player);
    await killAndContinue();
    await player.ExpectAt('C1Bedchamber_W1');
    expect(await player.Sees('OpeningViewNew')).toBe(false);
}

test('the code of the poster leads into the bedroom, where a saved game goes on', async () => {
    player = await HeadlessHands.Start();
    await intoTheBedroomAndBack();
});

test('the same with a real pointer in a browser', { timeout: 180_000 }, async () => {
    const browser = await BrowserHands.Start();
    player = browser.player;
    await intoTheBedroomAndBack();
    expect(browser.hands.errors).toEqual([]);
});

test('the music breaks off with the screen, and is there again when the player has woken up', async () => {
    player = await HeadlessHands.Start();
    await Walk(player);
    await player.Read('这不是我的房间。');
    expect(GameAudioMgr.Instance.BGM).toBeUndefined();
    await player.Tap('DialogueView/NextBtn');
    await player.Read('满墙都是筱圆');
    expect(GameAudioMgr.Instance.BGM).toBe(AudioDefine.AUDIO_4);
});

test('a wrong code shakes the poster and costs nothing', async () => {
    player = await HeadlessHands.Start();
    await player.Tap('StartBtn');
    await player.Read('四个人');
    await player.Wait(2);
    const rest = LookFor('ConfirmBtn').at;
    await player.Tap('ConfirmBtn');
    await player.Tap('ConfirmBtn');
    expect(LookFor('ConfirmBtn').at).not.toEqual(rest);
    await player.Wait(1);
    expect(LookFor('ConfirmBtn').at).toEqual(rest);
    expect([AppDataMgr.Instance.CurrentHeart, await player.Reads('?')]).toEqual([5, true]);
});

test('killed after every step, the poster is there again and its lock begins anew', { timeout: 60_000 }, async () => {
    player = await HeadlessHands.Start();
    await player.Tap('StartBtn');
    await killAndContinue();
    const steps = [
        'NextBtn',
        'NextBtn',
        ...[3, 1, 4, 1, 5].flatMap((taps, key) => Array<string>(taps).fill(`Key${key + 1}`)),
    ];
    for (let count = 1; count <= steps.length; count++) {
        for (const step of steps.slice(0, count)) await player.Tap(step);
        await killAndContinue();
    }
    await EnterCode(player, '31415');
    await player.See('ShutdownEffect');
    await killAndContinue();
    await EnterCode(player, '31415');
    await player.ExpectAt('C1Bedchamber_W1');
});
