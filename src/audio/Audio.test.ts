import { readFileSync } from 'node:fs';
import { beforeEach, expect, test, vi } from 'vitest';
import { AudioDefine } from '#numbers';
import { EventDefine } from '../core/events/EventDefine';
import { EventSingle } from '../core/events/EventSingle';
import { Log } from '../core/Log';
import { ForgetSingletons } from '../core/Singleton';
import { AudioExtTableRepository, AudioTableRepository } from '../data/tables/AudioTables';
import { assets, StartEngine, stage } from '../engine/Engine';
import { HeadlessHost, MemoryStore } from '../engine/headless/HeadlessHost';
import { AudioBusiness } from './AudioBusiness';
import { AudioDataMgr } from './AudioDataMgr';
import { AudioMgr } from './AudioMgr';
import { AudioType } from './AudioType';
import { PauseBgm, ResumeBGM } from './BGMUtil';
import { GameAudioMgr } from './GameAudioMgr';

const { AUDIO_3: Click, AUDIO_4: Calm, AUDIO_5: Tense, AUDIO_6: Merry, AUDIO_392: Speech } = AudioDefine;
const { AUDIO_100: Knock, AUDIO_101: Bell, AUDIO_102: Lost, AUDIO_112: Iron, AUDIO_226: Water } = AudioDefine;

const music = { Type: AudioType.MUSIC, Loop: 1, Volume: 1 };
const sound = { Type: AudioType.SOUND, Loop: 0, Volume: 1 };
const table = [
    { ...sound, Id: Click, Volume: 0.7, Clip: 'Audio/click' },
    { ...music, Id: Calm, Clip: 'Audio/calm' },
    { ...music, Id: Tense, Clip: 'Audio/tense' },
    { ...music, Id: Merry, Clip: 'Audio/merry' },
    { ...music, Id: Speech, Clip: 'Audio/speech', Loop: 0 },
    { ...sound, Id: Knock, Clip: 'Audio/knock' },
    { ...sound, Id: Bell, Clip: 'Audio/bell', Volume: 0.5 },
    { ...sound, Id: Lost, Clip: 'Audio/lost' },
    { ...sound, Id: Iron, Clip: 'Audio/iron', Loop: 1 },
    { ...sound, Id: Water, Clip: 'Audio/water', Loop: 1 },
];
const clips = ['click', 'calm', 'tense', 'merry', 'speech', 'knock', 'bell', 'lost', 'iron', 'water'];
const files: Readonly<Record<string, unknown>> = {
    'Audio/index.json': {
        dependencies: [],
        assets: Object.fromEntries(clips.map((name) => [name, { kind: 'sound', file: `${name}.sound` }])),
    },
    'JsonTable/index.json': {
        dependencies: [],
        assets: {
            AudioTable: { kind: 'json', file: 'AudioTable.json' },
            AudioExtTable: { kind: 'json', file: 'AudioExtTable.json' },
        },
    },
    'JsonTable/AudioTable.json': Object.fromEntries(table.map((row) => [row.Id, row])),
    'JsonTable/AudioExtTable.json': { [Iron]: { Id: Iron, Duration: 1, Latency: 0.05 } },
};

/** All sounds last two seconds; the file of the lost one is missing. */
function Read(path: string) {
    if (path === 'Audio/lost.sound') return null;
    if (path === 'Audio/water.sound') return 'sine 440 stay 1.5 fall 0.5\nloop 1.5';
    return path.endsWith('.sound') ? 'sine 440 rise 0 stay 1.5 fall 0.5' : JSON.stringify(files[path]);
}

const logged = vi.spyOn(Log, 'Error').mockImplementation(() => {});
const game = () => GameAudioMgr.Instance;

let host: HeadlessHost;
let business: AudioBusiness;

function Start(store = new MemoryStore()) {
    ForgetSingletons();
    logged.mockClear();
    host = new HeadlessHost(store, Read);
    StartEngine(host);
    AudioTableRepository.Instance.Preload();
    AudioExtTableRepository.Instance.Preload();
    business = new AudioBusiness();
    Run(0.2);
    business.OnEnable();
}

beforeEach(() => Start());

function Run(seconds: number) {
    for (let frame = 0; frame < Math.round(seconds * 60); frame++) {
        stage.Frame(1 / 60);
        business.OnUpdate(1 / 60);
    }
}

/** How loud each clip sounds now; several voices of one clip in a list. */
function Heard() {
    const heard: Record<string, number | number[]> = {};
    for (const { state, clip, volume } of host.sound.voices) {
        if (state !== 'playing') continue;
        const name = clip.path.replace('Audio/', '');
        const rounded = Number(volume.toFixed(1));
        heard[name] = name in heard ? [heard[name] ?? [], rounded].flat() : rounded;
    }
    return heard;
}

