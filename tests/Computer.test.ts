import { expect, test } from 'vitest';
import { ItemDefine } from '#numbers';
import { C5 } from '../src/chapters/chapter5/C5';
import { AppDataMgr } from '../src/state/AppDataMgr';
import { ChapterType } from '../src/state/ChapterType';
import { ItemDataMgr } from '../src/state/ItemDataMgr';
import { PageKeys } from '../src/view/PageKeys';
import { StartIn } from './player/StartIn';
import { Listen } from './player/Steps';
import { Chapter5, LookForMail } from './walks/Chapter5';

/** In the office with the chip in hand; the computer was seen before. */
async function start(past = () => {}) {
    const player = await StartIn(ChapterType.Chapter5, PageKeys.C5Office, {
        told: ['39_1', '39_2', '39_3', '47'],
        past: () => {
            const { ITEM_115, ITEM_116, ITEM_117 } = ItemDefine;
            for (const item of [ITEM_115, ITEM_116, ITEM_117]) ItemDataMgr.Instance.Add(item);
            for (const item of [ITEM_115, ITEM_116]) ItemDataMgr.Instance.Remove(item);
            C5.Add('HAS_INTO_BOX_MIRROR');
            C5.Add('HAS_INTO_COMPUTER_VIEW');
            past();
        },
    });
    await player.Tap('ComputerBtn');
    return player;
}

test('nobody leaves before the chip is in, and a wrong answer costs a heart', async () => {
    const player = await start();
    await player.Tap('BackBtn');
    await player.Read('左下角有个插槽');
    await player.Use('ITEM_117', 'ChipSlotBtn');
    const hearts = AppDataMgr.Instance.CurrentHeart;
    await player.Tap('Option1Btn');
    await player.Tap('Alert/RightBtn');
    expect([C5.Progress.HumanCheckIndex, AppDataMgr.Instance.CurrentHeart]).toEqual([0, hearts - 1]);
    await player.Tap('Option3Btn');
    // It counts at once, also for whoever pulls the plug.
    await player.Kill();
    await player.Continue();
    await player.Read('那只猫为什么叫逗号');
    expect(await player.Reads('找另一半')).toBe(false);
    await player.Tap('BackBtn');
    expect(await player.Sees('C5Office_W1Computer')).toBe(false);
    await player.Close();
});

test('three letters, four questions, the plans of the building, and a face: the words are let through', async () => {
    const player = await start();
    const { PassHumanCheck, OpenMailbox, AnswerPandora, PostPlans, LowerShield } = Chapter5;
    await PassHumanCheck.Do(player);
    await LookForMail(player);
    // His birthday is half of it, however it is written: the safe has the other half.
    for (const birthday of ['0710', '1007']) {
        await player.Type('PasswordInputField', birthday);
        await player.Read('锁在保险箱里');
        await player.Wait(4);
    }
    C5.Add('HAS_UNLOCK_OFFICE_W1_SAFEBOX');
    await player.Type('PasswordInputField', '0710');
    await player.Read('通知说，别直接用');
    await OpenMailbox.Do(player);
    await player.Tap('Mail2');
    await player.Tap('MailBtn2');
    await player.Read('三次不合格');
    await player.Tap('Mail3');
    await player.Tap('ShowWebBtn');
    // A wrong answer gets a reply when it has been paid for, and the next question comes all the same.
    await player.See('Answer6');
    await player.Wait(0.5);
    await player.Tap('Answer6');
    expect([...C5.Progress.ReviewIds]).toEqual([1, 2, 4]);
    await player.Tap('Alert/RightBtn');
    await player.Read('再数一数站着的人');
    await AnswerPandora.Do(player);
    await Listen(player);
    await PostPlans.Do(player);
    await Listen(player);
    // From here on the talk goes by itself, and nobody misses its end.
    await player.Read('屏蔽还开着', 20);
    expect(await player.Sees('BackBtn')).toBe(false);
    for (let tries = 0; tries < 20 && !C5.Has('HAS_CLOSE_SHIELD'); tries++) {
        await Listen(player);
        await LowerShield.Do(player);
    }
    await player.Read('连图纸都画了', 20);
    await player.Tap('PhoneMainView/CloseBtn');
    await Listen(player);
    await player.See('C5Corridor_Main');
    await player.Close();
});
