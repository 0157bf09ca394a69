import { afterEach, expect, test } from 'vitest';
import { ItemDefine } from '../src/data/ItemDefine';
import { ReadTexts } from '../src/devtools/Look';
import { ItemService } from '../src/game/systems/ItemService';
import { AppDataMgr } from '../src/state/AppDataMgr';
import { C1DataMgr } from '../src/state/C1DataMgr';
import { EC1ProgressDefine } from '../src/state/C1Progress';
import { CorridorGuideStep, GuidanceDataMgr } from '../src/state/GuidanceDataMgr';
import { HeadlessHands } from './HeadlessHands';
import type { Player } from './Play';
import { Follow, Walk } from './walks/Bedroom';

let player: Player;
afterEach(() => player.Close());

test('out of the door the player finds a phone, a stick and a map, also when killed on the way', async () => {
    player = await HeadlessHands.Start();
    await Walk(player);
    C1DataMgr.Instance.Progress.Add(EC1ProgressDefine.BEDCHAMBER_DOOR_MINIGAME_COMPLETED);
    await player.Tap('RightBtn');
    await player.Tap('DoorBtn');
    const situations = new Set<string>();
    player.AfterStep = async () => {
        const situation = `${GuidanceDataMgr.Instance.CorridorStep} ${ReadTexts()}`;
        if (situations.has(situation)) return;
        situations.add(situation);
        await player.Wait(1.1);
        await player.Restart();
        await player.Tap('ContinueBtn');
    };
    await player.Read('花盆在响');
    expect(await player.Sees('BackBtn')).toBe(false);
    await Follow(player);
    await player.Tap('PhoneMainView/CloseBtn');
    await Follow(player);
    const card = 'ItemDetailsView/CloseBtn';
    if (await player.CanTap(card)) await player.Tap(card);
    await Follow(player);
    await player.ExpectAt('C1RecordingStudio_W1');
    expect(GuidanceDataMgr.Instance.CorridorStep).toBe(CorridorGuideStep.END);
    expect(ItemService.Instance.HasPick(ItemDefine.ITEM_15)).toBe(true);
    expect(AppDataMgr.Instance.News).toEqual([]);
    expect(situations.size).toBeGreaterThan(8);
});
