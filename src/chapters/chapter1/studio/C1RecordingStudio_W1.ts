import type { C1RecordingStudio_W1Model } from '#models';
import { AppDataMgr } from '../../../state/AppDataMgr';
import { ChapterType } from '../../../state/ChapterType';
import { C1, C1Ctrl, DefineView, UIKeys } from '../C1';
import { GoOnAfterBreaking } from './Breaking';

/** The studio's first wall: a chessboard, lozenges, and the ash bin with the empty boxes. */
export class C1RecordingStudio_W1Ctrl extends C1Ctrl<C1RecordingStudio_W1Model> {
    OnShow() {
        this.OnClick('ChessboardBtn', () => C1.OpenNear('C1RecordingStudio_W1Chessboard'));
        this.OnClick('AshbinBtn', () => C1.OpenNear('C1RecordingStudio_W1Ashbin'));
        this.OnClick('WaterBtn', () => C1.Pick('WaterBottle'));
        this.OnClick('LogoBtn', () => C1.Tip('CompanyRulesTheCity'));
        this.OnClick('KeysBtn', () => C1.Tip('PianoIsInTune'));
        this.OnClick('CandyBtn', () => C1.Tip('LozengeBoxesShowFruit'));
        this.OnEvent('CLOSE_CHAPTER_TITLE', this.Arrive);
        this.OnEvent('PHONE_CLOSE', GoOnAfterBreaking);
        this.Draw(this.Refresh);
        if (AppDataMgr.Instance.CurrentChapter === ChapterType.Chapter1) this.Begin();
        GoOnAfterBreaking();
        if (!C1.Told('CroppedPhotos')) C1.HoldMap('StolenSong');
    }

    private Refresh() {
        const isChapter1 = AppDataMgr.Instance.CurrentChapter === ChapterType.Chapter1;
        this.ViewModel.WaterBtn.Node.Active = isChapter1 && !C1.Picked('WaterBottle');
    }

    /** The chapter has its title here, where it leaves the first room. */
    private Begin() {
        if (C1.Has('HAS_WATCH_CHAPTER_TITLE')) {
            this.Arrive();
            return;
        }
        C1.Add('HAS_WATCH_CHAPTER_TITLE');
        this.Context.UI.OpenAsync(UIKeys.CommonChapterTitleView);
    }

    private Arrive() {
        if (C1.Told('StolenSong')) return;
        C1.Target = 'None';
        C1.Story('StolenSong')
            .OnCompleted(() => C1.ShowTarget('PlayStick'))
            .Show();
    }
}

export const C1RecordingStudio_W1 = DefineView(UIKeys.C1RecordingStudio_W1, C1RecordingStudio_W1Ctrl);
