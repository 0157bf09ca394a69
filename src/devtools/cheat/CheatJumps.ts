import type { Context } from '../../core/Context';
import { ArchReset } from '../../data/save/ArchiveUtils';
import { Persistence } from '../../data/save/Persistence';
import { type Arrival, Chapters } from '../../game/flow/Chapters';
import { AdDataMgr } from '../../state/AdDataMgr';
import { AppDataMgr } from '../../state/AppDataMgr';
import { C1DataMgr } from '../../state/C1DataMgr';
import { EC1ProgressDefine } from '../../state/C1Progress';
import { ChapterTransitionType, ChapterType, EMusicGuidance } from '../../state/ChapterType';
import { CommonBit, CommonBitMgr } from '../../state/CommonBitMgr';
import { GuidanceDataMgr } from '../../state/GuidanceDataMgr';
import { PhoneDataMgr } from '../../state/PhoneDataMgr';
import { PageKeys } from '../../view/PageKeys';
import { SceneKeys } from '../../view/SceneKeys';
import { UIKeys } from '../../view/UIKeys';
import { CheatProgress } from './CheatProgress';
import { type Destination, GotoScene } from './CheatUtils';
import { ListTurns, ReadSave, type Save, TakeOver } from './WalkSaves';

/** A new game, on a device that remembers nothing. */
function ClearAchrive() {
    Persistence.Clear();
    ArchReset();
}

/** As if all chapters before had been played. */
function PassUntil(chapter: ChapterType) {
    const progress = new CheatProgress();
    for (const passed of Chapters.Instance.All.filter(({ type }) => type < chapter)) {
        for (const { page } of passed.rooms) AppDataMgr.Instance.UnlockPageNotNew(page);
        progress.Pass(passed);
    }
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
            const next = Chapters.Instance.Of(chapter);
            return next?.arrival ? Transit(next.arrival, withMusicGame) : firstWall;
        });
    ListTurns((turns) => {
        const first = turns.find((turn) => turn.chapter === ChapterType[chapter]);
        if (first) ReadSave(first.name, go);
        else go();
    });
}

const firstWall: Destination = { scene: SceneKeys.Chapter1Scene, page: PageKeys.Bedroom, far: UIKeys.C1Bedchamber_W1 };

/** The song, or the ad after it, leads into the chapter. */
function Transit({ stage, phone }: Arrival, withMusicGame: boolean): Destination {
    if (phone !== undefined) PhoneDataMgr.Instance.State = phone;
    // Who played as far as the save has had the sticker.
    AdDataMgr.Instance.ForgetChapterAd(AppDataMgr.Instance.CurrentChapter);
    GuidanceDataMgr.Instance.CheatStepCompleted();
    AppDataMgr.Instance.CurrentTransitionType = stage;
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
