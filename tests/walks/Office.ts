import { HintDefine } from '#numbers';
import { PointsAt } from '../../src/chapters/chapter5/office/UIDartScoreArea';
import type { Point } from '../../src/engine/DisplayNode';
import type { Item, Player } from '../player/Play';
import { SortOpeners } from './Openers';
import { OnHint } from './Rule';
import { Visit } from './Visit';

/** How each hint of the director's office is followed. All of it leads to the password of the mailbox. */
export const Office = {
    TakeBooks: OnHint(HintDefine.Hint_117, async (player) => {
        await Visit(player, 'C5Office_W2');
        if (await player.Sees('BookBtn')) await player.Take('BookBtn');
        await Visit(player, 'C5Office_W4');
        if (await player.Sees('ChairBookBtn')) await player.Take('ChairBookBtn');
    }),

    /** The spines are one picture. A missing book is put in beside any other. */
    ReadHiddenBook: OnHint(HintDefine.Hint_118, async (player) => {
        await Visit(player, 'C5Office_W1');
        await player.Tap('BookShelfBtn');
        if (!(await player.Sees('Item121Node'))) await player.Use('ITEM_121', 'Book0');
        if (!(await player.Sees('Item122Node'))) await player.Use('ITEM_122', 'Book0');
        for (const [place, book] of books.entries()) await SlideTo(player, book, -440 + 88 * place);
        await player.Tap('OpenBookBtn');
        await player.Tap('C5Office_W1BookPopup/BookBtn');
    }),

    /** Water from the vase, heat, and the mug has something to say. */
    HeatMug: OnHint(HintDefine.Hint_119, async (player) => {
        await Fetch(player, 'ITEM_119', 1, 'BottleBtn');
        await Fetch(player, 'ITEM_127', 4, 'VaseBtn');
        await Visit(player, 'C5Office_W2');
        await player.Tap('WaterDispenserBtn');
        if (await player.Sees('TankEmpty')) {
            if (await player.Sees('SpotCoverBtn')) await player.Tap('SpotCoverBtn');
            await player.Use('ITEM_127', 'SpotBtn');
            await player.Wait(3);
        }
        if (!(await player.Sees('BottleNode'))) await player.Use('ITEM_119', 'HotWaterBottleBtn');
        await player.Tap('HotWaterBtn');
        // It stands under the other tap.
        if (await player.Sees('HotWaterBottleBtn')) await player.Tap('HotWaterBottleBtn');
        else await player.Wait(3);
    }),

    /** In the order of his journeys: the suitcase has one sticker more in each photo. */
    TakeGreenButton: OnHint(HintDefine.Hint_120, async (player) => {
        await Visit(player, 'C5Office_W1');
        await player.Tap('BuildingBtn');
        for (const [place, model] of ['Leaning', 'Pyramid', 'Opera', 'Tower', 'Clock'].entries()) {
            await SlideTo(player, model, -478 + 238 * place);
        }
        await player.Wait(1);
        if (await player.Sees('OpenDrawerBtn')) await player.Tap('OpenDrawerBtn');
        await player.Take('C5Office_W1Building/ButtonBtn');
    }),

    /** The certificate on the fourth wall keeps the darts. */
    TakeDrawerHandle: OnHint(HintDefine.Hint_121, async (player) => {
        await Fetch(player, 'ITEM_132', 4, 'DartsBtn');
        await Visit(player, 'C5Office_W3');
        await player.Tap('DartsBtn');
        if (!(await player.Sees('GridNode'))) await PlayDarts(player);
        await player.Take('HandleBtn');
    }),

    MakeChalkDust: OnHint(HintDefine.Hint_122, async (player) => {
        await Visit(player, 'C5Office_W3');
        if (!(await player.Holds('ITEM_130'))) {
            await player.Tap('ClubBtn');
            if (await player.Holds('ITEM_131')) await player.Use('ITEM_131', 'DrawerBtn');
            if (await player.Sees('DrawerShut')) await player.Tap('DrawerBtn');
            await player.Take('ChalkBtn');
            await player.PutAway();
        }
        await player.Tap('BilliardsBtn');
        await player.Use('ITEM_130', 'C5Office_W3Billards/ClubBtn');
        await player.Tap('ItemDetailsView/CloseBtn');
    }),

    /** The dust settles in the floor: one ring, two rings, three. */
    TakeYellowButton: OnHint(HintDefine.Hint_123, async (player) => {
        if (await player.Holds('ITEM_129')) {
            await Visit(player, 'C5Office_W2');
            await player.Tap('StepBtn');
            await player.Use('ITEM_129', 'C5Office_W2StepPopup/StepBtn');
            await player.See('PatternSpriteNode');
        }
        await Visit(player, 'C5Office_W4');
        await player.Tap('BlueBoxBtn');
        if (await player.Sees('BoxShut')) {
            // What was begun before is ended first: a wrong order clears the studs.
            for (const stud of ['Stud0', 'Stud2', 'Stud3', 'Stud4']) {
                if (await player.Sees('FirstSelectNode')) await player.Tap(stud);
                await player.Wait(0.6);
            }
            for (const stud of ['Stud7', 'Stud1', 'Stud5']) await player.Tap(stud);
            await player.Wait(1);
        }
        await player.Take('CoinBtn');
    }),

    /** The rack on the billiard table is the same triangle, lying on its side. */
    TakeGear: OnHint(HintDefine.Hint_124, async (player) => {
        await Visit(player, 'C5Office_W1');
        await player.Tap('DrawerBtn');
        if (await player.Sees('Key0')) {
            for (const [key, digit] of [...'2946'].entries()) await player.TurnTo(`Key${key}`, digit);
        }
        await player.Take('GearBtn');
    }),

    /** The openers wear the grips of the cues. */
    TakeBlackButton: OnHint(HintDefine.Hint_125, async (player) => {
        await Visit(player, 'C5Office_W4');
        await player.Tap('CabinetBtn');
        if (await player.Sees('CoverNode')) {
            if (await player.Sees('GearBtn')) await player.Use('ITEM_126', 'GearBtn');
            if (await player.Sees('GearOff')) await player.Tap('GearTurn');
            await SortOpeners(player);
        }
        await player.Take('ItemBtn');
    }),

    MountTelescope: OnHint(HintDefine.Hint_126, async (player) => {
        await Fetch(player, 'ITEM_120', 1, 'TelescopeBtn');
        await Visit(player, 'C5Office_W2');
        if (await player.Sees('ScrewSpriteNode')) {
            await player.Tap('C5Office_W2/CarpetBtn');
            if (!(await player.Sees('ScrewBtn'))) await player.Tap('C5Office_W2CarpetPopup/CarpetBtn');
            await player.Take('ScrewBtn');
            await player.PutAway();
        }
        if (await player.Sees('StandLoose')) {
            await player.Tap('C5Office_W2/TelescopeBtn');
            await player.Use('ITEM_128', 'C5Office_W2TelescopePopup/TelescopeBtn');
            await player.Wait(1);
        }
        await player.Use('ITEM_120', 'C5Office_W2/TelescopeBtn');
    }),

    /** From the pole yellow, black, green. What lies in a hole already is taken out first. */
    PlaceButtons: OnHint(HintDefine.Hint_127, async (player) => {
        await Visit(player, 'C5Office_W1');
        await player.Tap('CabinetBtn');
        for (const hole of [0, 1, 2]) {
            await player.Tap(`C5Office_W1CabinetPopup/Slot${hole}`);
            if (await player.Sees('ItemDetailsView')) await player.Tap('ItemDetailsView/CloseBtn');
        }
        for (const [hole, button] of (['ITEM_124', 'ITEM_125', 'ITEM_123'] as const).entries()) {
            await player.Use(button, `C5Office_W1CabinetPopup/Slot${hole}`);
        }
    }),

    /** It blows to the right. Whoever has turned them before goes through all there is. */
    TurnButtons: OnHint(HintDefine.Hint_128, async (player) => {
        await Visit(player, 'C5Office_W1');
        await player.Tap('CabinetBtn');
        for (const hole of [0, 0, 0, 1, 1, 2]) await player.Tap(`C5Office_W1CabinetPopup/Slot${hole}`);
        await player.Wait(1);
        for (let turn = 1; await player.Sees('C5Office_W1CabinetPopup'); turn++) {
            await player.Tap(`C5Office_W1CabinetPopup/Slot${turn % 16 ? (turn % 4 ? 2 : 1) : 0}`);
            await player.Wait(0.6);
        }
    }),

    /** The circles on the safe grow as the cups do. */
    OpenOfficeSafe: OnHint(HintDefine.Hint_129, async (player) => {
        await Visit(player, 'C5Office_W1');
        await player.Tap('SafeBoxBtn');
        for (const key of ['KeyOk', 'Key2', 'Key0', 'Key7', 'Key5', 'KeyOk']) {
            if (await player.Sees(key)) await player.Tap(key);
        }
        await player.Tap('FileBtn');
    }),
};