test('each row of the audio table has its name in code', () => {
    const path = new URL('../../assets/JsonTable/AudioTable.json', import.meta.url);
    const rows: Record<string, { Id: number }> = JSON.parse(readFileSync(path, 'utf8'));
    const ids = Object.values(AudioDefine).filter((id) => typeof id === 'number');
    expect(ids).toEqual(Object.values(rows).map((row) => row.Id));
});

test('music fades over to other music in a second, and the same music goes on', () => {
    EventSingle.Instance.Dispatch(EventDefine.SPLASH_FINISHED);
    Run(2);
    expect(Heard()).toEqual({ calm: 0.5 });

    game().PlayBgm(Tense);
    Run(0.6);
    expect(Heard()).toEqual({ calm: 0.2, tense: 0.3 });
    Run(0.6);
    expect(Heard()).toEqual({ tense: 0.5 });
    expect(game().BGM).toBe(Tense);

    const voices = host.sound.voices.length;
    game().PlayBgm(Tense);
    Run(1);
    expect(host.sound.voices.length).toBe(voices);
});

test('who changes his mind half-way hears the first music come back from where it is', () => {
    game().PlayBgm(Calm);
    Run(2);
    game().PlayBgm(Tense);
    Run(0.6);
    game().PlayBgm(Calm);
    Run(1 / 60);
    expect(Heard()).toEqual({ calm: 0.2, tense: 0.3 });
    Run(1);
    expect(Heard()).toEqual({ calm: 0.5 });
    expect(host.sound.voices.filter(({ clip }) => clip.path === 'Audio/calm')).toHaveLength(1);
});

test('of three pieces in a row only the last is left, however slowly the others load', () => {
    const late: (() => void)[] = [];
    const read = host.files.ReadText.bind(host.files);
    host.files.ReadText = (path, done) => read(path, (...answer) => late.push(() => done(...answer)));
    for (const id of [Calm, Tense, Merry]) {
        game().PlayBgm(id);
        Run(0.3);
    }
    Run(2);
    while (late.length > 0) {
        late.shift()?.();
        Run(0.1);
    }
    expect(Heard()).toEqual({ merry: 0.5 });
});

test('of three pieces in a row the first is silent as soon as the third comes', () => {
    game().PlayBgm(Calm);
    Run(2);
    game().PlayBgm(Tense);
    Run(0.5);
    game().PlayBgm(Merry);
    Run(2);
    expect(Heard()).toEqual({ merry: 0.5 });
});

test('stopped music fades out; music that is silent is forgotten, so that it can begin again', () => {
    game().PlayBgm(Calm);
    game().StopBgm();
    Run(1.5);
    expect(Heard()).toEqual({});

    game().PlayBgm(Calm);
    Run(1.5);
    expect(game().StopBgm()).toBe(Calm);
    Run(0.5);
    expect(Heard()).toHaveProperty('calm');
    Run(0.6);
    expect(Heard()).toEqual({});
    expect(game().BGM).toBeUndefined();
});

test('music gives way to a film, also while it is still loading', () => {
    game().PlayBgm(Calm);
    PauseBgm();
    Run(1.5);
    expect(Heard()).toEqual({});
    ResumeBGM();
    expect(Heard()).toEqual({ calm: 0.5 });
    game().StopBgm();
    Run(1.5);
    ResumeBGM();
    Run(1.5);
    expect(Heard()).toEqual({ calm: 0.5 });
});

test('volumes are applied at once, kept for the next run and held between 0 and 1', () => {
    const store = new MemoryStore();
    Start(store);
    expect([store.Get('AUDIO_VOLUME_MUSIC'), store.Get('AUDIO_VOLUME_SOUND')]).toEqual(['0.5', '1']);
    game().PlayBgm(Calm);
    game().PlaySound(Bell);
    Run(1.2);
    EventSingle.Instance.Dispatch(EventDefine.AUDIO_CHANGE_VOLUME, AudioType.MUSIC, 0.3);
    EventSingle.Instance.Dispatch(EventDefine.AUDIO_CHANGE_VOLUME, AudioType.SOUND, 7);
    expect(Heard()).toEqual({ calm: 0.3, bell: 0.5 });

    Start(store);
    expect(AudioDataMgr.Instance).toMatchObject({ MusicVolume: 0.3, SoundVolume: 1 });
    store.Set('AUDIO_VOLUME_SOUND', '-4');
    Start(store);
    expect(AudioMgr.Instance.GetVolume(AudioType.SOUND)).toBe(0);
});

