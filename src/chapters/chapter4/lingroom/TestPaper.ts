/** What is in a tube, and on a strip of test paper; the drawing says which tube holds what. */
export enum EPHLiquidType {
    NONE = 0,
    Liquid_1 = 1,
    Liquid_2 = 2,
    Liquid_3 = 3,
    Liquid_4 = 4,
    Liquid_5 = 5,
    Liquid_6 = 6,
    Liquid_7 = 7,
    Liquid_8 = 8,
}

export type Drip = 'has no liquid' | 'is used' | 'is tested already' | 'takes it';

/** Each strip takes one liquid, and each liquid one strip: then the colours can be told apart. */
export function TryDrip(strips: readonly EPHLiquidType[], place: number, liquid: EPHLiquidType): Drip {
    if (liquid === EPHLiquidType.NONE) return 'has no liquid';
    if (strips[place] !== EPHLiquidType.NONE) return 'is used';
    return strips.includes(liquid) ? 'is tested already' : 'takes it';
}
