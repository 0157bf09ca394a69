import type { Player } from '../player/Play';
import { Visit } from './Visit';

/** Slides each day to its number of rice balls. A touch on the track takes the handle along, wherever it stands. */
export async function OpenRiceBox(player: Player) {
    await Visit(player, 'C2AnRoom_W3');
    await player.Tap('BoxBtn');
    if (await player.Sees('C2AnRoom_W3Box/Shut')) {
        for (const [day, balls] of [7, 5, 6, 3, 2].entries()) {
            await player.Drag(`Day${day + 1}`, { x: 0, y: 36 * (balls - 4) });
        }
        await player.Wait(1.5);
    }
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

/** One lies in the rice ball box, one in the box with the mountain. */
export async function FindTriangle(player: Player) {
    await OpenRiceBox(player);
    if (await player.Sees('TriangleBtn')) await player.Take('TriangleBtn');
    else await TakeTriangle(player);
}

export async function FillKettle(player: Player) {
    if (!(await player.Holds('ITEM_57'))) {
        await Visit(player, 'C2AnRoom_W2');
        await player.Take('KettleBtn');
    }
    await Visit(player, 'C2AnRoom_W4');
    await player.Tap('WaterBtn');
    await player.Use('ITEM_57', 'WaterBtn');
    await player.Tap('ItemDetailsView/CloseBtn');
}

/** The suitcase's cells: each kind of thing has as many as it needs. */
const cells = {
    Sock1: 1,
    Sock2: 2,
    Sock3: 4,
    Shirt1: 5,
    Shirt2: 7,
    Shirt3: 8,
    Shoe1: 12,
    Shoe2: 13,
    Bottle1: 14,
    Bottle2: 16,
    Book: 19,
    Plush: 22,
};

export async function PackSuitcase(player: Player) {
    await Visit(player, 'C2AnRoom_W1');
    await player.Tap('SuitcaseBtn');
    for (const [thing, cell] of Object.entries(cells)) {
        if (await player.Sees(`Loose/${thing}`)) await player.Drag(thing, `Cell${cell}`);
    }
    await player.See('ItemDetailsView');
}
