/** A drum with equal faces that is seen from the side. Angles are radians and may pass a whole turn. */
export interface Drum {
    readonly faces: number;
    /** The angle at which face 0 looks at the player. */
    readonly focus: number;
}

export function AngleOf({ faces, focus }: Drum, face: number) {
    return focus - (face * 2 * Math.PI) / faces;
}

/** The face that looks at the player most, counted on where the drum has turned more than once. */
export function NearestFace({ faces, focus }: Drum, angle: number) {
    return -Math.round(((angle - focus) * faces) / (2 * Math.PI)) || 0;
}

export function Wrap(face: number, faces: number) {
    return ((face % faces) + faces) % faces;
}

/** From where to where a face is seen, from -1 at the lower edge of the drum to 1 at the upper; nothing behind it. */
export function SeenOf(drum: Drum, face: number, angle: number) {
    const step = (2 * Math.PI) / drum.faces;
    const middle = Wrap(AngleOf(drum, face) - angle + Math.PI, 2 * Math.PI) - Math.PI;
    const edge = (at: number) => Math.sin(Math.max(-Math.PI / 2, Math.min(Math.PI / 2, at)));
    return { bottom: edge(middle - step / 2), top: edge(middle + step / 2) };
}
