import { expect, test } from 'vitest';
import { AppDataMgr } from '../src/state/AppDataMgr';
import { PageKeys } from '../src/view/PageKeys';
import { StartAt } from './player/Saves';

test('the map shows what the story has opened; a new room that may not be entered yet says so, and is seen', async () => {
    const player = await StartAt('TakeSecondKey');
    AppDataMgr.Instance.UnlockPage(PageKeys.PracticeRoom);
    await player.Tap('MapBtn');
    expect(await player.Sees('MapView/AnRoom')).toBe(false);
    await player.Tap('MapView/PracticeRoom');
    await player.Read('现在不是乱跑的时候');
    expect(AppDataMgr.Instance.News).toEqual([]);
    await player.Travel('RecordingRoom');
    await player.See('C1RecordingStudio_W1');
});

test('whoever looks for the cat and a stove hears at each room that it has none, also when they walk in', async () => {
    const player = await StartAt('TakeBasket');
    await player.Tap('MapBtn');
    await player.Tap('MapView/FangRoom');
    await player.Read('连个灶台都没有');
    await player.Travel('RecordingRoom');
    await player.See('C1RecordingStudio_W1');
    await player.Read('连个灶台都没有');
});

test.each([
    ['CutCloth', true, false],
    ['ConnectPipes', false, true],
    ['OpenOldAccount', false, false],
    ['TakeBasket', false, false],
] as const)('before %s, water drips on the map in the dressing room: %s, at 方纺’s: %s', async (turn, ...leaks) => {
    const player = await StartAt(turn);
    await player.Tap('MapBtn');
    expect([await player.Sees('DressingRoomLeak'), await player.Sees('FangRoomLeak')]).toEqual(leaks);
});