test('a channel that is switched off falls silent; music comes back, sounds do not, and the next run has both', () => {
    const store = new MemoryStore();
    Start(store);
    const mute = (type: AudioType, isMuted: boolean) =>
        EventSingle.Instance.Dispatch(EventDefine.AUDIO_SET_MUTE, type, isMuted);
    game().PlayBgm(Calm);
    game().PlaySound(Water);
    Run(1.2);
    mute(AudioType.MUSIC, true);
    mute(AudioType.SOUND, true);
    game().PlaySound(Knock);
    game().PlayBgm(Tense);
    Run(1.2);
    expect(Heard()).toEqual({});

    mute(AudioType.MUSIC, false);
    mute(AudioType.SOUND, false);
    expect(Heard()).toEqual({ tense: 0.5 });
    game().PlaySound(Knock);
    Run(0.1);
    expect(Heard()).toEqual({ tense: 0.5, knock: 1 });

    mute(AudioType.SOUND, true);
    Start(store);
    game().PlaySound(Knock);
    Run(0.1);
    expect(Heard()).toEqual({ knock: 1 });
});

test('one-shots sound over each other; an own voice sounds once; stopping ends all, also what still loads', () => {
    game().PlaySound(Knock);
    game().PlaySound(Knock);
    Run(0.2);
    expect(Heard()).toEqual({ knock: 1 });
    game().PlaySound(Knock);
    game().PlaySoundNoRepeated(Knock);
    game().PlaySoundNoRepeated(Knock);
    expect(Heard()).toEqual({ knock: [1, 1, 1] });
    game().StopSound(Knock);
    game().PlaySound(Bell);
    game().StopSound(Bell);
    Run(0.2);
    expect(Heard()).toEqual({});
    game().PlaySoundNoRepeated(Knock);
    Run(2.2);
    expect(Heard()).toEqual({});
    game().PlaySoundNoRepeated(Knock);
    expect(Heard()).toEqual({ knock: 1 });
});

test('a click is heard a frame later, unless something else sounds with it', () => {
    AudioMgr.Instance.Preload(Click, Knock);
    Run(0.2);
    game().PlaySound(Click);
    game().PlaySound(Click);
    expect(Heard()).toEqual({});
    Run(1 / 60);
    expect(Heard()).toEqual({ click: 0.7 });
    game().StopSound(Click);
    game().PlaySound(Click);
    game().PlaySound(Knock);
    Run(0.1);
    expect(Heard()).toEqual({ knock: 1 });
});

test('loops return as their clip says, or around the body that the table knows', () => {
    game().PlaySound(Iron);
    game().PlaySound(Water);
    Run(0.2);
    const loops = host.sound.voices.map(({ clip, loop }) => [clip.path, loop?.map((at) => Number(at.toFixed(1)))]);
    expect(loops).toEqual([
        ['Audio/iron', [0.5, 1.5]],
        ['Audio/water', [0.5, 2]],
    ]);
});

test('a clip that cannot be loaded leaves the rest playing and says so to who asks for its length', () => {
    game().PlaySound(Knock);
    game().PlaySound(Lost);
    const lost = AudioMgr.Instance.GetDuration(Lost);
    const held = assets.Count;
    const bell = AudioMgr.Instance.GetDuration(Bell);
    Run(0.2);
    expect(Heard()).toEqual({ knock: 1 });
    expect([lost.IsCompleted, lost.Error]).toEqual([true, expect.any(Error)]);
    expect([bell.Duration, bell.Error]).toEqual([2, undefined]);
    expect(assets.Count).toBe(held + 1);
    expect(() => AudioMgr.Instance.GetDuration(1)).toThrow('1');
});

test.each([
    ['a sound as music', () => game().PlayBgm(Knock)],
    ['music as a sound', () => game().PlaySound(Calm)],
    ['a row that is missing', () => game().PlaySound(1)],
    ['a volume beyond its range', () => AudioMgr.Instance.SetVolume(AudioType.SOUND, 1.5)],
])('%s is refused and logged', (_, ask) => {
    ask();
    Run(0.2);
    expect(Heard()).toEqual({});
    expect(logged).toHaveBeenCalledTimes(1);
    expect(AudioMgr.Instance.GetVolume(AudioType.SOUND)).toBe(1);
});

test('music that fell silent begins again when it is asked to, and other music goes on undisturbed', () => {
    game().PlayBgm(Speech);
    Run(3);
    expect(Heard()).toEqual({});
    game().ReactiveBGM();
    game().ReactiveBGM();
    expect([Heard(), host.sound.voices.length]).toEqual([{ speech: 0.5 }, 2]);
});

test('nothing sounds after the end', () => {
    game().PlayBgm(Calm);
    game().PlaySound(Knock);
    Run(0.5);
    game().PlaySound(Bell);
    business.OnDisable();
    Run(0.5);
    expect(Heard()).toEqual({});
});
