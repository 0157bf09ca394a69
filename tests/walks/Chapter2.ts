import { HintDefine } from '#numbers';
import { FillKettle, FindTriangle, OpenRiceBox, PackSuitcase, TakeTriangle } from './AnRoom';
import { Bake, cakes, Mix } from './Cakes';
import { OnHint, type Rule } from './Rule';
import { Visit } from './Visit';

/** How each hint of the second chapter is followed. */
export const Chapter2 = {
    /** Something soft, before the strap tears. */
    LayMat: OnHint(HintDefine.Hint_23, async (player) => {
        await player.GoTo('C2PracticeRoom_W1');
        if (await player.Sees('MatBtn')) await player.Take('MatBtn');
        await player.Use('ITEM_22', 'GroundBtn');
    }),

    /** The note on the wall counts her hours in the sofa's colours. */
    TakeClip: OnHint(HintDefine.Hint_24, async (player) => {
        await player.GoTo('C2PracticeRoom_W2');
        if (await player.Sees('ClosedSofaBtn')) {
            await player.Tap('ClosedSofaBtn');
            for (const [key, digit] of ['4', '7', '2'].entries()) await player.TurnTo(`Tile${key + 1}`, digit);
        }
        await player.Take('ItemBtn');
    }),

    FreeAn: OnHint(HintDefine.Hint_25, async (player) => {
        await player.GoTo('C2PracticeRoom_W1');
        if (await player.Sees('IDCardBtn')) await player.Take('IDCardBtn');
        await player.Tap('BoxBtn');
        if ((await player.Sees('ZipperBtn')) && !(await player.Sees('PinSpriteNode'))) {
            await player.Use('ITEM_24', 'ZipperBtn');
        }
        if (await player.Sees('ZipperBtn')) await player.Tap('ZipperBtn');
        if (await player.Sees('ScissorsBtn')) await player.Take('ScissorsBtn');
        await player.Tap('BackBtn');
        await player.Tap('YogaBtn');
        await player.Use('ITEM_23', 'LegBtn');
    }),

    /** Two bottles that nobody has put away. */
    TakeTwoMedicines: OnHint(HintDefine.Hint_26, async (player) => {
        for (const wall of ['C2AnRoom_W2', 'C2AnRoom_W1']) {
            await Visit(player, wall);
            if (await player.Sees('MedicineBtn')) await player.Take('MedicineBtn');
        }
    }),

    /** The notice on the second wall counts the rice balls of each day. */
    TakePills: OnHint(HintDefine.Hint_27, async (player) => {
        await OpenRiceBox(player);
        await player.Take('MedicineBtn');
    }),

    /** The painting on the third wall makes the mountain on the box whole. */
    OpenMountainBox: OnHint(HintDefine.Hint_28, TakeTriangle),

    /** The lamp says which colours, and its half triangle is the third. */
    OpenCabinet: OnHint(HintDefine.Hint_29, async (player) => {
        await Visit(player, 'C2AnRoom_W3');
        await player.Tap('CabinetBtn');
        for (const hole of ['Triangle1Btn', 'Triangle2Btn']) {
            if (!(await player.Sees(hole))) continue;
            const triangle = (await player.Holds('ITEM_59')) ? 'ITEM_59' : 'ITEM_60';
            if (triangle === 'ITEM_60' && !(await player.Holds('ITEM_60'))) {
                await FindTriangle(player);
                return;
            }
            await player.Use(triangle, hole);
        }
        for (const [key, colour] of [5, 2, 6].entries()) {
            for (let turn = 0; turn < 7 && !(await player.Sees(`Key${key + 1}Glass${colour}`)); turn++) {
                await player.Tap(`Glass${key + 1}Btn`);
            }
        }
        await player.Wait(1);
    }),

    /** The balloon has seven windows. */
    TakeHammer: OnHint(HintDefine.Hint_30, async (player) => {
        await Visit(player, 'C2AnRoom_W3');
        await player.Tap('CabinetBtn');
        if (await player.Sees('BoxShut')) {
            await player.Tap('C2AnRoom_W3Cabinet/BoxBtn');
            for (const bar of [0, 3, 5]) await player.Tap(`Touch${bar}`);
            await player.Wait(2);
        }
        await player.Take('C2AnRoom_W3Cabinet/ToyBtn');
    }),

    KnockOutBlock: OnHint(HintDefine.Hint_31, async (player) => {
        await Visit(player, 'C2AnRoom_W3');
        await player.Use('ITEM_42', 'ToyBtn');
    }),

    /** Boiling water melts the glue that holds the key. */
    MeltGlue: OnHint(HintDefine.Hint_32, async (player) => {
        await Visit(player, 'C2AnRoom_W3');
        if (!(await player.Sees('KettleNode'))) {
            if (!(await player.Sees('KettleBaseNode'))) {
                if (!(await player.Holds('ITEM_58'))) {
                    await player.Tap('CabinetBtn');
                    await player.Take('KettleBaseBtn');
                    await player.PutAway();
                }
                await player.Use('ITEM_58', 'PlugBtn');
            }
            if (!(await player.Holds('ITEM_62'))) await FillKettle(player);
            await Visit(player, 'C2AnRoom_W3');
            await player.Use('ITEM_62', 'PlugBtn');
            await player.Wait(2);
        }
        await player.Use('ITEM_61', 'C2AnRoom_W3/KettleBtn');
    }),

    ReadLeaflet: OnHint(HintDefine.Hint_33, async (player) => {
        await Visit(player, 'C2AnRoom_W2');
        await player.Tap('DrawerBtn');
        if (await player.Sees('KeyBtn')) await player.Use('ITEM_39', 'KeyBtn');
        await player.Tap('DrugBtn');
        await player.Tap('CloseDialogBtn');
    }),

    /** White and oval: the leaflet draws it beside a stomach. */
    GiveMedicine: OnHint(HintDefine.Hint_34, async (player) => {
        if (!(await player.Sees('C2PracticeRoom_W1Drug'))) await Visit(player, 'C2PracticeRoom_W1');
        for (let tap = 0; tap < 2; tap++) await player.Tap('Cell2Btn');
    }),

    /** What she saves in a week stands on the fridge. */
    OpenMagazine: OnHint(HintDefine.Hint_35, async (player) => {
        await Visit(player, 'C2AnRoom_W3');
        await player.Tap('MagazineBtn');
        for (const [key, digit] of ['1', '7', '5', '9'].entries()) await player.TurnTo(`Tile${key + 1}`, digit);
        await player.Wait(1);
    }),

    /** It opens for a member, and for somebody who weighs enough. */
    OpenSnackCabinet: OnHint(HintDefine.Hint_36, async (player) => {
        await Visit(player, 'C2PracticeRoom_W2');
        if (!(await player.Sees('SuitcaseSpriteNode'))) {
            await Visit(player, 'C2AnRoom_W1');
            if (await player.Sees('SuitcaseBtn')) await PackSuitcase(player);
            await Visit(player, 'C2PracticeRoom_W2');
            await player.Use('ITEM_30', 'SuitcaseBtn');
        }
        await player.Tap('CabinetBtn');
        await player.Use('ITEM_21', 'CreditCardBtn');
    }),

    /** Wet soap frees the window, and the coin in it. */
    SoapWindow: OnHint(HintDefine.Hint_37, async (player) => {
        if (!(await player.Holds('ITEM_55'))) {
            if (!(await player.Holds('ITEM_50'))) {
                await Visit(player, 'C2AnRoom_W1');
                if (!(await player.Sees('SoapBtn'))) {
                    // The soap has done its work while nobody looked: the coin lies loose.
                    await Visit(player, 'C2AnRoom_W4');
                    await player.Tap('WindowBtn');
                    return;
                }
                await player.Take('SoapBtn');
            }
            await Visit(player, 'C2AnRoom_W4');
            await player.Tap('WaterBtn');
            await player.Use('ITEM_50', 'WaterBtn');
            await player.Tap('ItemDetailsView/CloseBtn');
        }
        await Visit(player, 'C2AnRoom_W4');
        await player.Tap('WindowBtn');
        await player.Use('ITEM_55', 'C2AnRoom_W4Window/CoinBtn');
        await player.Tap('ItemDetailsView/CloseBtn');
    }),

    /** The robot's card says hELLO, and the robot lies on its back. */
    WakeRobot: OnHint(HintDefine.Hint_38, async (player) => {
        await Visit(player, 'C2AnRoom_W1');
        await player.OpenApp('Robot');
        if (await player.Sees('ConnectBtn')) {
            await player.Type('CodeInputField', '07734');
            await player.Tap('ConnectBtn');
        }
        await player.Tap('StartBtn');
        await player.See('ItemDetailsView', 12);
    }),

    /** The girls behind the clothes dance it in chalk. */
    OpenWardrobe: OnHint(HintDefine.Hint_43, async (player) => {
        await Visit(player, 'C2AnRoom_W1');
        await player.Tap('DoorLockBtn');
        for (const step of ['Jump', 'StepLeft', 'StepLeft', 'Crouch', 'StepRight']) await player.Tap(step);
        await player.Wait(1);
    }),

    LinkDanceMat: OnHint(HintDefine.Hint_44, async (player) => {
        await Visit(player, 'C2AnRoom_W1');
        if (await player.Sees('DanceBtn')) {
            if (!(await player.CanTap('DanceBtn'))) await player.Tap('DoorBtn');
            await player.Take('DanceBtn');
        }
        await Visit(player, 'C2AnRoom_W2');
        await player.Use('ITEM_35', 'LineBtn');
        if (await player.Sees('ConfirmTipBtn')) await player.Tap('ConfirmTipBtn');
        await player.Tap('ResetBtn');
        for (const [plug, ways] of Object.entries(cables)) for (const way of ways) await player.Drag(plug, way);
        await player.Wait(1);
    }),

    /** Only one song on the television is about the moon that the safe wears. */
    OpenSafe: OnHint(HintDefine.Hint_45, async (player) => {
        await Visit(player, 'C2AnRoom_W1');
        await player.Tap('SafeBoxBtn');
        if (await player.Sees('Keyboard')) {
            for (const key of ['KeyDelete', 'KeyDelete', 'KeyDelete', 'Key7', 'Key3', 'Key9', 'KeySubmit']) {
                await player.Tap(key);
            }
        }
        await player.Tap('PaperBtn');
        await player.Tap('CommonPopupView/CloseBtn');
    }),

    /** The recipe of whichever cake was chosen, with half of the sugar that is printed. */
    MixCocoaCake: OnHint(HintDefine.Hint_39, (player) => Mix(player, cakes.cocoa)),
    MixMatchaCake: OnHint(HintDefine.Hint_40, (player) => Mix(player, cakes.matcha)),
    MixBasqueCake: OnHint(HintDefine.Hint_41, (player) => Mix(player, cakes.basque)),

    BakeCake: OnHint(HintDefine.Hint_42, Bake),

    /** Behind the sign hangs what the dark is good for. */
    ReadExitPaper: OnHint(HintDefine.Hint_46, async (player) => {
        await Visit(player, 'C2PracticeRoom_W2');
        await player.Tap('ExitBtn');
        await player.Drag('Sign', { x: -500, y: 0 });
        await player.Tap('PaperBtn');
        await player.Tap('CommonPopupView/CloseBtn');
    }),

    /** The letters that glow, on the keys of a phone. */
    TakeRecord: OnHint(HintDefine.Hint_47, async (player) => {
        await Visit(player, 'C2PracticeRoom_W2');
        if (await player.Sees('DarkShadowNode')) await player.Tap('SwitchBtn');
        await player.Tap('CardBtn');
        if (await player.Holds('ITEM_21')) await player.Use('ITEM_21', 'CreditCardBtn');
        await player.Tap('ViewRecordBtn');
        if (await player.Sees('KeySubmit')) {
            for (const digit of '82787827') await player.Tap(`Key${digit}`);
            await player.Tap('KeySubmit');
        }
        await player.Take('DownloadBtn');
    }),

    PostProof: OnHint(HintDefine.Hint_49, async (player) => {
        if (!(await player.Sees('PhoneSelectItemView'))) {
            await player.OpenApp('ChatRoom');
            await player.Tap('ReplyBtn');
        }
        for (const item of ['ITEM_31', 'ITEM_37']) await player.Tap(`PhoneSelectItemView/${item}`);
        await player.Tap('ReleaseBtn');
        await player.PutAway();
    }),

    /** The second voice. */
    FollowThiefAgain: OnHint(HintDefine.Hint_48, async (player) => {
        await player.PutAway();
        await player.Tap('PhoneBtn');
        await player.Tap('HackerPopupView/ViewBtn');
    }),

    /** Nobody leaves the open cabinet before a cake is chosen: whatever else is to be done comes after. */
    ChooseCake: {
        IsDue: (player) => player.Sees('C2AnRoom_W3Magazine/MagazineBtn'),
        Do: async (player) => {
            await player.Tap('BackBtn');
            await player.Wait(0.5);
            if (!(await player.Reads('手头的任务还没有完成'))) return;
            if (!(await player.Sees('C2AnRoom_W3MagazineContent'))) await player.Tap('C2AnRoom_W3Magazine/MagazineBtn');
            if (await player.Sees('CoverBtn')) await player.Tap('CoverBtn');
            if (await player.Sees('MachaBtn')) {
                await player.Tap('MachaBtn');
                await player.Tap('Alert/LeftBtn');
            } else if (await player.Sees('PlayStoryBtn')) {
                await player.Tap('PlayStoryBtn');
            } else {
                await player.Tap('NextPageBtn');
                await player.Wait(1);
            }
        },
    } satisfies Rule,
};

/** Cell by cell on the board behind the television: a column is 58 wide, a row 100 high. */
const right = (columns: number) => ({ x: 58 * columns, y: 0 });
const down = { x: 0, y: -100 };
const up = { x: 0, y: 100 };
const cables = {
    Red1: [right(-4)],
    Orange1: [down, right(1), down, right(1)],
    Green1: [down, right(-1), down, right(-1)],
    Violet1: [right(3), up],
    Yellow1: [down, right(3)],
};
