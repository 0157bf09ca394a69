import { HintDefine } from '#numbers';
import type { Player } from '../player/Play';
import { OnHint } from './Rule';
import { Visit } from './Visit';

/** How the hints of 方纺's room are followed, up to the posts that are whole again. */
export const Posts = {
    /** As the caterpillar has eaten. */
    TakePipeJoint: OnHint(HintDefine.Hint_55, async (player) => {
        await Visit(player, 'C3FangRoom_W2');
        await player.Tap('CabinetBtn');
        if (await player.Sees('CabinetShut')) await TurnKeys(player, 'Tile', 1, '371849');
        await player.Take('ComponentBtn');
    }),

    /** Four colours in each row, in each column and around each flower. */
    ConnectPipes: OnHint(HintDefine.Hint_56, async (player) => {
        await Visit(player, 'C3FangRoom_W1');
        await player.Tap('ScreenBtn');
        if (await player.Holds('ITEM_76')) await player.Use('ITEM_76', 'MaskBtn');
        if (await player.Sees('MaskBtn')) await player.Tap('MaskBtn');
        for (const [place, valve] of valves) {
            if (await player.Sees('SkipBtnCcNode')) await player.Drag(`Point${valve}`, pipeAt(place));
        }
        await player.Wait(2);
    }),

    /** Half of six letters stands in the water; the name is what they called her. */
    OpenOldAccount: OnHint(HintDefine.Hint_57, async (player) => {
        await StartComputer(player);
        if (await player.Reads('请输入密码')) {
            await player.Tap('LoginPwdTipBtn');
            await player.Type('LoginPwdInputField', 'boxkid');
            await player.Tap('LoginHintBtn');
        }
        await player.Type('UserNameInputField', '方糖小姐');
        await player.Tap('LoginBtn');
    }),

    SortFlowerPhotos: OnHint(HintDefine.Hint_58, async (player) => {
        await StartComputer(player);
        await player.Tap('Load1Btn');
        // Who has numbered some before has them wiped first.
        await player.Tap('SortValidationBtn');
        for (const photo of [1, 3, 2, 4, 5, 8, 7, 6]) await player.Tap(`Photo${photo}`);
        await player.Tap('SortValidationBtn');
    }),

    /** 方纺 is a square, and she is a star. */
    OpenMusicBox: OnHint(HintDefine.Hint_59, async (player) => {
        await Visit(player, 'C3FangRoom_W3');
        await player.Tap('CDBtn');
        if (await player.Sees('LidShut')) {
            await TurnUntil(player, 'Dial0', 'Square0');
            await TurnUntil(player, 'Dial1', 'Star1');
            await player.Wait(1);
        }
        await player.Take('KeyBtn');
    }),

    TakeLighter: OnHint(HintDefine.Hint_60, async (player) => {
        await Visit(player, 'C3FangRoom_W4');
        await player.Tap('BoxBtn');
        if (await player.Holds('ITEM_81')) await player.Use('ITEM_81', 'KeyBtn');
        await player.Wait(2);
        await player.Take('LighterBtn');
    }),

    /** One side of the second cube. */
    OpenGameDrawer: OnHint(HintDefine.Hint_61, async (player) => {
        await Visit(player, 'C3FangRoom_W3');
        await player.Tap('DrawerBtn');
        const colors = { b: 'blue', w: 'white', r: 'red', g: 'green', y: 'yellow', o: 'orange' } as const;
        for (const [cell, color] of [...'bwrgryobw'].entries()) {
            await TurnUntil(player, `Cell${cell}`, `C${cell}${colors[color as keyof typeof colors]}`);
        }
        await player.Wait(3);
    }),

    NameTheGame: OnHint(HintDefine.Hint_62, async (player) => {
        await StartComputer(player);
        await ScrollTo(player, 'Load2Btn');
        await player.Tap('Load2Btn');
        // What was typed before can only be wiped.
        await player.Tap('KeyOk');
        for (const letter of 'BUBBLE') await player.Tap(`Key${letter}`);
        await player.Tap('KeyOk');
    }),

    PostMissingHalves: OnHint(HintDefine.Hint_63, async (player) => {
        if (!(await player.Holds('ITEM_80'))) {
            await StartComputer(player);
            await ScrollTo(player, 'SaveUrlBtn');
            await player.Take('SaveUrlBtn');
        }
        if (!(await player.Sees('PhoneSelectItemView'))) {
            await player.OpenApp('ChatRoom');
            await player.Tap('ReplyBtn');
        }
        await player.Tap('PhoneSelectItemView/ITEM_80');
        await player.Tap('ReleaseBtn');
        await player.PutAway();
    }),
};

