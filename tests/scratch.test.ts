import { test } from 'vitest';
import { LookFor, ReadTexts } from '../src/devtools/Look';
import { C1DataMgr } from '../src/state/C1DataMgr';
import { EC1ProgressDefine } from '../src/state/C1Progress';
import { GuidanceDataMgr } from '../src/state/GuidanceDataMgr';
import { HeadlessHands } from './HeadlessHands';
import { Follow, Walk } from './walks/Bedroom';
test('x', async () => {
    const player = await HeadlessHands.Start();
    await Walk(player);
    C1DataMgr.Instance.Progress.Add(EC1ProgressDefine.BEDCHAMBER_DOOR_MINIGAME_COMPLETED);
    await player.Tap('RightBtn');
    await player.Tap('DoorBtn');
    await player.Read('花盆在响');
    await Follow(player);
    console.error(player.story.slice(-12), GuidanceDataMgr.Instance.CorridorStep, ReadTexts());
    for (const part of ['PhoneBtn','MapBtn','ShapeOval','ShapeRect','RoundShapeRect','GuidanceView','ChatRoom','CloseBtn']) console.error(part, LookFor(part));
});
