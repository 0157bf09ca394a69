import { createHash } from 'node:crypto';
import { existsSync, mkdirSync, readdirSync, readFileSync, writeFileSync } from 'node:fs';
import { basename, join } from 'node:path';
import { Loudness } from '../src/engine/synth/Loudness';
import { Measure, Render, type Rendered } from '../src/engine/synth/Synth';
import { OneOf } from './Command';
import { WriteChanged } from './Files';
import { GreyPng, Spectrum } from './Spectrum';

/**
 * `npm run sound` lists every sound with its figures; `npm run sound NAME` also writes the sound as a WAV file and a
 * picture of it: the wave above, below it the pitches from 40 Hz (bottom) to 16 kHz over time.
 */

const folder = 'assets';
const decibels = (level: number) => (20 * Math.log10(level + 1e-9)).toFixed(1);

export function SoundFiles() {
    const files = readdirSync(folder, { recursive: true, encoding: 'utf8' });
    return files.filter((file) => file.endsWith('.sound')).map((file) => join(folder, file));
}

type Figures = ReturnType<typeof judge>;

function judge(recipe: string) {
    const began = performance.now();
    const { channels, rate } = Render(recipe);
    const took = performance.now() - began;
    const count = channels[0].length;
    const level = (i: number) => Math.max(...channels.map((samples) => Math.abs(samples[i] ?? 0)));
    let peak = 0;
    let squares = 0;
    let first = count;
    let last = 0;
    for (let i = 0; i < count; i++) {
        const now = level(i);
        peak = Math.max(peak, now);
        squares += now * now;
        if (now < 0.001) continue;
        first = Math.min(first, i);
        last = i;
    }
    return {
        took,
        peak,
        rms: Math.sqrt(squares / count),
        loudness: Loudness(channels, rate),
        length: count / rate,
        silenceBefore: first / rate,
        silenceAfter: (count - 1 - last) / rate,
        seam: seam(channels, rate, Measure(recipe).loop),
    };
}

/** Whatever the figures of a recipe follow from, besides its text. */
const makers = [...readdirSync('src/engine/synth').map((file) => join('src/engine/synth', file)), 'tools/sound.ts']
    .map((file) => readFileSync(file, 'utf8'))
    .join();

/** The figures that stand for an ear. A sound is rendered only when it, or the synthesiser, has changed. */
export function Judge(recipe: string): Figures {
    const mark = createHash('sha1').update(makers).update(recipe).digest('hex');
    const known = join('build/sound/judged', `${mark}.json`);
    if (existsSync(known)) return JSON.parse(readFileSync(known, 'utf8'));
    const figures = judge(recipe);
    WriteChanged(known, JSON.stringify(figures));
    return figures;
}

/** How far what leads up to a loop's end is from what leads up to its start: the click that the jump back makes. */
function seam(channels: readonly Float32Array[], rate: number, loop: readonly [number, number] | undefined) {
    if (!loop) return 0;
    const [start, end] = loop.map((time) => Math.round(time * rate)) as [number, number];
    const differences = channels.flatMap((samples) =>
        Array.from({ length: 100 }, (_, i) => Math.abs((samples[end - 1 - i] ?? 0) - (samples[start - 1 - i] ?? 0))),
    );
    return Math.max(...differences);
}

function wav({ channels, rate }: Rendered) {
    const count = channels[0].length;
    const file = Buffer.alloc(44 + count * 4);
    file.write('RIFF', 0);
    file.writeUInt32LE(36 + count * 4, 4);
    file.write('WAVEfmt ', 8);
    file.writeUInt32LE(16, 16);
    file.writeUInt16LE(1, 20);
    file.writeUInt16LE(2, 22);
    file.writeUInt32LE(rate, 24);
    file.writeUInt32LE(rate * 4, 28);
    file.writeUInt16LE(4, 32);
    file.writeUInt16LE(16, 34);
    file.write('data', 36);
    file.writeUInt32LE(count * 4, 40);
    for (let i = 0; i < count; i++) {
        for (const [side, samples] of channels.entries()) {
            file.writeInt16LE(Math.round((samples[i] ?? 0) * 32767), 44 + i * 4 + side * 2);
        }
    }
    return file;
}

const width = 1000;
const waveHeight = 120;
const pitchHeight = 360;

