import { expect, test } from 'vitest';
import { AddControl, AddNode, Frames, StartBench } from '../TestBench';
import { UIAudioFrame } from './UIAudioFrame';

test('the playhead crosses its track once, from the left end to the right', () => {
    StartBench();
    const frame = AddNode('track');
    const handler = AddNode('playhead');
    frame.Resize(1000, 100);
    handler.Resize(20, 100);
    const track = AddControl(UIAudioFrame, { frame, handler, duration: 2 });
    Frames(2);
    track.Play();
    expect(handler.X).toBe(-490);
    Frames(60);
    track.Play();
    expect(handler.X).toBeCloseTo(0);
    Frames(61);
    expect([handler.X, handler.Active, track.IsPlaying]).toEqual([490, false, false]);
});
