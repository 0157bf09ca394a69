import { HintDefine } from '#numbers';
import type { Player } from '../player/Play';
import { DarkRoom } from './DarkRoom';
import { Office } from './Office';
import { Rescue } from './Rescue';
import { OnHint } from './Rule';
import { Visit } from './Visit';

/** 18000, the lamp, the boss, and everybody. */
const answers = ['Answer5', 'Answer8', 'Answer11', 'Answer14'];

/** How each hint of the last chapter is followed. */
export const Chapter5 = {
    ...DarkRoom,

    /** The chip talks to people only. */
    PassHumanCheck: OnHint(HintDefine.Hint_116, async (player) => {
        await SitDown(player);
        if (await player.Holds('ITEM_117')) await player.Use('ITEM_117', 'ChipSlotBtn');
        for (let look = 0; look < 60 && (await player.Sees('HumanCheckNode')); look++) {
            if (await player.Reads('找另一半')) await player.Tap('Option3Btn');
            if (await player.Reads('话还没说完')) await player.Tap('Option1Btn');
            await player.Wait(0.5);
        }
    }),

    ...Office,

    /** The boss was born on the tenth of July, and writes the day first. */
    OpenMailbox: OnHint(HintDefine.Hint_130, async (player) => {
        await SitDown(player);
        await LookForMail(player);
        await player.Type('PasswordInputField', '1821');
    }),

    AnswerPandora: OnHint(HintDefine.Hint_131, async (player) => {
        await SitDown(player);
        // The mailbox may lie over it.
        if ((await player.CanTap('Mail1')) || !(await SeesQuestion(player))) {
            if (await player.CanTap('ShowEmailBtn')) await player.Tap('ShowEmailBtn');
            for (const letter of ['Mail1', 'Mail2', 'Mail3', 'ShowWebBtn']) await player.Tap(letter);
        }
        // A question comes after the other; whoever was interrupted goes on with the last.
        for (let look = 0; look < 60 && !(await player.CanTap('ItemDetailsView/CloseBtn')); look++) {
            const answer = await player.FirstInReach(answers);
            if (answer) await player.Tap(answer);
            // Whoever has scrolled up comes back.
            else if (await SeesQuestion(player)) await player.Drag('ReviewScrollView', { x: 0, y: 200 });
            await player.Wait(0.5);
        }
    }),

    PostPlans: OnHint(HintDefine.Hint_132, async (player) => {
        if (!(await player.Sees('PhoneSelectItemView'))) {
            await player.OpenApp('ChatRoom');
            await player.Tap('ReplyBtn');
        }
        await player.Tap('PhoneSelectItemView/ITEM_140');
        await player.Tap('ReleaseBtn');
        await player.Tap('PhoneMainView/CloseBtn');
    }),

    /** The switch wants a face. */
    LowerShield: OnHint(HintDefine.Hint_133, async (player) => {
        await SitDown(player);
        if (await player.CanTap('ShieldSwitch')) await player.Tap('ShieldSwitch');
        if (await player.Sees('PaintView')) {
            await player.Drag('Drawingboard', { x: 80, y: 60 });
            await player.Tap('ConfirmBtn');
        }
        await player.Wait(1);
    }),

    ...Rescue,
};

async function SeesQuestion(player: Player) {
    return (await Promise.all(answers.map((answer) => player.Sees(answer)))).includes(true);
}

/** In front of the computer. Whoever sees the office for the first time looks nowhere else. */
async function SitDown(player: Player) {
    // Whoever comes in with the phone in their hand touches the mask before all else.
    if (await player.Sees('CommonMaskView/UIButton')) await player.Tap('CommonMaskView/UIButton');
    if (await player.Sees('PhoneMainView')) await player.PutAway();
    if (await player.CanTap('C5Office_W1Computer/ChipSlotBtn')) return;
    await Visit(player, 'C5Office_W1');
    await player.Tap((await player.Sees('CommonMaskView/UIButton')) ? 'CommonMaskView/UIButton' : 'ComputerBtn');
}

/** The chip leads to the mailbox, or has done so before. */
export async function LookForMail(player: Player) {
    for (let look = 0; look < 60 && !(await player.CanTap('PasswordInputField')); look++) {
        const way = await player.FirstInReach(['Answer1', 'ShowEmailBtn']);
        if (way) await player.Tap(way);
        await player.Wait(0.5);
    }
}