function picture({ channels: [samples], rate }: Rendered) {
    const pixels = new Uint8Array(width * (waveHeight + pitchHeight));
    const window = 4096;
    const padded = new Float32Array(samples.length + window);
    padded.set(samples, window / 2);
    for (let x = 0; x < width; x++) {
        const from = Math.floor((x / width) * samples.length);
        const here = samples.subarray(from, Math.max(from + 1, Math.floor(((x + 1) / width) * samples.length)));
        const top = here.reduce((most, sample) => Math.max(most, Math.abs(sample)), 0);
        for (let y = 0; y < top * waveHeight; y++) pixels[(waveHeight - 1 - y) * width + x] = 200;
        const strengths = Spectrum(padded.subarray(from, from + window));
        for (let y = 0; y < pitchHeight; y++) {
            const hertz = 40 * 400 ** (1 - y / pitchHeight);
            const strength = strengths[Math.round((hertz * window) / rate)] ?? -200;
            pixels[(waveHeight + y) * width + x] = Math.max(0, Math.min(255, (strength + 100) * 3));
        }
    }
    return GreyPng(width, waveHeight + pitchHeight, pixels);
}

/** Which share of the sound lies in each octave, quarter by quarter: a picture for those who read text. */
function octaves({ channels: [samples], rate }: Rendered) {
    const window = 4096;
    return [0, 1, 2, 3].map((quarter) => {
        const piece = new Float32Array(window);
        piece.set(samples.subarray(Math.floor((quarter / 4) * samples.length)).subarray(0, window));
        const strengths = Spectrum(piece);
        const bands = [63, 125, 250, 500, 1000, 2000, 4000, 8000].map((middle) => {
            const from = Math.floor((middle * window) / rate / Math.SQRT2);
            const band = strengths.subarray(from, Math.max(from + 1, from * 2));
            return Math.max(...band)
                .toFixed(0)
                .padStart(5);
        });
        return `  from ${((quarter / 4) * (samples.length / rate)).toFixed(2).padStart(6)} s ${bands.join('')}`;
    });
}

/** A mistake in one recipe is told, and the other sounds still get their line. */
function judgeFile(file: string) {
    try {
        return Judge(readFileSync(file, 'utf8'));
    } catch (error) {
        console.error(`${file}: ${error instanceof Error ? error.message : error}`);
        process.exitCode = 1;
        return null;
    }
}

function row(file: string) {
    const sound = judgeFile(file);
    if (!sound) return null;
    const figures = [
        basename(file, '.sound').padEnd(24),
        `${sound.length.toFixed(2)} s`.padStart(9),
        `${decibels(sound.peak)} dBFS`.padStart(11),
        `${decibels(sound.rms)} dB`.padStart(9),
        `${sound.loudness.toFixed(1)} LUFS`.padStart(11),
        `${sound.silenceBefore.toFixed(2)}/${sound.silenceAfter.toFixed(2)} s`.padStart(12),
        (sound.seam ? `${decibels(sound.seam)} dBFS` : '').padStart(11),
        `${sound.took.toFixed(0)} ms`.padStart(8),
    ];
    console.log(figures.join(' '));
    return sound;
}

function main(name: string | undefined) {
    const nameOf = (file: string) => basename(file, '.sound');
    if (name) OneOf(name, SoundFiles().map(nameOf), 'sound');
    const files = SoundFiles().filter((file) => !name || nameOf(file) === name);
    console.log(`${'sound'.padEnd(24)}    length        peak       RMS  loudest 0.4  silent ends   loop seam rendered`);
    for (const file of files) {
        const sound = row(file);
        if (!name || !sound) continue;
        const rendered = Render(readFileSync(file, 'utf8'));
        const target = join('build/sound', name);
        mkdirSync('build/sound', { recursive: true });
        writeFileSync(`${target}.wav`, wav(rendered));
        writeFileSync(`${target}.png`, picture(rendered));
        console.log(`\n  dB at          63  125  250  500   1k   2k   4k   8k Hz\n${octaves(rendered).join('\n')}`);
        console.log(`\nwritten: ${target}.wav and ${target}.png`);
    }
}

if (process.argv[1]?.endsWith('sound.ts')) main(process.argv[2]);
