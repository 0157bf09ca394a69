import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { ReadBuiltAsset } from '../../../../tests/outside/DiskFiles';
import { AudioMgr } from '../../../audio/AudioMgr';
import { RegisterComponents } from '../../../engine/assets/Build';
import { stage } from '../../../engine/Engine';
import { ResMgr } from '../../../res/ResMgr';
import { UIGradient } from '../../../widgets/pictures/UIGradient';
import { UISprite } from '../../../widgets/pictures/UISprite';
import { AddControl, Frames, StartBench } from '../../../widgets/TestBench';
import { MusicTimeline } from './MusicTimeline';
import type { MusicNoteInfo } from './MusicTrackInfo';
import { UIMusicNote } from './UIMusicNote';
import { UIMusicNoteFactory } from './UIMusicNoteFactory';
import { UIMusicTrack } from './UIMusicTrack';

test('the clock counts whole milliseconds, and loses none for long', () => {
    const clock = new MusicTimeline();
    const deltas = Array.from({ length: 9 }, () => {
        clock.Update(1 / 64);
        return clock.DeltaTime;
    });
    expect(deltas).toEqual([15, 16, 15, 16, 16, 15, 16, 15, 16]);
    expect(clock.ElapsedTime).toBe(140);
});

let told: (number | string)[];
let track: UIMusicTrack;

async function start(...notes: MusicNoteInfo[]) {
    const load = ResMgr.Instance.LoadPrefabAsync('MusicGame/Prefabs/Notes/CircleNode');
    for (let frame = 0; !load.IsCompleted && frame < 99; frame++) Frames(1);
    const template = load.GetResult();
    if (!template) throw load.Error;
    track = AddControl(UIMusicTrack, { noteFactory: AddControl(UIMusicNoteFactory) });
    track.SetEventHandler({
        OnBeat: (accuracy) => told.push(Number(accuracy.toFixed(2))),
        OnMiss: () => told.push('miss'),
        OnCompleted: () => told.push('end'),
    });
    track.SetTemplate(template);
    track.SetTrackInfo({ total: 3000, poolLimit: 2, notes });
    track.Play();
}

/** So many milliseconds. */
const pass = (ms: number) => Frames(ms, 0.001);
const down = () => stage.Pointer.Down(1, 0, 0);
const up = () => stage.Pointer.Up(1, 0, 0);

beforeEach(() => {
    StartBench(ReadBuiltAsset);
    RegisterComponents({ UIGradient, UIMusicNote, UISprite });
    told = [];
});
afterEach(() => vi.restoreAllMocks());

test.each([
    [-101, ['miss']],
    [-99, [0.01]],
    [-40, [0.6]],
    [0, [1]],
    [40, [0.6]],
    [101, ['miss']],
])('a tap %i ms from the right moment tells %j', async (off, heard) => {
    await start({ time: 2000, duration: 0 });
    pass(2000 + off);
    down();
    up();
    pass(300);
    expect(told).toEqual(heard);
});

test('a held tap is judged when its window closes; a second finger changes nothing', async () => {
    await start({ time: 2000, duration: 0 });
    pass(1950);
    down();
    pass(100);
    stage.Pointer.Down(2, 0, 0);
    stage.Pointer.Up(2, 0, 0);
    expect(told).toEqual([]);
    pass(60);
    expect(told).toEqual([0.5]);
});

test.each([
    [240, [0.5]],
    [480, [1]],
    [900, [1]],
])('a note of 480 ms that is held for %i ms tells %j', async (time, heard) => {
    await start({ time: 2000, duration: 480 });
    pass(2000);
    down();
    pass(time);
    up();
    expect(told).toEqual(heard);
});

test('a finger that is down at the end of a run, or lifts in a pause, counts for nothing afterwards', async () => {
    await start({ time: 1500, duration: 480 });
    pass(1500);
    down();
    track.Stop();
    expect(told).toEqual([]);
    track.Play();
    up();
    pass(1400);
    track.Pause();
    down();
    pass(50);
    up();
    track.Resume();
    pass(100);
    down();
    expect(told).toEqual([]);
    up();
    pass(2200);
    expect(told).toEqual([0, 'end']);
});

test('the notes go by what the player hears, and small differences do not shake them', async () => {
    const music = { Heard: undefined as number | undefined };
    vi.spyOn(AudioMgr.Instance, 'GetAudioSoruce').mockImplementation(() => music as never);
    await start({ time: 1500, duration: 0 });
    const note = () => stage.Root.Find('note_0')?.X;
    // The loudspeaker is a fifth of a second late.
    for (let time = 0; time < 1700; time++) {
        music.Heard = (time - 200) / 1000;
        pass(1);
    }
    expect(note()).toBeCloseTo(-525, -1);
    const before = note() ?? 0;
    music.Heard = 1.52;
    pass(1);
    expect(note()).toBe(before - 1);
    music.Heard = 1.56;
    pass(1);
    expect(note()).toBeCloseTo(before - 61, -1);
});
