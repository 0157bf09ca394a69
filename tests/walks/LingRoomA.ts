import { HintDefine } from '#numbers';
import type { Player } from '../player/Play';
import { OnHint } from './Rule';
import { Visit } from './Visit';

/** From the clock's rest to a place at each of its marks. */
const marks = [
    { x: 82, y: 14 },
    { x: 155, y: 53 },
    { x: 213, y: 114 },
];

/** What 绫花 really said, as the numbers of the clips that carry it. */
const sentence = [3, 8, 6, 4, 7, 1, 9, 2, 5];

/** How the hints of 绫花's first and fourth wall are followed, and those of the studio's computer. */
export const LingRoomA = {
    /** The key of the bedside table comes from the shelf, the pen from the table, and the drops from the cat. */
    TakeEyeDrops: OnHint(HintDefine.Hint_87, async (player) => {
        await Visit(player, 'C4LingRoom_W1');
        if (!(await player.Holds('ITEM_97'))) {
            await player.Tap('BedsideTableBtn');
            if (await player.Sees('C4LingRoom_W1BedsideTable/LockBtn')) {
                await player.Use('ITEM_96', 'C4LingRoom_W1BedsideTable/LockBtn');
            }
            await player.Take('LaserPenBtn');
            await player.PutAway();
        }
        await player.Tap('C4LingRoom_W1/BedBtn');
        await player.Use('ITEM_97', 'C4LingRoom_W1Bed/BedBtn');
        await player.Tap('ItemDetailsView/CloseBtn');
    }),

    /** Flower, moon, fish, star: as the poster hides them. */
    OpenBookcase: OnHint(HintDefine.Hint_89, async (player) => {
        await Visit(player, 'C4LingRoom_W1');
        await player.Tap('BookCaseBtn');
        for (const [key, sign] of [5, 0, 6, 2].entries()) {
            for (let turn = 0; turn < 8 && !(await player.Sees(`Face${key + 1}${sign}`)); turn++) {
                await player.Tap(`Press${key + 1}`);
            }
        }
        await player.Wait(1);
    }),

    /** As long as the pencils on the small card. */
    TakeCompasses: OnHint(HintDefine.Hint_90, async (player) => {
        await Visit(player, 'C4LingRoom_W1');
        await player.Tap('PencilCaseBtn');
        if (await player.Sees('RedWheel')) {
            await player.TurnTo('RedWheel', '7');
            await player.TurnTo('YellowWheel', '3');
            await player.TurnTo('BlueWheel', '5');
        }
        await player.Take('CompassesBtn');
    }),

    /** The cards that are left when the game is played to its end. */
    OpenDeskDrawer: OnHint(HintDefine.Hint_92, async (player) => {
        await Visit(player, 'C4LingRoom_W1');
        await player.Tap('DeskBtn');
        if (!(await player.Sees('DrawerLockBtn'))) return;
        await player.Tap('DrawerLockBtn');
        for (const [wheel, digit] of ['2', '1', '1', '4'].entries()) {
            await player.TurnTo(`LockKey${wheel + 1}`, digit, `C4LingRoom_W1Desktop/Digit${wheel + 1}`);
        }
        await player.Wait(1);
    }),

    TakeScissorsAndBowl: OnHint(HintDefine.Hint_97, async (player) => {
        await Visit(player, 'C4LingRoom_W1');
        await player.Tap('DeskBtn');
        if (await player.Sees('DrawerLockBtn')) await player.Tap('DrawerLockBtn');
        if (await player.Sees('ScissorsBtn')) await player.Take('ScissorsBtn');
        await player.GoTo('C4LingRoom_W4');
        if (await player.Sees('CatBowlPropBtn')) await player.Take('CatBowlPropBtn');
    }),

    /** The rack stands at the wall with the poster. */
    SetUpTestTubes: OnHint(HintDefine.Hint_99, async (player) => {
        await Visit(player, 'C4LingRoom_W2');
        if (await player.Sees('TuberackBtn')) await player.Take('TuberackBtn');
        await Visit(player, 'C4LingRoom_W1');
        await player.Tap('DeskBtn');
        if (await player.Sees('CloseDrawerBtn')) await player.Tap('CloseDrawerBtn');
        if (!(await player.Sees('Tuberack'))) await player.Use('ITEM_101', 'TubePutBtn');
        await player.Use('ITEM_102', 'TubePutBtn');
    }),

    /** Water, scissors, basket, as in the book of customs. */
    CallCatHome: OnHint(HintDefine.Hint_101, async (player) => {
        await Visit(player, 'C2AnRoom_W4');
        if (await player.Holds('ITEM_107')) {
            await player.Tap('WaterBtn');
            await player.Use('ITEM_107', 'WaterBtn');
            await player.Tap('ItemDetailsView/CloseBtn');
        }
        await player.Tap('StoveBtn');
        for (const [item, laid] of [
            ['ITEM_108', 'WaterBowlNode'],
            ['ITEM_103', 'ScissorsNode'],
            ['ITEM_113', 'BagNode'],
        ] as const) {
            if (!(await player.Sees(laid))) await player.Use(item, 'C2AnRoom_W4Stove/StoveBtn');
        }
        await player.Tap('ItemDetailsView/CloseBtn');
    }),

    /** The litter box turns for a cat. */
    SettleCat: OnHint(HintDefine.Hint_102, async (player) => {
        await Visit(player, 'C4LingRoom_W4');
        await player.Tap('CatBoxBtn');
        if (await player.Sees('C4LingRoom_W4Box/CatBoxBtn')) await player.Use('ITEM_111', 'C4LingRoom_W4Box/CatBoxBtn');
        await player.Take('C4LingRoom_W4Box/ItemBtn');
    }),

    /** The boards hang as on the fallen climbing frame, and each says with its paws how far. */
    OpenPendulumClock: OnHint(HintDefine.Hint_103, async (player) => {
        await Visit(player, 'C4LingRoom_W1');
        await player.Tap('ClockBtn');
        for (const mark of [2, 3, 1, 2]) {
            await player.Drag('Handle', marks[mark - 1] ?? { x: 0, y: 0 });
            await player.Wait(6);
        }
        await player.Tap('ItemDetailsView/CloseBtn');
    }),

    TakeCatFood: OnHint(HintDefine.Hint_104, async (player) => {
        await Visit(player, 'C4LingRoom_W4');
        await player.Tap('CabinetBtn');
        for (const [item, half] of [
            ['ITEM_98', 'Item98'],
            ['ITEM_99', 'Item99'],
        ] as const) {
            if ((await player.Sees('C4LingRoom_W4Cabinet/Closed')) && !(await player.Sees(half))) {
                await player.Use(item, 'C4LingRoom_W4Cabinet/LockBtn');
            }
        }
        await player.Wait(1);
        if (await player.Sees('OpenBtn')) await player.Tap('OpenBtn');
        await player.Take('CatFoodBtn');
    }),

    /** The recorder hears him only where he eats. */
    RecordCat: OnHint(HintDefine.Hint_105, async (player) => {
        await Visit(player, 'C4LingRoom_W4');
        await player.Tap('CatBowlBtn');
        if (await player.Sees('BowlBtn')) {
            await player.Use('ITEM_109', 'BowlBtn');
            await player.Wait(3);
            return;
        }
        await player.Tap('PhoneBtn');
        await player.Tap('PhoneMainView/Recorder');
        await player.Tap('StartBtn');
        await player.Wait(3);
    }),

    TakeCable: OnHint(HintDefine.Hint_107, async (player) => {
        await Visit(player, 'C4LingRoom_W1');
        await player.Take('DataLineBtn');
    }),

    ConnectPhone: OnHint(HintDefine.Hint_106, async (player) => {
        await OpenComputer(player);
        await player.Use('ITEM_94', 'PhonePutBtn');
    }),

    /** The waves meet where the words do. */
    RestoreRecording: OnHint(HintDefine.Hint_109, async (player) => {
        await OpenComputer(player);
        await player.Tap('MediaBtn');
        await player.See('AudioEditor');
        // Each in its turn is pulled past all others.
        for (const clip of sentence) await player.Drag(`Music${clip}`, { x: 1000, y: 0 });
        await player.Tap('ItemDetailsView/CloseBtn');
    }),
};

export async function TakeMap(player: Player) {
    await Visit(player, 'C4LingRoom_W1');
    await player.Take('C4LingRoom_W1/MapBtn');
}

export async function OpenComputer(player: Player) {
    await Visit(player, 'C1RecordingStudio_W2');
    await player.Tap('PCBtn');
}
