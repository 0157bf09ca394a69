import { expect, test } from 'vitest';
import { ItemDefine } from '#numbers';
import { ItemService } from '../src/game/systems/items/ItemService';
import { AppDataMgr } from '../src/state/AppDataMgr';
import { C1DataMgr } from '../src/state/C1DataMgr';
import { EC1ProgressDefine } from '../src/state/C1Progress';
import { CorridorGuideStep, GuidanceDataMgr } from '../src/state/GuidanceDataMgr';
import { StartAt } from './player/Saves';
import { KillEverywhere } from './player/Trouble';
import { PlayOn } from './walks/Story';

test('out of the door the player finds a phone, a stick and a map, also when killed on the way', async () => {
    const player = await StartAt('PowerUp');
    C1DataMgr.Instance.Progress.Add(EC1ProgressDefine.BEDCHAMBER_DOOR_MINIGAME_COMPLETED);
    await player.GoTo('C1Bedchamber_W1');
    await player.Tap('DoorBtn');
    await player.Read('花盆在响');
    expect(await player.Sees('BackBtn')).toBe(false);
    KillEverywhere(player);
    await PlayOn(player, 'OpenComputer');
    await player.See('C1RecordingStudio_W1');
    expect(GuidanceDataMgr.Instance.CorridorStep).toBe(CorridorGuideStep.END);
    expect(ItemService.Instance.HasPick(ItemDefine.ITEM_15)).toBe(true);
    expect(AppDataMgr.Instance.News).toEqual([]);
    await player.Close();
});
