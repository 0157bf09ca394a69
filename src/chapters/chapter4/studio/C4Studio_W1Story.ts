import type { C4Studio_W1Model } from '#models';
import { C4, C4Ctrl, UIKeys } from '../C4';

/** The chapter begins: four are to be photographed, and there is a gap in the middle. */
export class C4Studio_W1StoryCtrl extends C4Ctrl<C4Studio_W1Model> {
    OnShow() {
        this.OnEvent('CLOSE_CHAPTER_TITLE', this.Arrive);
        if (C4.Has('HAS_WATCH_CHAPTER_TITLE')) {
            this.Arrive();
        } else {
            C4.Add('HAS_WATCH_CHAPTER_TITLE');
            this.Context.UI.OpenAsync(UIKeys.CommonChapterTitleView);
        }
    }

    private Arrive() {
        if (C4.Told('GapInPoster')) return;
        C4.Story('GapInPoster')
            .SetNotResetBGMOnCompleted(true)
            .OnCompleted(() => C4.Fade(LookAtScreen))
            .Show();
    }
}

function LookAtScreen() {
    return C4.OpenFar('C4Studio_W2').On(() => C4.OpenNear('C4Studio_W2Screen'));
}
