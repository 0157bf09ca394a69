import { afterEach, expect, test } from 'vitest';
import { AudioDefine } from '#numbers';
import { GameAudioMgr } from '../src/audio/GameAudioMgr';
import { LookFor } from '../src/devtools/Look';
import { AppDataMgr } from '../src/state/AppDataMgr';
import { HeadlessHands } from './player/HeadlessHands';
import type { Player } from './player/Play';
import { StartAt } from './player/Saves';
import { EnterCode } from './walks/Prologue';
import { PlayOn } from './walks/Story';

let player: Player;
afterEach(() => player.Close());

test('who has entered the code of the poster never sees it again', async () => {
    player = await StartAt('WakeUp');
    await player.See('C1Bedchamber_W1');
    expect(await player.Sees('OpeningViewNew')).toBe(false);
});

test('the music breaks off with the screen, and is there again when the player has woken up', async () => {
    player = await HeadlessHands.Start();
    await PlayOn(player, 'WakeUp');
    await player.Read('这不是我的房间。');
    expect(GameAudioMgr.Instance.BGM).toBeUndefined();
    await player.Wait(0.5);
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

test('who is killed while the poster breaks down enters its code again', async () => {
    player = await StartAt('Poster');
    const enter = async () => {
        while (!(await player.CanTap('Key1'))) await player.Tap('NextBtn');
        await EnterCode(player, '31415');
        await player.See('ShutdownEffect');
    };
    await enter();
    await player.Kill();
    await player.Tap('ContinueBtn');
    await enter();
    await player.See('C1Bedchamber_W1');
});
