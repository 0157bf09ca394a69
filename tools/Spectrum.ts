import { crc32, deflateSync } from 'node:zlib';

/** The strength of each pitch in a piece of sound whose length is a power of two, in dB below a full sine. */
export function Spectrum(samples: Float32Array) {
    const size = samples.length;
    const real = Float64Array.from(samples, (sample, i) => sample * (0.5 - 0.5 * Math.cos((2 * Math.PI * i) / size)));
    const imaginary = new Float64Array(size);
    transform(real, imaginary);
    return Float64Array.from({ length: size / 2 }, (_, i) => {
        return 20 * Math.log10((Math.hypot(real[i] ?? 0, imaginary[i] ?? 0) * 4) / size + 1e-9);
    });
}

/** The fast Fourier transform, in place. */
function transform(real: Float64Array, imaginary: Float64Array) {
    const size = real.length;
    for (let i = 1, j = 0; i < size; i++) {
        let bit = size >> 1;
        for (; j & bit; bit >>= 1) j ^= bit;
        j ^= bit;
        if (i < j) {
            [real[i], real[j]] = [real[j] ?? 0, real[i] ?? 0];
            [imaginary[i], imaginary[j]] = [imaginary[j] ?? 0, imaginary[i] ?? 0];
        }
    }
    for (let length = 2; length <= size; length *= 2) {
        for (let k = 0; k < length / 2; k++) {
            const cos = Math.cos((2 * Math.PI * k) / length);
            const sin = -Math.sin((2 * Math.PI * k) / length);
            for (let a = k; a < size; a += length) {
                const b = a + length / 2;
                const x = (real[b] ?? 0) * cos - (imaginary[b] ?? 0) * sin;
                const y = (real[b] ?? 0) * sin + (imaginary[b] ?? 0) * cos;
                real[b] = (real[a] ?? 0) - x;
                imaginary[b] = (imaginary[a] ?? 0) - y;
                real[a] = (real[a] ?? 0) + x;
                imaginary[a] = (imaginary[a] ?? 0) + y;
            }
        }
    }
}

/** A grey PNG from rows of bytes. */
export function GreyPng(width: number, height: number, pixels: Uint8Array) {
    const rows = Buffer.alloc((width + 1) * height);
    for (let y = 0; y < height; y++) rows.set(pixels.subarray(y * width, (y + 1) * width), y * (width + 1) + 1);
    const header = Buffer.alloc(13);
    header.writeUInt32BE(width, 0);
    header.writeUInt32BE(height, 4);
    header[8] = 8;
    return Buffer.concat([
        Buffer.from([0x89, 0x50, 0x4e, 0x47, 0x0d, 0x0a, 0x1a, 0x0a]),
        chunk('IHDR', header),
        chunk('IDAT', deflateSync(rows)),
        chunk('IEND', Buffer.alloc(0)),
    ]);
}

function chunk(kind: string, data: Buffer) {
    const body = Buffer.concat([Buffer.from(kind), data]);
    const length = Buffer.alloc(4);
    length.writeUInt32BE(data.length);
    const check = Buffer.alloc(4);
    check.writeUInt32BE(crc32(body));
    return Buffer.concat([length, body, check]);
}
