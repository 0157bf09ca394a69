import type { C5Room_W1Model } from '#models';
import { GameAudioMgr } from '../../../audio/GameAudioMgr';
import { UIAnimation } from '../../../widgets/movements/UIAnimation';
import { C5, C5Ctrl, DefineView, UIKeys } from '../C5';

/** The last chapter begins in the dark, at the foot of five steps. On top stands a box that squints. */
export class C5Room_W1Ctrl extends C5Ctrl<C5Room_W1Model> {
    OnShow() {
        const { Animation, Button } = this.ViewModel;
        Button.Interactable = true;
        Animation.Pose('walk', C5.Has('HAS_WALK_TO_STEPS') ? Animation.Length('walk') : 0);
        this.OnClick('Button', this.GoOn);
        this.OnNode(Animation.Node, UIAnimation.EventFinished, () => {
            Button.Interactable = true;
        });
        GameAudioMgr.Instance.PlayDefaultBGM();
        if (C5.Has('HAS_WATCH_CHAPTER_TITLE')) return;
        C5.Add('HAS_WATCH_CHAPTER_TITLE');
        this.Context.UI.OpenAsync(UIKeys.CommonChapterTitleView);
    }

    OnHide() {
        this.ViewModel.Animation.Stop();
    }

    /** Somebody speaks in the dark, the player climbs up to them, and bends over the box. */
    private GoOn() {
        if (!C5.Told('WelcomeInTheDark')) C5.Story('WelcomeInTheDark').Show();
        else if (!C5.Has('HAS_WALK_TO_STEPS')) this.Climb();
        else C5.Fade(() => C5.OpenFar('C5Room_W1Box'));
    }

    private Climb() {
        C5.Add('HAS_WALK_TO_STEPS');
        this.ViewModel.Button.Interactable = false;
        this.ViewModel.Animation.Play('walk');
        C5.Sound('FiveStepsUp');
    }
}

export const C5Room_W1 = DefineView(UIKeys.C5Room_W1, C5Room_W1Ctrl);
