import { afterEach, expect, test } from 'vitest';
import { AppDataMgr } from '../src/state/AppDataMgr';
import { ChapterType } from '../src/state/ChapterType';
import type { Player } from './Play';
import { StartWithPhone } from './StartWithPhone';

let player: Player;
afterEach(() => player.Close());

async function start() {
    player = await StartWithPhone();
}

test('the phone opens an app, lets it go again, and refuses what it is not yet time for', async () => {
    await start();
    await player.Tap('PhoneMainView/ChatRoom');
    await player.Read('手机快没电了');
    AppDataMgr.Instance.CurrentChapter = ChapterType.Chapter2;
    await player.Tap('PhoneMainView/ChatRoom');
    await player.Read('聊天室');
    await player.Tap('ChatRoomApplicationView/BackBtn');
    await player.See('PhoneMainView/Camera');
    await player.Tap('PhoneMainView/CloseBtn');
    expect(await player.Sees('PhoneMainView')).toBe(false);
    await player.See('PhoneBtn');
});
