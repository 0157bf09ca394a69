/** From the part of the time that has passed to the part of the way that is done: 0 gives 0, and 1 gives 1. */
export type Easing = (part: number) => number;

/** How each curve sets off; its other two forms are mirrored from this one. */
const curves = {
    quad: (part) => part ** 2,
    cubic: (part) => part ** 3,
    sine: (part) => 1 - Math.sin(((1 - part) * Math.PI) / 2),
    /** Draws back a little before it goes. */
    back: (part) => part * part * (part + 1.7 * (part - 1)),
} satisfies Record<string, Easing>;

/** `In` sets off gently, `Out` arrives gently, `InOut` does both. */
export type EaseName = 'linear' | `${keyof typeof curves}${'In' | 'Out' | 'InOut'}`;

const easings = new Map<string, Easing>();
for (const [name, curve] of Object.entries<Easing>(curves)) {
    easings.set(`${name}In`, curve);
    easings.set(`${name}Out`, (part) => 1 - curve(1 - part));
    easings.set(`${name}InOut`, (part) => (part < 0.5 ? curve(2 * part) / 2 : 1 - curve(2 - 2 * part) / 2));
}

/** The easing of that name; an empty one means `linear`, as in drawings. */
export function Ease(name: EaseName | ''): Easing {
    return easings.get(name) ?? ((part) => part);
}
