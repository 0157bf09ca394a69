import { ItemDefine } from '../../../data/ItemDefine';

const Item = ItemDefine;

/** Everything that may go into the bowl, in the order of its pictures, with the sound that it makes. */
export const ingredients = [
    { item: Item.ITEM_25, sound: 'AUDIO_180' },
    { item: Item.ITEM_26, sound: 'AUDIO_180' },
    { item: Item.ITEM_27, sound: 'AUDIO_180' },
    { item: Item.ITEM_32, sound: 'AUDIO_182' },
    { item: Item.ITEM_33, sound: 'AUDIO_182' },
    { item: Item.ITEM_34, sound: 'AUDIO_182' },
    { item: Item.ITEM_43, sound: 'AUDIO_182' },
    { item: Item.ITEM_44, sound: 'AUDIO_182' },
    { item: Item.ITEM_45, sound: 'AUDIO_182' },
    { item: Item.ITEM_46, sound: 'AUDIO_181' },
    { item: Item.ITEM_47, sound: 'AUDIO_193' },
    { item: Item.ITEM_48, sound: 'AUDIO_194' },
] as const;

/** Eggs are counted, all else is weighed. */
export const Egg = Item.ITEM_46;

/** More kinds than any cake needs. */
export const MostKinds = 6;

interface Recipe {
    readonly cake: ItemDefine;
    /** Grams, or pieces, by the ingredient's item. The magazine prints twice the sugar. */
    readonly amounts: Readonly<Record<number, number>>;
    /** The steps of the oven's dials. */
    readonly temperature: number;
    readonly time: number;
}

const recipes: readonly Recipe[] = [
    {
        cake: Item.ITEM_53,
        amounts: { [Item.ITEM_45]: 120, [Item.ITEM_27]: 200, [Item.ITEM_34]: 25, [Item.ITEM_32]: 40, [Egg]: 2 },
        temperature: 5,
        time: 5,
    },
    {
        cake: Item.ITEM_52,
        amounts: {
            ...{ [Item.ITEM_48]: 250, [Item.ITEM_47]: 150, [Item.ITEM_43]: 10 },
            ...{ [Item.ITEM_26]: 5, [Item.ITEM_32]: 60, [Egg]: 2 },
        },
        temperature: 7,
        time: 4,
    },
    {
        cake: Item.ITEM_54,
        amounts: { [Item.ITEM_25]: 300, [Item.ITEM_44]: 45, [Item.ITEM_33]: 10, [Item.ITEM_32]: 50, [Egg]: 3 },
        temperature: 3,
        time: 6,
    },
];

/** The cake that this bowl gives, or nothing if anything is missing, too much or too little. */
export function CakeOf(bowl: ReadonlyMap<number, number>) {
    return recipes.find(({ amounts }) => {
        const needed = Object.entries(amounts);
        return needed.length === bowl.size && needed.every(([item, amount]) => bowl.get(+item) === amount);
    })?.cake;
}

/** Whether a cake turns out well with the dials at these steps. */
export function IsBakedWell(cake: number, temperature: number, time: number) {
    const recipe = recipes.find((one) => one.cake === cake);
    return recipe?.temperature === temperature && recipe.time === time;
}

/** What the scale makes of typed figures: up to five eggs, and from 100 grams on only tens, up to 500. */
export function ReadAmount(typed: string, item: number) {
    const amount = Number(typed);
    if (item === Egg) return Math.min(5, amount);
    return amount < 100 ? amount : Math.min(500, Math.floor(amount / 10) * 10);
}

/** What colours the batter through and through, also of a cake that has it. */
const dyes = [
    { powder: Item.ITEM_34, cake: Item.ITEM_53, color: '#a9714c' },
    { powder: Item.ITEM_33, cake: Item.ITEM_54, color: '#c3d682' },
];

/** The colour of a batter, by all that is in it or by the cake that it will be. */
export function BatterColor(items: readonly number[]) {
    return dyes.find(({ powder, cake }) => items.includes(powder) || items.includes(cake))?.color ?? '#ffe6b4';
}

/** Which picture belongs to a cake, where all three lie on one another. */
export function FrameOfCake(cake: number) {
    return cake - Item.ITEM_52;
}