/** What has to be seen before a lock of the office can be opened, under the name of its rule. */
export const OfficeClues = {
    TakeGreenButton: (player: Player) => Look(player, 3, 'PhotoWallBtn', 'CommonPopupView'),
    TakeGear: (player: Player) => Look(player, 3, 'BilliardsBtn', 'HolderBtn'),
    TakeBlackButton: (player: Player) => Look(player, 3, 'ClubBtn', 'C5Office_W3Club'),
    MountTelescope: (player: Player) => Look(player, 2, 'TVBtn', 'C5Office_W2TV'),
    PlaceButtons: (player: Player) => Look(player, 2, 'C5Office_W2/TelescopeBtn', 'C5Office_W2Out'),
    OpenOfficeSafe: async (player: Player) => {
        await Visit(player, 'C5Office_W2');
        await player.Tap('CupsBtn');
        for (const cup of [1, 4, 0, 3]) await player.Tap(`Cup${cup}`);
        await player.Tap('BackBtn');
    },
};

async function Look(player: Player, wall: 1 | 2 | 3 | 4, part: string, seen: string) {
    await Visit(player, `C5Office_W${wall}`);
    await player.Tap(part);
    await player.See(seen);
    await player.Tap('BackBtn');
}

const books = [0, 1, 2, 3, 4, 5, 6, 7, 8, 9, 10].map(
    (book) => ({ 3: 'Item121Node', 7: 'Item122Node' })[book] ?? `Book${book}`,
);

/** From where it lies, unless it was taken already. */
async function Fetch(player: Player, item: Item, wall: 1 | 2 | 3 | 4, part: string) {
    if (await player.Holds(item)) return;
    await Visit(player, `C5Office_W${wall}`);
    if (await player.Sees(part)) await player.Take(part);
}

/** Drags something sideways until its middle is there. */
async function SlideTo(player: Player, part: string, x: number) {
    let way = 0;
    await player.Watch(part, (at) => {
        way = x - at.x;
        return true;
    });
    if (Math.abs(way) > 30) await player.Drag(part, { x: way, y: 0 });
    await player.Wait(0.3);
}

/** Waits for the aim to cross something that is worth a dart. */
async function PlayDarts(player: Player) {
    while (!(await player.Sees('GridNode'))) {
        if (await player.Sees('DartBtn')) await player.Use('ITEM_132', 'DartBtn');
        await player.See('FireBtn');
        const isWorthIt = ({ x, y }: Point) => PointsAt((x + 190) / 1.12, (y + 16) / 1.12) >= 40;
        await player.Watch('handle', isWorthIt, 60);
        await player.Tap('FireBtn');
    }
}
