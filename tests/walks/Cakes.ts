import type { Item, Player } from '../player/Play';
import { Visit } from './Visit';

/** Amounts, what of them stands on the kitchen table, and the steps of the oven's dials. */
export const cakes = {
    cocoa: {
        amounts: { 燕麦: 120, 牛奶: 200, 可可粉: 25, 白糖: 40, 鸡蛋: 2 },
        table: 'OatBtn',
        heat: 5,
        time: 5,
    },
    matcha: {
        amounts: { 酸奶: 300, 玉米淀粉: 45, 抹茶粉: 10, 白糖: 50, 鸡蛋: 3 },
        table: 'CornBtn',
        heat: 3,
        time: 6,
    },
    basque: {
        amounts: { 奶油奶酪: 250, 淡奶油: 150, 低筋面粉: 10, 柠檬汁: 5, 白糖: 60, 鸡蛋: 2 },
        table: 'FlourBtn',
        heat: 7,
        time: 4,
    },
};

/** Where each ingredient is found. */
const ingredients: Readonly<Record<string, { item: Item; part: string; wall: string; near?: string }>> = {
    酸奶: { item: 'ITEM_25', part: 'Product0', wall: 'C2PracticeRoom_W1', near: 'MachineBtn' },
    柠檬汁: { item: 'ITEM_26', part: 'Product6', wall: 'C2PracticeRoom_W1', near: 'MachineBtn' },
    牛奶: { item: 'ITEM_27', part: 'Product9', wall: 'C2PracticeRoom_W1', near: 'MachineBtn' },
    白糖: { item: 'ITEM_32', part: 'SugarBtn', wall: 'C2PracticeRoom_W2', near: 'CabinetBtn' },
    抹茶粉: { item: 'ITEM_33', part: 'MatchaBtn', wall: 'C2PracticeRoom_W2', near: 'CabinetBtn' },
    可可粉: { item: 'ITEM_34', part: 'CocoBtn', wall: 'C2PracticeRoom_W2', near: 'CabinetBtn' },
    低筋面粉: { item: 'ITEM_43', part: 'FlourBtn', wall: 'C2AnRoom_W4' },
    玉米淀粉: { item: 'ITEM_44', part: 'CornBtn', wall: 'C2AnRoom_W4' },
    燕麦: { item: 'ITEM_45', part: 'OatBtn', wall: 'C2AnRoom_W4' },
    鸡蛋: { item: 'ITEM_46', part: 'EggBtn', wall: 'C2AnRoom_W4', near: 'FreezerBtn' },
    淡奶油: { item: 'ITEM_47', part: 'CreamBtn', wall: 'C2AnRoom_W4', near: 'FreezerBtn' },
    奶油奶酪: { item: 'ITEM_48', part: 'CheeseBtn', wall: 'C2AnRoom_W4', near: 'FreezerBtn' },
};

function PlaceOf(name: string) {
    const place = ingredients[name];
    if (!place) throw new Error(`nobody has said where ${name} is found`);
    return place;
}

/** A bowl in which something else lies gives no cake: then it is empty, and the next try begins anew. */
export async function Mix(player: Player, { amounts }: (typeof cakes)[keyof typeof cakes]) {
    for (const name of Object.keys(amounts)) await Fetch(player, name);
    await Visit(player, 'C2AnRoom_W4');
    await player.Tap('BakeBtn');
    for (const [name, amount] of Object.entries(amounts)) {
        if (await player.Reads(`${name}${amount}`)) continue;
        await player.Use(PlaceOf(name).item, 'BowlBtn');
        for (const digit of `${amount}`) await player.Tap(`C2AnRoom_W4Bake/Key${digit}`);
        await player.Tap('C2AnRoom_W4Bake/ConfirmBtn');
    }
    await player.Tap('StirBtn');
    await player.Wait(3);
}

/** What is gone from the table tells which cake it will be. */
export async function Bake(player: Player) {
    await Visit(player, 'C2AnRoom_W4');
    const onTable = await Promise.all(Object.values(cakes).map(({ table }) => player.Sees(table)));
    const { heat, time } = Object.values(cakes)[onTable.indexOf(false)] ?? cakes.matcha;
    await player.Tap('OvenBtn');
    if (await player.Sees('OpenDoorBtn')) await player.Tap('OpenDoorBtn');
    if (await player.Sees('CakeBtn')) {
        await player.Tap('CakeBtn');
        return;
    }
    if (!(await player.Sees('MoldNode'))) await player.Use('ITEM_51', 'BakewareBtn');
    await player.Tap('AdjustBtn');
    for (let step = 0; step < heat; step++) await player.Tap('TemperatureBtn');
    for (let step = 0; step < time; step++) await player.Tap('TimeBtn');
    await player.Tap('C2AnRoom_W4Oven/ConfirmBtn');
    await player.Take('CakeBtn');
}

/** From the table, the fridge, the snack cabinet, or for two coins. */
async function Fetch(player: Player, name: string) {
    const place = PlaceOf(name);
    if (await player.Holds(place.item)) return;
    await Visit(player, place.wall);
    if (place.near) await player.Tap(place.near);
    if (place.near === 'MachineBtn') {
        for (const coin of ['ITEM_28', 'ITEM_29'] as const)
            if (await player.Holds(coin)) await player.Use(coin, 'CoinBtn');
        await player.Wait(3);
    }
    for (const door of ['OpenDoorBtn', 'C2AnRoom_W4Freezer/FreezerBtn']) {
        if (await player.Sees(door)) await player.Tap(door);
    }
    await player.Take(place.part);
    await player.PutAway();
}
