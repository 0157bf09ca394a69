import { Items } from '#names';
import type { ItemDefine } from '#numbers';

/** Everything that may go into the bowl, in the order of its pictures, with the sound that it makes. */
export const ingredients = [
    { item: Items.Yoghurt, sound: 'LiquidPours' },
    { item: Items.LemonJuice, sound: 'LiquidPours' },
    { item: Items.Milk, sound: 'LiquidPours' },
    { item: Items.Sugar, sound: 'PowderPours' },
    { item: Items.MatchaPowder, sound: 'PowderPours' },
    { item: Items.CocoaPowder, sound: 'PowderPours' },
    { item: Items.CakeFlour, sound: 'PowderPours' },
    { item: Items.CornStarch, sound: 'PowderPours' },
    { item: Items.Oats, sound: 'PowderPours' },
    { item: Items.Eggs, sound: 'EggCracks' },
    { item: Items.Cream, sound: 'CreamPours' },
    { item: Items.CreamCheese, sound: 'CheeseDrops' },
] as const;

/** Eggs are counted, all else is weighed. */
export const Egg = Items.Eggs;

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
        cake: Items.CocoaCake,
        amounts: { [Items.Oats]: 120, [Items.Milk]: 200, [Items.CocoaPowder]: 25, [Items.Sugar]: 40, [Egg]: 2 },
        temperature: 5,
        time: 5,
    },
    {
        cake: Items.BasqueCake,
        amounts: {
            ...{ [Items.CreamCheese]: 250, [Items.Cream]: 150, [Items.CakeFlour]: 10 },
            ...{ [Items.LemonJuice]: 5, [Items.Sugar]: 60, [Egg]: 2 },
        },
        temperature: 7,
        time: 4,
    },
    {
        cake: Items.MatchaCake,
        amounts: {
            [Items.Yoghurt]: 300,
            [Items.CornStarch]: 45,
            [Items.MatchaPowder]: 10,
            [Items.Sugar]: 50,
            [Egg]: 3,
        },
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
    { powder: Items.CocoaPowder, cake: Items.CocoaCake, color: '#a9714c' },
    { powder: Items.MatchaPowder, cake: Items.MatchaCake, color: '#c3d682' },
];

/** The colour of a batter, by all that is in it or by the cake that it will be. */
export function BatterColor(items: readonly number[]) {
    return dyes.find(({ powder, cake }) => items.includes(powder) || items.includes(cake))?.color ?? '#ffe6b4';
}

/** Which picture belongs to a cake, where all three lie on one another. */
export function FrameOfCake(cake: number) {
    return cake - Items.BasqueCake;
}
