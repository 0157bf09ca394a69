import { describe, expect, test } from 'vitest';
import { ReadRecipe } from './Recipe';
import { Measure, Render, type Rendered } from './Synth';

describe('a recipe with a mistake', () => {
    const tune = 'keys: sine fall 1\n';
    test.each([
        ['click', 'line 1: "click"'],
        ['\n# a door\nsine 440 fal 1', 'line 3: "fal"'],
        ['sine', 'line 1: "sine" needs a pitch'],
        ['sine 440 fall', 'line 1: "fall" is followed by nothing'],
        ['sine 440 fall soon', 'line 1: "soon"'],
        ['noise low 30000', 'line 1: "30000"'],
        ['saw 200 vowel a>y', 'line 1: "a>y"'],
        ['sine 440 stay note', 'line 1: "note"'],
        ['room 1 0.2 3\nnoise', 'line 1: "3"'],
        [`${tune}keys | a4 h4 |`, 'line 2: "h4"'],
        [`${tune}keys | Amin |`, 'line 2: "Amin"'],
        [`${tune}keys | x |`, 'line 2: "x"'],
        [`${tune}bass | a2 |`, 'line 2: "bass"'],
        [`${tune}keys | a4 |\nplay verse`, 'line 3: "verse"'],
        ['noise\nloop', 'line 2: "loop"'],
        ['# nothing', 'makes no sound'],
    ])('%j is told with its line and word', (text, message) => {
        expect(() => Measure(text)).toThrow(message);
    });
});

test('notes share their bar, last while held, and short lines repeat', () => {
    const { strikes } = ReadRecipe(`
        tempo 60
        keys: sine stay note
        tick: noise
        part one
        keys | a4 . e5+a5! - | - (b4) |
        tick | x |
        part two
        keys | Am/E |
        play one two`);
    const played = strikes.map(({ layer, at, length, pitch, volume }) =>
        [layer.source === 'sine' ? Math.round(pitch ?? 0) : 'tick', at, length, volume].join(' '),
    );
    expect(played).toEqual([
        '440 0 1 1',
        '659 2 4 1.4',
        '880 2 4 1.4',
        '494 6 2 0.45',
        'tick 0 4 1',
        'tick 4 4 1',
        '165 8 4 1',
        '220 8 4 1',
        '262 8 4 1',
        '330 8 4 1',
    ]);
});

test('a strummed chord comes from below, its layers together, and off-beats swing', () => {
    const { strikes } = ReadRecipe(`
        tempo 60
        swing 0.1
        keys: sine strum 0.02 loose 0.5
        keys: sine times 2 strum 0.02 loose 0.5
        tick: noise
        keys | a3+e4 |
        tick | x x x x x x x x |`);
    const times = (factor: number) => strikes.filter(({ layer }) => layer.times === factor).map(({ at }) => at);
    const keys = times(1).slice(0, 2);
    expect(times(2)).toEqual(keys);
    expect((keys[1] ?? 0) - (keys[0] ?? 0)).toBeGreaterThan(0);
    const ticks = strikes.filter(({ layer }) => layer.source === 'noise').map(({ at }) => Number(at.toFixed(3)));
    expect(ticks).toEqual([0, 0.6, 1, 1.6, 2, 2.6, 3, 3.6]);
});

/** Hertz, from the distance at which the sound is most like itself. */
function pitchOf({ channels: [samples], rate }: Rendered) {
    const likeness = (shift: number) => {
        let sum = 0;
        for (let i = 4000; i < 12000; i++) sum += (samples[i] ?? 0) * (samples[i + shift] ?? 0);
        return sum;
    };
    const period = Math.round(rate / 330);
    const around = Array.from({ length: 41 }, (_, i) => i + period - 20);
    const best = around.reduce((one, other) => (likeness(other) > likeness(one) ? other : one));
    const [before, at, after] = [likeness(best - 1), likeness(best), likeness(best + 1)];
    return rate / (best + (after - before) / (2 * (2 * at - before - after)));
}

test.each(['sine', 'triangle', 'saw', 'square', 'pluck'])('%s is in tune, in effects and in music', (source) => {
    const note = `${source} e4 stay 0.5 fall 1 low 2000`;
    for (const text of [note, `${note}\nsine 50 at 13 volume 0.01`]) {
        expect(Math.abs(1200 * Math.log2(pitchOf(Render(text)) / 329.63))).toBeLessThan(4);
    }
});

test('a loop comes back to where it was, with all that still rings', () => {
    const text = 'tempo 240\nroom 0.5 0.5\nbell: sine fall 2 wide 10\nbell | c5 e5 g5 . |\nloop';
    const { duration, loop = [0, 0] } = Measure(text);
    expect(loop[1] - loop[0]).toBeCloseTo(1, 4);
    const {
        channels: [left],
        rate,
    } = Render(text);
    expect(left.length).toBe(Math.round(duration * rate));
    const [start, end] = loop.map((time) => Math.round(time * rate)) as [number, number];
    const worst = Math.max(
        ...[1, 2, 50, 1000, 5000].map((i) => Math.abs((left[start - i] ?? 1) - (left[end - i] ?? 0))),
    );
    expect(worst).toBeLessThan(0.001);
});
