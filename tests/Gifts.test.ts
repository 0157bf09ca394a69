import { afterEach, beforeEach, expect, test } from 'vitest';
import { ItemDefine } from '#numbers';
import { AppDataMgr } from '../src/state/AppDataMgr';
import { C1DataMgr } from '../src/state/C1DataMgr';
import { EC1ProgressDefine } from '../src/state/C1Progress';
import type { Player } from './player/Play';
import { StartAt } from './player/Saves';
import { Hold, Listen } from './player/Steps';

let player: Player;
afterEach(() => player.Close());

beforeEach(async () => {
    player = await StartAt('PowerUp');
    await Hold(player, ItemDefine.ITEM_12, ItemDefine.ITEM_16);
    C1DataMgr.Instance.Progress.Add(EC1ProgressDefine.IRB_IRONED_PAPER);
    await player.GoTo('C1Bedchamber_W1');
    await player.Tap('GiftBtn');
});

test('the detector screams at the flower, and at nothing else', async () => {
    await player.Tap('Perfume');
    await player.Wait(2);
    await player.Use('ITEM_16', 'C1Bedchamber_W1GiftEquipmentView/GiftBtn');
    await player.Read('检测仪没有反应');
    await player.Tap('C1Bedchamber_W1GiftEquipmentView/CloseBtn');
    await player.Tap('Flower');
    await player.Read('它尖叫了');
    expect(await player.Sees('ITEM_16')).toBe(false);
});

test('bare hands learn what it takes: first the detector, then something pointed and hard', async () => {
    await player.Tap('Flower');
    await player.Tap('C1Bedchamber_W1GiftEquipmentView/GiftBtn');
    await player.Read('底座上有盏小灯在闪');
    await player.Use('ITEM_16', 'C1Bedchamber_W1GiftEquipmentView/GiftBtn');
    await player.Read('它尖叫了');
    await Listen(player);
    await player.Tap('C1Bedchamber_W1GiftEquipmentView/GiftBtn');
    await player.Read('又尖又硬');
});

test('a shoe breaks what it is tried on, and from the flower the hacker speaks, once', async () => {
    await player.Tap('ITEM_12');
    await player.Tap('RabbitDoll');
    await player.Tap('Alert/RightBtn');
    expect(AppDataMgr.Instance.CurrentHeart).toBe(4);
    await player.Tap('C1Bedchamber_W1GiftEquipmentView/CloseBtn');
    expect(await player.Sees('C1Bedchamber_W1GiftView/RabbitDoll')).toBe(false);
    await player.Tap('Flower');
    // Gone in the middle of the blow: it hits all the same, but the story waits for the player to leave the pile.
    await player.Tap('C1Bedchamber_W1GiftEquipmentView/CloseBtn');
    await player.Wait(3);
    expect(await player.Reads('第一张面具')).toBe(false);
    await player.Tap('BackBtn');
    await player.Read('第一张面具');
    expect(await player.Sees('ITEM_12')).toBe(false);
    await Listen(player);
    await player.GoTo('C1Bedchamber_W1');
    await player.Tap('GiftBtn');
    await player.Tap('Perfume');
    await player.Wait(3);
    expect(await player.Sees('C1Bedchamber_W1GiftEquipmentView')).toBe(true);
});

test('who is killed at the broken flower comes back to it, and hears the hacker when it is over', async () => {
    await player.Tap('ITEM_12');
    await player.Tap('Flower');
    await player.Wait(1);
    await player.Kill();
    await player.Tap('ContinueBtn');
    await player.Read('第一张面具');
    for (const view of ['GiftView', 'GiftEquipmentView']) {
        expect(await player.Sees(`C1Bedchamber_W1${view}`)).toBe(false);
    }
});
