import { AudioDefine } from '#numbers';
import { ChapterTransitionType } from '../../../state/ChapterType';

/** A level of the rhythm game. */
export interface MusicGameIntent {
    /** The voices that have come back so far; all sing together. */
    readonly audioId: readonly number[];
    readonly configFile: string;
    readonly notePrefab: string;
}

const { AUDIO_11, AUDIO_12, AUDIO_13, AUDIO_14, AUDIO_15 } = AudioDefine;
const voices = [AUDIO_11, AUDIO_12, AUDIO_13, AUDIO_14, AUDIO_15];
/** Each level brings one voice back: its chart, and the shape of its notes. */
const levels = [
    ['xiaoyuan', 'CircleNode'],
    ['anjie', 'TriangleNode'],
    ['fangfang', 'SquareNode'],
    ['aling', 'RhombusNode'],
    ['melody', 'WaveNode'],
] as const;

/** From 0: how many voices the song had before this one. */
export function GetMusicGameLevel(transition: ChapterTransitionType) {
    const { Chapter3, Chapter4, Chapter5, Ending } = ChapterTransitionType;
    return [Chapter3, Chapter4, Chapter5, Ending].indexOf(transition) + 1;
}

export function GetMusicGameIntent(transition: ChapterTransitionType): MusicGameIntent {
    const level = GetMusicGameLevel(transition);
    const [chart, note] = levels[level] ?? levels[0];
    return {
        audioId: voices.slice(0, level + 1),
        configFile: `MusicGame/Configs/${chart}`,
        notePrefab: `MusicGame/Prefabs/Notes/${note}`,
    };
}
