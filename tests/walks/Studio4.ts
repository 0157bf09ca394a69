import { HintDefine } from '#numbers';
import type { Player } from '../player/Play';
import { OnHint } from './Rule';
import { Visit } from './Visit';

/** How the hints of the photo studio are followed: four things fill the gap in the picture. */
export const Studio4 = {
    /** The lamps stand on the wall as on the photo; the tray slides to and fro beneath them. */
    TakeBouquetAndUmbrella: OnHint(HintDefine.Hint_75, async (player) => {
        await Visit(player, 'C4Studio_W2');
        if (await player.Sees('FlowerBtn')) await player.Take('FlowerBtn');
        await Visit(player, 'C4Studio_W1');
        if (await player.Sees('LockBtn')) {
            await player.Tap('LockBtn');
            await SortLamps(player);
            await player.Wait(0.6);
        }
        await player.Take('LightBtn');
    }),

    /** Who shows one finger, who two, and who three. */
    OpenAlbum: OnHint(HintDefine.Hint_76, async (player) => {
        await OpenScreen(player);
        if (await player.Sees('AlbumBtn')) await player.Tap('AlbumBtn');
        for (const sign of ['Dot', 'Triangle', 'Square', 'Rhombus']) {
            if (await player.Sees(`${sign}On`)) await player.Tap(sign);
        }
        for (const sign of ['Rhombus', 'Dot', 'Square']) await player.Tap(sign);
        await player.Wait(1.5);
    }),

    /** The advertisement in the album is seen in a mirror: 8:25. */
    OpenStudioClock: OnHint(HintDefine.Hint_77, async (player) => {
        await Visit(player, 'C4Studio_W2');
        await player.Tap('PropsBoxBtn');
        await TurnHand(player, 'MinuteHand', 150);
        await TurnHand(player, 'HourHand', 252);
        await player.Wait(1);
        await player.Take('C4Studio_W2Clock/KeyBtn');
    }),

    TakeBalloon: OnHint(HintDefine.Hint_78, async (player) => {
        await Visit(player, 'C4Studio_W1');
        await player.Tap('BoxBtn');
        if (await player.Sees('CoverNode')) {
            await player.Use('ITEM_83', 'C4Studio_W1Box/KeyBtn');
            await player.Wait(1);
        }
        await player.Take('BalloonBtn');
    }),

    /** Back, key and fill: the album's second page names the three lamps. */
    OpenProjector: OnHint(HintDefine.Hint_79, async (player) => {
        await Visit(player, 'C4Studio_W2');
        await player.Tap('ProjectorBtn');
        await player.Tap('CabinetLockBtn');
        for (const [key, letter] of [...'BKF'].entries()) await player.TurnTo(`Key${key + 1}`, letter);
        await player.Wait(1);
    }),

    /** Each filter shows some figures of the film, on the curtain that has its colour. */
    OpenBlackBox: OnHint(HintDefine.Hint_80, async (player) => {
        await Visit(player, 'C4Studio_W2');
        await player.Tap('BlackBoxBtn');
        for (const [key, digit] of [...'4179'].entries()) await player.TurnTo(`Key${key + 1}`, digit);
        await player.Wait(1);
    }),

    InflateBalloon: OnHint(HintDefine.Hint_81, async (player) => {
        await Visit(player, 'C4Studio_W2');
        await player.Tap('BlackBoxBtn');
        await player.Use('ITEM_85', 'PumpBtn');
        await player.Tap('ItemDetailsView/CloseBtn');
    }),

    JoinPliers: OnHint(HintDefine.Hint_82, async (player) => {
        await Visit(player, 'C4Studio_W2');
        if (await player.Sees('PliersBtn')) await player.Take('PliersBtn');
        await player.Tap('BlackBoxBtn');
        if (await player.Sees('C4Studio_W2BlackBox/PliersBtn')) await player.Take('C4Studio_W2BlackBox/PliersBtn');
    }),

    TakeVeil: OnHint(HintDefine.Hint_83, async (player) => {
        await Visit(player, 'C4Studio_W2');
        await player.Tap('PicBtn');
        await player.Use('ITEM_89', 'VeilBtn');
        await player.Tap('ItemDetailsView/CloseBtn');
    }),

    BuildStandIn: OnHint(HintDefine.Hint_84, async (player) => {
        await OpenScreen(player);
        if (!(await player.Sees('PoseBtn'))) await player.Tap('C4Studio_W2Screen/BackBtn');
        for (const thing of ['ITEM_86', 'ITEM_90', 'ITEM_84', 'ITEM_82'] as const) {
            if (await player.Holds(thing)) await player.Use(thing, 'PoseBtn');
        }
    }),
};

