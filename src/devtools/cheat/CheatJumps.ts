import type { Context } from '../../core/Context';
import { ArchReset } from '../../data/ArchiveUtils';
import { Persistence } from '../../data/Persistence';
import { AppDataMgr } from '../../state/AppDataMgr';
import { C1DataMgr } from '../../state/C1DataMgr';
import { EC1ProgressDefine } from '../../state/C1Progress';
import { ChapterTransitionType, ChapterType, EMusicGuidance } from '../../state/ChapterType';
import { CommonBit, CommonBitMgr } from '../../state/CommonBitMgr';
import { GuidanceDataMgr } from '../../state/GuidanceDataMgr';
import { PhoneDataMgr, PhoneState } from '../../state/PhoneDataMgr';
import { PageKeys } from '../../view/PageKeys';
import { SceneKeys } from '../../view/SceneKeys';
import { UIKeys } from '../../view/UIKeys';
import { CheatProgress } from './CheatProgress';
import { type Destination, GotoScene } from './CheatUtils';
import { ListTurns, ReadSave, type Save, TakeOver } from './WalkSaves';

const { Bedroom, RecordingRoom, PracticeRoom, AnRoom, FangRoom, DressingRoom, C4LingRoom, C4Studio } = PageKeys;
const { C5Corridor, C5Office, C5Room, C5Stage } = PageKeys;

/** The rooms that each chapter puts on the map. */
const rooms: readonly (readonly PageKeys[])[] = [
    [Bedroom, RecordingRoom],
    [PracticeRoom, AnRoom],
    [FangRoom, DressingRoom],
    [C4LingRoom, C4Studio],
    [C5Corridor, C5Office, C5Room, C5Stage],
];

interface Beginning {
    readonly chapter: ChapterType;
    readonly transition: ChapterTransitionType;
    readonly phone?: PhoneState;
}

/** How things stand when a chapter ends and the next one begins. */
const beginnings: readonly Beginning[] = [
    { chapter: ChapterType.Chapter2, transition: ChapterTransitionType.Chapter2, phone: PhoneState.C1Transition },
    { chapter: ChapterType.Chapter3, transition: ChapterTransitionType.Chapter3, phone: PhoneState.C2Transition },
    { chapter: ChapterType.Chapter4, transition: ChapterTransitionType.Chapter4, phone: PhoneState.C3Transition },
    { chapter: ChapterType.Chapter5, transition: ChapterTransitionType.Chapter5 },
];

/** A new game, on a device that remembers nothing. */
function ClearAchrive() {
    Persistence.Clear();
    ArchReset();
}

/** As if all chapters before had been played. */
function PassUntil(chapter: ChapterType) {
    const passed = chapter - ChapterType.Chapter1;
    for (const page of rooms.slice(0, passed).flat()) AppDataMgr.Instance.UnlockPageNotNew(page);
    const progress = new CheatProgress();
    for (let one = 1; one <= passed; one++) progress.Pass(one);
}

/**
 * To the beginning of a chapter. The save is the one that the walks have left there; for a chapter that they do not
 * come to yet, one is made up.
 */
export function JumpToChapter(context: Context, chapter: ChapterType, withMusicGame: boolean) {
    const go = (save?: Save) =>
        GotoScene(context, () => {
            ClearAchrive();
            if (save) TakeOver(save);
            else PassUntil(chapter);
            C1DataMgr.Instance.Progress.Add(EC1ProgressDefine.Has_CLEAR_C0);
            AppDataMgr.Instance.CurrentChapter = chapter;
            // The place in the save, if any, gives way to the chapter's own beginning.
            AppDataMgr.Instance.Scene = undefined;
            return chapter === ChapterType.Chapter1 ? firstWall : Transit(chapter, withMusicGame);
        });
    ListTurns((turns) => {
        const first = turns.find((turn) => turn.chapter === ChapterType[chapter]);
        if (first) ReadSave(first.name, go);
        else go();
    });
}

const firstWall: Destination = { scene: SceneKeys.Chapter1Scene, page: Bedroom, far: UIKeys.C1Bedchamber_W1 };

/** The song, or the ad after it, leads into the chapter. */
function Transit(chapter: ChapterType, withMusicGame: boolean): Destination {
    const beginning = beginnings.find((one) => one.chapter === chapter);
    if (beginning?.phone !== undefined) PhoneDataMgr.Instance.State = beginning.phone;
    GuidanceDataMgr.Instance.CheatStepCompleted();
    AppDataMgr.Instance.CurrentTransitionType = beginning?.transition ?? ChapterTransitionType.Ending;
    C1DataMgr.Instance.Progress.Add(EC1ProgressDefine.HAS_WINK);
    CommonBitMgr.Instance.UnLock(CommonBit.ALL).Clean();
    const far = withMusicGame ? UIKeys.MusicGameView : UIKeys.ChapterAdView;
    return { scene: SceneKeys.ChapterTransitionScene, page: PageKeys.ChapterTransition, far };
}

/** To the last song, or past it to the film. */
export function JumpToEnding(context: Context, withMusicGame: boolean) {
    GotoScene(context, () => {
        ClearAchrive();
        PassUntil(ChapterType.Ending);
        C1DataMgr.Instance.Progress.Add(EC1ProgressDefine.Has_CLEAR_C0);
        AppDataMgr.Instance.CurrentChapter = ChapterType.Ending;
        CommonBitMgr.Instance.UnLock(CommonBit.ALL).Clean();
        if (!withMusicGame) return { scene: SceneKeys.EndingScene, page: PageKeys.Ending, far: UIKeys.EndingVideo };
        AppDataMgr.Instance.CurrentTransitionType = ChapterTransitionType.Ending;
        AppDataMgr.Instance.MusicGameGuidance = EMusicGuidance.LAST;
        return {
            scene: SceneKeys.ChapterTransitionScene,
            page: PageKeys.ChapterTransition,
            far: UIKeys.MusicGameView,
        };
    });
}

/** Into the middle of the story, as the walks have left it. */
export function JumpToTurn(context: Context, turn: string) {
    ReadSave(turn, (save) => {
        if (!save) return;
        GotoScene(context, () => {
            ClearAchrive();
            TakeOver(save);
            return { scene: AppDataMgr.Instance.GetSceneKey() ?? SceneKeys.OpeningScene };
        });
    });
}
