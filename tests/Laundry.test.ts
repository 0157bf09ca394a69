import { afterEach, beforeEach, expect, test } from 'vitest';
import { ItemDefine } from '../src/data/ItemDefine';
import { ItemService } from '../src/game/systems/ItemService';
import { C1DataMgr } from '../src/state/C1DataMgr';
import { EC1ProgressDefine } from '../src/state/C1Progress';
import type { Player } from './Play';
import { StartAt } from './Saves';

let player: Player;
beforeEach(async () => {
    player = await StartAt('PowerUp');
});
afterEach(() => player.Close());

/** Puts things into the bar that are found elsewhere. */
async function hold(...items: ItemDefine[]) {
    for (const item of items) {
        ItemService.Instance.PickItem(item);
        await player.Tap('ItemDetailsView/CloseBtn');
    }
}

test('the machine wants power, detergent and clothes, and has the key ready also for who did not wait', async () => {
    await hold(ItemDefine.ITEM_3, ItemDefine.ITEM_5);
    await player.Tap('WashingMachineBtn');
    await player.Tap('PowerBtn');
    await player.Read('还没通电');
    C1DataMgr.Instance.Progress.Add(EC1ProgressDefine.POWER_UP);
    await player.Tap('LaundryBoxBtn');
    await player.Tap('LaundryBoxBtn');
    await player.Use('ITEM_3', 'LaundryBoxBtn');
    await player.Tap('PowerBtn');
    await player.Tap('DoorSwitchOffBtn');
    expect(await player.Sees('Clothes_Washing')).toBe(false);
    await player.Use('ITEM_5', 'Clothes_EmptyBtn');
    await player.Tap('PowerBtn');
    await player.Wait(0.5);
    expect(await player.Sees('DoorSwitchOnBtn')).toBe(false);
    await player.Tap('BackBtn');
    await player.Tap('WashingMachineBtn');
    await player.Take('KeyPickUpBtn');
    await player.See('ITEM_9');
});
