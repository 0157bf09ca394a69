import { expect, test } from 'vitest';
import { AddControl, AddNode, Frames, StartBench } from '../TestBench';
import { UIAudioWaveAnim } from './UIAudioWaveAnim';

test('bars dance as long as it plays, between their rest and the top, and come to rest at once', () => {
    StartBench();
    const wave = AddControl(UIAudioWaveAnim, { minValue: 20, maxValue: 110 });
    const bars = [1, 2, 3, 4].map((bar) => AddNode(`Bar${bar}`, wave.Node));
    // It counts its bars when it is shown.
    wave.Node.Active = false;
    wave.Node.Active = true;
    const heights = () => bars.map(({ Height }) => Height);
    Frames(10);
    expect(heights()).toEqual([20, 20, 20, 20]);
    wave.Play();
    const seen: number[] = [];
    for (let frame = 0; frame < 120; frame++) {
        Frames(1);
        seen.push(...heights());
    }
    expect(Math.min(...seen)).toBeGreaterThanOrEqual(20);
    expect(Math.max(...seen)).toBeLessThanOrEqual(110);
    expect(Math.max(...seen)).toBeGreaterThan(50);
    wave.Stop();
    expect(heights()).toEqual([20, 20, 20, 20]);
});
