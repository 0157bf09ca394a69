import { afterEach, expect, test, vi } from 'vitest';
import { AudioDefine } from '#numbers';
import { AudioMgr } from '../src/audio/AudioMgr';
import { AsyncGroup } from '../src/core/async/AsyncGroup';
import { EventDefine } from '../src/core/events/EventDefine';
import { EventSingle } from '../src/core/events/EventSingle';
import type { DisplayNode } from '../src/engine/DisplayNode';
import { host, stage } from '../src/engine/Engine';
import { AppDataMgr } from '../src/state/AppDataMgr';
import { ChapterType } from '../src/state/ChapterType';
import { UILabel } from '../src/widgets/texts/UILabel';
import { StartAfterChapter } from './player/BetweenChapters';
import type { Player } from './player/Play';

let player: Player;
afterEach(() => player.Close());

const Perfect = -525;

/** Watches the notes and touches each when its head is `late` units past the ring, for as long as it has a trail. */
async function play(late: number | readonly number[], isOver = () => stage.Root.Find('Settlement')?.Active) {
    const lane = stage.Root.Find('NoteFactory');
    const done = new Set<string>();
    let held: DisplayNode | undefined;
    const isHeld = () => held?.Active && held.Find('Trail')?.Active;
    while (!isOver()) {
        stage.Frame(1 / 240);
        if (held && !isHeld()) {
            stage.Pointer.Up(1, 0, 0);
            held = undefined;
        }
        const due = lane?.Children.find((note) => {
            const turn = Number(note.Name.split('_')[1]);
            const off = typeof late === 'number' ? late : (late[turn % late.length] ?? 0);
            return note.Active && !done.has(note.Name) && note.X <= Perfect - off;
        });
        if (!due) continue;
        done.add(due.Name);
        held = due;
        stage.Pointer.Down(1, 0, 0);
    }
    return done.size;
}

test.each([
    [ChapterType.Chapter1, 23],
    [ChapterType.Chapter2, 58],
    [ChapterType.Chapter3, 27],
    [ChapterType.Chapter4, 42],
])('after chapter %i all %i notes can be caught, and the song is whole', async (chapter, notes) => {
    player = await StartAfterChapter(chapter);
    await player.Tap('MusicGameView/StartBtn');
    expect(await play(0)).toBe(notes);
    await player.Read('100%');
    await player.See('GoOn');
    await player.Tap('SettlementBtn');
    await player.See('ChapterAdView');
});

test('while the song is still being tuned, a sign stands where the button will be', async () => {
    const isSignSeen = () => stage.Root.Find('Tuning')?.Active ?? false;
    let wasSeen = false;
    const preload = vi.spyOn(AudioMgr.prototype, 'Preload').mockImplementation(() => {
        const song = new AsyncGroup();
        host.clock.After(3000, () => {
            wasSeen ||= isSignSeen();
            song.End();
        });
        return song;
    });
    player = await StartAfterChapter(ChapterType.Chapter4);
    preload.mockRestore();
    expect([wasSeen, isSignSeen()]).toEqual([true, false]);
});

test('who is always late mends nothing, may try again at once, and can skip for a heart', async () => {
    player = await StartAfterChapter(ChapterType.Chapter1);
    expect(await player.Sees('SkipBtn')).toBe(false);
    await player.Tap('MusicGameView/StartBtn');
    expect(await play(60)).toBe(23);
    await player.Read('0%');
    // No praise for what does not count.
    expect(stage.Root.Find('MusicEvaluator')?.GetComponentsInChildren(UILabel)[0]?.Text).toBe('miss');
    await player.See('GoOn');
    await player.Tap('SettlementBtn');
    await player.Tap('MusicGameView/StartBtn');
    await player.Wait(5);
    await player.Tap('PauseBtn');
    const place = () => stage.Root.Find('NoteFactory')?.Children.map((note) => note.Active && note.X);
    const before = place();
    await player.Wait(3);
    expect(place()).toEqual(before);
    await player.Tap('RestartBtn');
    expect(place()?.some(Boolean)).toBe(false);
    await player.Restart();
    await player.Tap('ContinueBtn');
    await player.Tap('SkipBtn');
    await player.Tap('Alert/RightBtn');
    await player.See('ChapterAdView');
    expect(AppDataMgr.Instance.CurrentHeart).toBe(4);
});

/** Milliseconds by which steady hands are late; every eleventh note they miss. */
const steady = [12, -22, 45, 7, 33, -39, 20, 28, -10, 44, 999];

test.each([
    ['notes to hold', ChapterType.Chapter1],
    ['many short notes', ChapterType.Chapter2],
])('steady hands mend a song with %s', async (_, chapter) => {
    player = await StartAfterChapter(chapter);
    await player.Tap('MusicGameView/StartBtn');
    await play(steady);
    expect(stage.Root.Find('SuccessSpine')?.Active).toBe(true);
});

test('whoever skips the game hears the voices that are back until the next corridor, also after a break', async () => {
    player = await StartAfterChapter(ChapterType.Chapter2);
    const { AUDIO_11, AUDIO_12, AUDIO_13 } = AudioDefine;
    const heard = () => [AUDIO_11, AUDIO_12, AUDIO_13].map((voice) => AudioMgr.Instance.IsPlaying(voice));
    EventSingle.Instance.Dispatch(EventDefine.MUSIC_GAME_COMPLETED);
    await player.See('ChapterAdView');
    await player.Wait(1);
    expect(heard()).toEqual([true, true, false]);
    const source = AudioMgr.Instance.GetAudioSoruce(AUDIO_12);
    await player.Tap('ChapterAdView/Gift');
    await player.Wait(6);
    // The gift is theirs, and the page is turned by whoever has seen it.
    await player.Tap('ShowAdBtn');
    await player.See('ChapterTransitionView', 6);
    await player.Wait(1);
    expect(AudioMgr.Instance.GetAudioSoruce(AUDIO_12)).toBe(source);
    await player.Restart();
    await player.Tap('ContinueBtn');
    await player.See('ChapterTransitionView');
    await player.Wait(1);
    expect(heard()).toEqual([true, true, false]);
    await player.See('ChapterTransitionCorridorView', 15);
    await player.Wait(1.5);
    expect(heard()).toEqual([false, false, false]);
});

test.each([
    ['looks at the settings', () => player.Tap('SettingBtn')],
    ['is asked a question', () => player.Tap('HomeBtn')],
    ['is called away', async () => host.system.events.Emit('hide')],
])('who %s finds the song waiting', async (_, interrupt) => {
    player = await StartAfterChapter(ChapterType.Chapter1);
    await player.Tap('MusicGameView/StartBtn');
    await player.Wait(1);
    const state = () => [stage.Root.Find('PauseNode')?.Active, AudioMgr.Instance.IsPlaying(AudioDefine.AUDIO_11)];
    expect(state()).toEqual([false, true]);
    await interrupt();
    await player.Wait(0.5);
    expect(state()).toEqual([true, false]);
});

test('the ending begins with the last voice, without a word about how well it went but the promised sign', async () => {
    player = await StartAfterChapter(ChapterType.Chapter5);
    const told: string[] = [];
    EventSingle.Instance.On(EventDefine.MUSIC_GAME_COMPLETED, null, () => told.push('whole'));
    await player.Tap('MusicGameView/StartBtn');
    const isSeen = (part: string) => stage.Root.Find(part)?.Active === true;
    let hasSign = false;
    await play(0, () => {
        hasSign ||= isSeen('NoteSpine') && isSeen('SecretComma');
        return told.length > 0;
    });
    expect([hasSign, await player.Sees('Settlement')]).toEqual([true, false]);
});
