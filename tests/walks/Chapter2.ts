import { HintDefine } from '../../src/data/HintDefine';
import type { Player } from '../Play';
import { OnHint } from './Rule';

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

    /** The painting on the third wall makes the mountain on the box whole. */
    OpenMountainBox: OnHint(HintDefine.Hint_28, TakeTriangle),

    ReadLeaflet: OnHint(HintDefine.Hint_33, async (player) => {
        await Visit(player, 'C2AnRoom_W2');
        await player.Tap('DrawerBtn');
        if (await player.Sees('KeyBtn')) await player.Use('ITEM_39', 'KeyBtn');
        await player.Tap('DrugBtn');
        await player.Tap('CloseDialogBtn');
    }),

    /** The robot's card says hELLO, and the robot lies on its back. */
    WakeRobot: OnHint(HintDefine.Hint_38, async (player) => {
        await Visit(player, 'C2AnRoom_W1');
        await player.Tap('PhoneBtn');
        await player.Tap('Robot');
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

/** Over the map, unless the player is in that room already. */
export async function Visit(player: Player, wall: string) {
    await player.PutAway();
    const room = wall.startsWith('C2AnRoom') ? 'AnRoom' : 'PracticeRoom';
    const isThere = await Promise.all([1, 2, 3, 4].map((number) => player.Sees(`C2${room}_W${number}`)));
    if (!isThere.includes(true)) {
        await player.Tap('MapBtn');
        await player.Tap(`MapView/${room}`);
    }
    await player.GoTo(wall);
}

/** Also for whoever needs the triangle, and has left the open box without it. */
export async function TakeTriangle(player: Player) {
    await Visit(player, 'C2AnRoom_W1');
    await player.Tap('BoxBtn');
    if (await player.Sees('Tile1')) {
        for (const [key, digit] of ['4', '6', '1'].entries()) await player.TurnTo(`Tile${key + 1}`, digit);
    }
    await player.Take('TriangleItemBtn');
}

/** Everything into the suitcase: each kind has more places than it needs. */
export async function PackSuitcase(player: Player) {
    await Visit(player, 'C2AnRoom_W1');
    await player.Tap('SuitcaseBtn');
    for (const [thing, cell] of Object.entries(places)) {
        if (await player.Sees(`Loose/${thing}`)) await player.Drag(thing, `Cell${cell}`);
    }
    await player.See('ItemDetailsView');
}

const places = {
    ...{ Sock1: 1, Sock2: 2, Sock3: 3, Shirt1: 5, Shirt2: 6, Shirt3: 7 },
    ...{ Shoe1: 10, Shoe2: 11, Bottle1: 14, Bottle2: 15, Book: 18, Plush: 21 },
};
