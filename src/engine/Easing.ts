/** From the part of the time that has passed to the part of the way that is done; both begin at 0 and end at 1. */
export type Easing = (part: number) => number;

/** How each curve sets off; its other two forms are mirrored from this one. */
const curves = {
    quad: (part) => part ** 2,
    cubic: (part) => part ** 3,
    sine: (part) => 1 - Math.cos((part * Math.PI) / 2),
    /** Draws back before it goes. */
    back: (part) => part * part * (2.7 * part - 1.7),
    /** Swings ever wider, then goes. */
    elastic: (part) => (part % 1 === 0 ? part : -(2 ** (10 * part - 10)) * Math.sin(((40 * part - 43) * Math.PI) / 6)),
    /** Hops ever higher, then goes. */
    bounce: (part) => 1 - Bounce(1 - part),
} satisfies Record<string, Easing>;

/** `In` sets off gently, `Out` arrives gently, `InOut` does both. */
export type EaseName = 'linear' | `${keyof typeof curves}${'In' | 'Out' | 'InOut'}`;

const easings = new Map<string, Easing>();
for (const [name, curve] of Object.entries<Easing>(curves)) {
    easings.set(`${name}In`, curve);
    easings.set(`${name}Out`, (part) => 1 - curve(1 - part));
    easings.set(`${name}InOut`, (part) => (part < 0.5 ? curve(2 * part) / 2 : 1 - curve(2 - 2 * part) / 2));
}

/** The easing of that name. Drawings may name any: an unknown or empty name goes evenly. */
export function Ease(name: EaseName | ''): Easing {
    return easings.get(name) ?? ((part) => part);
}

/** A ball that falls and hops three times, lower each time. */
function Bounce(part: number) {
    const hops = [
        { until: 4 / 11, middle: 0, floor: 0 },
        { until: 8 / 11, middle: 6 / 11, floor: 3 / 4 },
        { until: 10 / 11, middle: 9 / 11, floor: 15 / 16 },
    ];
    const { middle, floor } = hops.find((hop) => part < hop.until) ?? { middle: 21 / 22, floor: 63 / 64 };
    return 7.5625 * (part - middle) ** 2 + floor;
}
