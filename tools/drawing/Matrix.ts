/** Plane geometry of SVG: y points down, and a matrix maps x to a·x + c·y + e and y to b·x + d·y + f. */
export type Matrix = readonly [a: number, b: number, c: number, d: number, e: number, f: number];
export type Point = readonly [x: number, y: number];

export const identity: Matrix = [1, 0, 0, 1, 0, 0];

/** First `inner`, then `outer`. */
export function Multiply(outer: Matrix, inner: Matrix): Matrix {
    const [a, b, c, d, e, f] = outer;
    const [g, h, i, j, k, l] = inner;
    return [a * g + c * h, b * g + d * h, a * i + c * j, b * i + d * j, a * k + c * l + e, b * k + d * l + f];
}

export function Invert([a, b, c, d, e, f]: Matrix): Matrix {
    const size = a * d - b * c;
    return [d / size, -b / size, -c / size, a / size, (c * f - d * e) / size, (b * e - a * f) / size];
}

export function Apply([a, b, c, d, e, f]: Matrix, [x, y]: Point): Point {
    return [a * x + c * y + e, b * x + d * y + f];
}

export function Shift(x: number, y: number): Matrix {
    return [1, 0, 0, 1, x, y];
}

export function Grow(scale: number): Matrix {
    return [scale, 0, 0, scale, 0, 0];
}

function turn(degrees: number): Matrix {
    const angle = (degrees * Math.PI) / 180;
    return [Math.cos(angle), Math.sin(angle), -Math.sin(angle), Math.cos(angle), 0, 0];
}

/** Reads a `transform` attribute; throws what is wrong with it. */
export function ParseTransform(text: string): Matrix {
    const rest = text.replace(/\s*(\w+)\s*\(([^)]*)\)[\s,]*/g, '');
    if (rest.trim()) throw new Error(`transform "${text}" cannot be read`);
    let whole = identity;
    for (const [, name = '', list = ''] of text.matchAll(/(\w+)\s*\(([^)]*)\)/g)) {
        whole = Multiply(
            whole,
            single(
                name,
                list
                    .trim()
                    .split(/[\s,]+/)
                    .map(Number),
            ),
        );
    }
    if (!whole.every(Number.isFinite)) throw new Error(`transform "${text}" holds something that is no number`);
    return whole;
}

function single(name: string, [x = 0, y, z = 0, d = 0, e = 0, f = 0]: number[]): Matrix {
    switch (name) {
        case 'translate':
            return Shift(x, y ?? 0);
        case 'scale':
            return [x, 0, 0, y ?? x, 0, 0];
        case 'rotate':
            return Multiply(Multiply(Shift(y ?? 0, z), turn(x)), Shift(-(y ?? 0), -z));
        case 'matrix':
            return [x, y ?? 0, z, d, e, f];
        case 'skewX':
            return [1, 0, Math.tan((x * Math.PI) / 180), 1, 0, 0];
        case 'skewY':
            return [1, Math.tan((x * Math.PI) / 180), 0, 1, 0, 0];
        default:
            throw new Error(`transform knows no "${name}"`);
    }
}

/** How a matrix turns and scales; `slant` is what neither can say. */
export function Decompose([a, b, c, d]: Matrix) {
    const wide = Math.hypot(a, b);
    const mirrored = a < 0 && Math.abs(b) < 1e-9;
    const angle = mirrored ? 0 : (Math.atan2(b, a) * 180) / Math.PI;
    const high = wide ? (a * d - b * c) / wide : d;
    return {
        angle,
        scale: mirrored ? ([-wide, -high] as const) : ([wide, high] as const),
        slant: wide ? (a * c + b * d) / wide : c,
    };
}
