import { expect, test, vi } from 'vitest';
import { DisplayNode } from '../DisplayNode';
import type { PartData, TrackData } from '../Drawing';
import { StartEngine, stage } from '../Engine';
import { HeadlessHost } from '../headless/HeadlessHost';
import { BindClips, Clips } from './Clips';

/** Drawn at 7, a part goes from 20 to 120 in a second, which is four steps of the game. */
function play(how: Partial<TrackData>, speed = 1) {
    StartEngine(new HeadlessHost());
    const node = new DisplayNode('part');
    stage.Root.Add(node);
    const clips = node.AddComponent(Clips);
    const drawn: PartData = { name: 'part', x: 7, y: 0, size: [0, 0], anchor: [0, 0] };
    const keys: TrackData['keys'] = [0, 1].map((at) => ({ at, ease: [0, 0, 1, 1], move: [20 + 100 * at, 0] }));
    const track = {
        part: 0,
        rest: [0, 0],
        duration: 1,
        delay: 0,
        repeat: 1,
        origin: [0, 0],
        keys,
        ...how,
    } as TrackData;
    clips.Bind(BindClips([{ name: 'go', scope: 0, tracks: [track] }], [drawn], [node]));
    clips.Speed = speed;
    const finished = vi.fn();
    node.On('clip-finished', finished);
    clips.Play('go');
    const steps = Array.from({ length: 10 }, () => {
        const x = Math.round(node.X);
        stage.Frame(0.25);
        return x;
    });
    return { steps: steps.join(' '), ends: finished.mock.calls };
}

test.each<[string, string, Partial<TrackData>, number?]>([
    ['returns to the drawing at its end', '20 45 70 95 7 7 7 7 7 7', {}],
    ['keeps its last pose', '20 45 70 95 120 120 120 120 120 120', { forwards: true }],
    ['goes there and back', '20 45 70 95 120 95 70 45 20 20', { repeat: 2, alternate: true, forwards: true }],
    ['stands as drawn before it begins', '7 7 20 45 70 95 7 7 7 7', { delay: 0.5 }],
    ['takes its first pose at once', '20 20 20 45 70 95 7 7 7 7', { delay: 0.5, backwards: true }],
    ['runs from its end to its start', '120 95 70 45 20 20 20 20 20 20', { forwards: true }, -1],
])('a clip %s', (_, steps, how, speed) => {
    expect(play(how, speed)).toEqual({ steps, ends: [['go']] });
});

test('a clip without an end never tells of one', () => {
    expect(play({ repeat: -1 })).toEqual({ steps: '20 45 70 95 20 45 70 95 20 45', ends: [] });
});
