import { expect, test } from 'vitest';
import { ItemDefine } from '#numbers';
import { stage } from '../src/engine/Engine';
import { RunPage } from '../src/game/flow/Navigation';
import { PhoneMgr } from '../src/game/phone/PhoneMgr';
import { ItemService } from '../src/game/systems/items/ItemService';
import { C1DataMgr } from '../src/state/C1DataMgr';
import { EC1ProgressDefine } from '../src/state/C1Progress';
import { CommonBit, CommonBitMgr } from '../src/state/CommonBitMgr';
import { CorridorGuideStep, GuidanceDataMgr } from '../src/state/GuidanceDataMgr';
import { PageKeys } from '../src/view/PageKeys';
import { UIKeys } from '../src/view/UIKeys';
import type { Player } from './player/Play';
import { StartAt } from './player/Saves';
import { PlayOn } from './walks/Story';

const has = (flag: EC1ProgressDefine) => C1DataMgr.Instance.Progress.Has(flag);

/** In the studio, with the stick from the corridor. */
async function start() {
    const player = await StartAt('PowerUp');
    C1DataMgr.Instance.Progress.Add(EC1ProgressDefine.BEDCHAMBER_DOOR_ENABLE);
    GuidanceDataMgr.Instance.CorridorStepForceSetup(CorridorGuideStep.END);
    CommonBitMgr.Instance.UnLock(CommonBit.PHONE, CommonBit.MAP);
    RunPage(PageKeys.RecordingRoom, UIKeys.C1RecordingStudio_W1);
    await player.Read('喂，喂');
    await PlayOn(player, 'OpenComputer');
    return player;
}

async function slide(player: Player, fader: number, from: number, to: number) {
    await player.Drag(`Cap${fader}`, { x: 0, y: (to - from) * 46 });
}

async function enter(player: Player, text: string) {
    await player.Type('PasswordInput', text);
    await player.Tap('SubmitBtn');
}

const instruments = [
    ['Piano', '先调音，再调皮'],
    ['Microphone', '挡口水'],
    ['Cymbal', '嗡了半天'],
];

test('the studio: a bottle, a fruity password, six faders, and a voice from the stick', async () => {
    const player = await start();
    ItemService.Instance.PickItem(ItemDefine.ITEM_15);
    await player.Tap('ItemDetailsView/CloseBtn');
    for (const [thing = '', remark = ''] of instruments) {
        await player.Tap(`C1RecordingStudio_W1/${thing}`);
        await player.Read(remark);
    }
    await player.Take('WaterBtn');
    await player.Tap('RightBtn');
    await player.Tap('PCBtn');
    expect(PhoneMgr.Instance.CameraEnable).toBe(false);
    await enter(player, '123');
    await enter(player, '413');
    await player.Tap('MediaBtn');
    await player.Tap('PlayBtn');
    await player.Read('警告，未检测到音频');
    await player.Use('ITEM_15', 'USBPutBtn');
    await player.Tap('PlayBtn');
    await player.Read('警告，无法播放音频');
    await player.Tap('BackBtn');
    await player.Tap('SoundConsoleBtn');
    for (const [fader, step] of [2, 8, 6, 9, 3, 5].entries()) await slide(player, fader + 1, 4, step);
    await player.Read('操作台调节成功');
    await player.Tap('BackBtn');
    const wall = stage.Root.Find('C1RecordingStudio_W2');
    const heights = [1, 2, 3, 4, 5, 6].map((fader) => wall?.Find(`Fader${fader}`)?.Y ?? 0);
    expect(heights.map((height) => Math.round((height / Math.max(...heights)) * 9))).toEqual([2, 8, 6, 9, 3, 5]);
    await player.Tap('PCBtn');
    expect(await player.Reads('警告')).toBe(false);
    await player.Tap('MediaBtn');
    await player.Tap('PlayBtn');
    for (const line of ['绚烂回归', '聚光灯']) await player.Read(line);
    expect(has(EC1ProgressDefine.PC_HAS_HEARD_HACKER_SOUND)).toBe(false);
    await player.Wait(20);
    expect(has(EC1ProgressDefine.PC_HAS_HEARD_HACKER_SOUND)).toBe(true);
    await player.Read('他说的面具');
    await PlayOn(player, 'JoinWifi');
    await player.See('PhoneMainView');
    // The note with the password is worth a picture from here, and from nowhere else.
    expect(PhoneMgr.Instance.CameraEnable).toBe(true);
    await player.GoTo('C1RecordingStudio_W1');
    expect(PhoneMgr.Instance.CameraEnable).toBe(false);
});

test('the drawer opens once the newspaper has been read, and gives its detector', async () => {
    const player = await start();
    await player.Tap('RightBtn');
    await player.Tap('DrawerBtn');
    await player.Read('似乎还没什么用处');
    C1DataMgr.Instance.Progress.Add(EC1ProgressDefine.IRB_IRONED_PAPER);
    await player.Tap('DrawerBtn');
    for (const [tile, taps] of [1, 1, 2, 1].entries()) {
        for (let tap = 0; tap < taps; tap++) await player.Tap(`Tile${tile + 1}`);
    }
    await player.Tap('Cassette');
    await player.Read('只录了一面');
    await player.Take('DetectorBtn');
    await player.See('ITEM_16');
    await player.Tap('BackBtn');
    await player.See('DrawerOpen');
});