/** What 方纺's dress needs of her own room. */
export const Cloth = {
    TakeTablecloth: OnHint(HintDefine.Hint_65, async (player) => {
        await Visit(player, 'C3FangRoom_W1');
        await player.Take('TableBtn');
    }),

    /** Three days after the fourth of June, at six in the evening. */
    OpenHandbook: OnHint(HintDefine.Hint_66, async (player) => {
        await Visit(player, 'C3FangRoom_W2');
        await player.Tap('HandBookBtn');
        await TurnKeys(player, 'Tile', 1, '060718');
        await player.Wait(1);
    }),
};

/** The tape that lifts a fingerprint. */
export const Tape = {
    TakeWrench: OnHint(HintDefine.Hint_71, async (player) => {
        await Visit(player, 'C3FangRoom_W3');
        await player.Tap('RepairBoxBtn');
        if (await player.Sees('BoxShut')) await TurnKeys(player, 'Key', 0, 'FACADE');
        await player.Take('WrenchBtn');
    }),

    TakeEyelidTape: OnHint(HintDefine.Hint_72, async (player) => {
        await Visit(player, 'C3FangRoom_W4');
        await player.Tap('TapeBtn');
        if (await player.Holds('ITEM_78')) await player.Use('ITEM_78', 'GlassBtn');
        await player.Wait(7);
        await player.Take('TapeButton');
    }),
};

export const Present = {
    /** Then the hacker rings: the third voice. */
    OpenGiftCabinet: OnHint(HintDefine.Hint_73, async (player) => {
        await Visit(player, 'C3FangRoom_W2');
        if (await player.Sees('C3FangRoom_W2/Gift')) {
            await player.Tap('GiftBtn');
            if (await player.Holds('ITEM_69')) await player.Use('ITEM_69', 'LockBtn');
            await player.Wait(2);
            await player.Take('C3FangRoom_W2GiftCabinet/GiftBtn');
        }
        await player.PutAway();
        await player.Tap('PhoneBtn');
        await player.Tap('HackerPopupView/ViewBtn');
    }),
};

/**
 * Which valve belongs in which place. Two change places at a time: those that are right from the start come first, and
 * the water runs with the last.
 */
const valves = [
    [9, 9],
    [11, 11],
    [12, 12],
    [14, 14],
    [0, 5],
    [5, 0],
    [1, 6],
    [6, 1],
    [2, 7],
    [7, 2],
    [3, 4],
    [4, 3],
    [8, 10],
    [10, 8],
    [13, 15],
    [15, 13],
] as const;

/** Valves wander, but each place has a pipe of its own. */
function pipeAt(place: number) {
    return `Pipe${14 * Math.floor(place / 4) + ([0, 1, 3, 5][place % 4] ?? 0)}`;
}

async function TurnKeys(player: Player, key: string, first: number, answer: string) {
    for (const [place, letter] of [...answer].entries()) await player.TurnTo(`${key}${first + place}`, letter);
    await player.Wait(1);
}

async function TurnUntil(player: Player, key: string, picture: string) {
    for (let turn = 0; turn < 6 && !(await player.Sees(picture)); turn++) await player.Tap(key);
}

/** It stays dark for whoever has not read what the hacker has leaked. */
async function StartComputer(player: Player) {
    await Visit(player, 'C3FangRoom_W3');
    await player.Tap('PCBtn');
    if (await player.Sees('ComputerBtn')) await player.Tap('ComputerBtn');
    if (!(await player.Sees('ComputerBtn'))) return;
    await player.OpenApp('ChatRoom');
    await player.PutAway();
}

/** Its posts are longer than the screen. */
export async function ScrollTo(player: Player, button: string) {
    if (!(await player.CanTap(button))) await player.Drag('News1', { x: 0, y: 400 });
    await player.Wait(1);
}
