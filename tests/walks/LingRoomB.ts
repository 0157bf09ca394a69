import { HintDefine } from '#numbers';
import type { Player } from '../player/Play';
import { TakeMap } from './LingRoomA';
import { OnHint } from './Rule';
import { Visit } from './Visit';

/** Four faces are on a drum, and the one that is turned away tells which one looks at the player. */
const opposite = { Red: 'Blue', Yellow: 'Green', Blue: 'Red', Green: 'Yellow' };

/** Cells to the right and up for each block, by its number on the board. */
const slides: readonly (readonly [block: number, right: number, up: number])[] = [
    [4, -1, 0],
    [6, 0, 1],
    [7, 0, -2],
    [10, 0, -1],
    [11, -2, 0],
    [6, 0, 1],
    [11, -1, 0],
    [9, 0, 1],
    [8, 4, 0],
];

/** How the hints of 绫花's second and third wall are followed. */
export const LingRoomB = {
    /** The colours and corners of the boards on the cat's climbing frame. */
    TakeSerum: OnHint(HintDefine.Hint_85, async (player) => {
        await Visit(player, 'C4LingRoom_W2');
        await player.Tap('DrawerBtn');
        if (await player.Sees('C4LingRoom_W2Drawer/Locked')) {
            for (const [key, colour] of (['Red', 'Blue', 'Yellow', 'Green'] as const).entries()) {
                const drum = `Drum${key + 1}`;
                while (await player.Sees(`${drum}/${opposite[colour]}`)) {
                    await player.Tap(drum);
                    await player.Wait(0.4);
                }
                await player.TurnTo(`Number${key + 1}Btn`, '6345'[key] ?? '');
            }
            await player.Wait(1);
        }
        await player.Take('BottleBtn');
    }),

    /** As on the sheet, with the two that say themselves where they belong. */
    SortSkincare: OnHint(HintDefine.Hint_86, async (player) => {
        await Visit(player, 'C4LingRoom_W3');
        if (await player.Sees('SunCreamBtn')) await player.Take('SunCreamBtn');
        await Visit(player, 'C4LingRoom_W2');
        await player.Tap('ShelfBtn');
        for (const item of ['ITEM_104', 'ITEM_106'] as const) {
            if (await player.Holds(item)) await player.Use(item, 'PutBtn');
        }
        if (!(await player.Sees('GridNode'))) {
            // Whatever is pulled to the very left last stands first.
            for (const good of [3, 1, 6, 4, 7, 5, 2]) await player.Drag(`PropBtn${good}`, { x: -1000, y: 0 });
            await player.Wait(1);
        }
        await player.Take('KeyBtn');
    }),

    TakeBeautyLamp: OnHint(HintDefine.Hint_88, async (player) => {
        await Visit(player, 'C4LingRoom_W2');
        await player.Tap('BeautyEquipBtn');
        if (await player.Sees('SkipBtn')) {
            await player.Tap('ResetBtn');
            for (const [block, right, up] of slides) await player.Drag(`Block${block}`, { x: 82 * right, y: 82 * up });
        }
        await player.See('ItemDetailsView');
    }),

    HangMap: OnHint(HintDefine.Hint_91, async (player) => {
        if (!(await player.Holds('ITEM_95'))) await TakeMap(player);
        await OpenBoard(player);
        await player.Use('ITEM_95', 'C4LingRoom_W3Board/BoardBtn');
    }),

    /** Where the cat has walked on the stones. */
    OpenPainting: OnHint(HintDefine.Hint_93, async (player) => {
        await OpenPowerBox(player);
        await player.Trace(...[...'14785236'].map((point) => `Point${point}`));
    }),

    /** 南风路2号, 光明路5号, 团团街3号. */
    DrawMapCircles: OnHint(HintDefine.Hint_94, async (player) => {
        await OpenBoard(player);
        for (const building of [2, 4, 6]) await player.Use('ITEM_100', `BuildingBtn${building}`);
        await player.Wait(1);
    }),

    RestorePower: OnHint(HintDefine.Hint_95, async (player) => {
        await OpenPowerBox(player);
        await player.TurnTo('Tile1', 'GM');
        await player.TurnTo('Tile2', '08');
        await player.Tap('ConfirmBtn');
    }),

    /** Her hair clips wear as many pearls. */
    TakeTestTubes: OnHint(HintDefine.Hint_98, async (player) => {
        await Visit(player, 'C4LingRoom_W2');
        await player.Tap('HandcartBtn');
        if (await player.Sees('LockNode')) {
            for (const [key, colour] of ['Violet', 'Yellow', 'Blue', 'Orange'].entries()) {
                while (!(await player.Sees(`${colour}${key + 1}`))) await player.Tap(`Btn${key + 1}`);
            }
            await player.Wait(1);
        }
        await player.Take('TubeBtn');
    }),

    /** The numbers for the colours of soap, lemon, water and coffee. */
    TakeBasket: OnHint(HintDefine.Hint_100, async (player) => {
        await Visit(player, 'C4LingRoom_W3');
        await player.Tap('C4LingRoom_W3/BagBtn');
        if (await player.Sees('HookBtn')) {
            await player.Tap('HookBtn');
            for (const [key, digit] of [...'6438'].entries()) await player.TurnTo(`Drop${key + 1}`, digit);
            await player.Wait(1);
        }
        await player.Take('C4LingRoom_W3Door/BagBtn');
    }),
};

async function OpenBoard(player: Player) {
    await Visit(player, 'C4LingRoom_W3');
    await player.Tap('C4LingRoom_W3/BoardBtn');
}

async function OpenPowerBox(player: Player) {
    await Visit(player, 'C4LingRoom_W3');
    await player.Tap('C4LingRoom_W3/PaintingBtn');
    if (!(await player.Sees('ElectricBox'))) await player.Tap('C4LingRoom_W3Painting/PaintingBtn');
}

/** Four marks, each under the light that the sheet says: blue, yellow, red, green. */
export async function LightPoster(player: Player) {
    await Visit(player, 'C4LingRoom_W2');
    await player.Tap('PosterBtn');
    for (const [mark, light] of Object.entries({ Dots: '415', Patch: '590', Lines: '633', Strokes: '520' })) {
        await player.Use('ITEM_105', `${mark}Btn`);
        for (const digit of light) await player.Tap(`C4LingRoom_W2Poster/Btn${keys.indexOf(digit) + 1}`);
        await player.Tap('C4LingRoom_W2Poster/Btn12');
        await player.See(`${mark}Picture`);
    }
    await player.Tap('BackBtn');
}

/** What stands on the lamp's keys, the one for deleting among them. */
const keys = '123<4560789';

/** There is one way through, and what is left can be read from left to right. */
export async function PlayCards(player: Player) {
    await Visit(player, 'C4LingRoom_W3');
    await player.Tap('UnoBtn');
    if (await player.Sees('RuleCloseBtn')) await player.Tap('RuleCloseBtn');
    const first = ['H1_Blue9', 'H2_Red9', 'H3_Red9', 'H1_Red3', 'H2_Yellow3'];
    for (const card of [...first, 'H3_Yellow0', 'H1_Yellow8', 'H2_Green8', 'H3_Blue8']) {
        if (await player.Sees(card)) await player.Tap(card);
    }
    await player.Tap('BackBtn');
}