/** Each filter throws its part of the film on the curtain that has its colour. */
export async function ReadFilm(player: Player) {
    for (const [colour, filter, place] of [
        ['Pink', 'ITEM_91', 'CardBtn1'],
        ['Green', 'ITEM_93', 'CardBtn2'],
        ['Purple', 'ITEM_92', 'CardBtn3'],
    ] as const) {
        await Visit(player, 'C4Studio_W2');
        await player.Tap('ProjectorBtn');
        if (await player.Sees(place)) await player.Take(place);
        if (!(await player.Sees('CardBoxBtn'))) {
            await player.Tap('SwitchBtn');
            await player.See('CardBoxBtn');
        }
        if (!(await player.Sees(`Card${colour}`))) {
            const cards = ['CardPink', 'CardGreen', 'CardPurple'].map((card) => player.Sees(card));
            if ((await Promise.all(cards)).includes(true)) await player.Take('CardBoxBtn');
            await player.Use(filter, 'CardBoxBtn');
        }
        await player.Tap('SwitchBtn');
        await Visit(player, 'C4Studio_W1');
        while (!(await player.Sees(`Film${colour}`))) {
            await player.Tap('ZipperBtn');
            await player.Wait(0.5);
        }
    }
}

/** Turns the album's pages until that part is seen. */
export async function LookIntoAlbum(player: Player, tip: string) {
    await OpenScreen(player);
    if (await player.CanTap('AlbumBtn')) await player.Tap('AlbumBtn');
    while (await player.CanTap('PrevBtn')) await player.Tap('PrevBtn');
    while (!(await player.CanTap(tip))) {
        await player.Tap('NextBtn');
        await player.Wait(0.3);
    }
    await player.Tap(tip);
}

async function OpenScreen(player: Player) {
    await Visit(player, 'C4Studio_W2');
    await player.Tap('ScreenBtn');
}

/** Where the hands turn, seen from the middle of the screen. */
const Pivot = -150;

/** Turns a hand of the clock until it points so many degrees past twelve. */
async function TurnHand(player: Player, hand: string, degrees: number) {
    let from = { x: 0, y: 0 };
    await player.Watch(hand, ({ x, y }) => {
        from = { x: x - Pivot, y };
        return true;
    });
    const reach = Math.hypot(from.x, from.y);
    const turn = (degrees * Math.PI) / 180;
    await player.Drag(hand, { x: reach * Math.sin(turn) - from.x, y: reach * Math.cos(turn) - from.y });
}

/** Slots beneath which the tray stands further to the right, and the lamp that changes rows there. */
const moves = [
    [0, 'Key4'],
    [2, 'Key2'],
    [2, 'Key1'],
    [3, 'Key4'],
    [1, 'Key4'],
    [2, 'Key3'],
] as const;

/** Leaves them as on the photo, with the lock about to open. */
export async function SortLamps(player: Player) {
    await player.Tap('ResetBtn');
    let at = 0;
    for (const [offset, lamp] of moves) {
        if (offset !== at) await player.Drag('Tray', { x: 110.7 * (offset - at), y: 0 });
        at = offset;
        await player.Tap(lamp);
    }
}
