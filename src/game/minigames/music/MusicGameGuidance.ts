import type { MusicGameViewModel } from '#models';
import { AudioDefine } from '#numbers';
import { AudioMgr } from '../../../audio/AudioMgr';
import type { Timer } from '../../../core/time/Timer';
import { AppDataMgr } from '../../../state/AppDataMgr';
import { EMusicGuidance } from '../../../state/ChapterType';
import { UIBaseCtrl } from '../../../view/UIBaseCtrl';

/** Seconds in which the thief's last line can be read, and in which all of them fade. */
const Time = { read: 2.5, fade: 0.5 };

/** What the thief says to the player before the first game and the last one. Nobody has to wait for the end. */
export class MusicGameGuidanceCtrl extends UIBaseCtrl<MusicGameViewModel> {
    /** As long as the thief speaks. */
    private _voice?: Timer;

    OnShow() {
        const { GuidanceNode, GuidanceOpacity, MusicSubtitles, RuleNode } = this.ViewModel;
        const stage = AppDataMgr.Instance.MusicGameGuidance;
        this.OnSignal(MusicSubtitles.OnCompleted, () => this.After(Time.read, this.Finish));
        RuleNode.Active = stage === EMusicGuidance.FIRST;
        GuidanceNode.Active = stage !== EMusicGuidance.NONE;
        GuidanceOpacity.Opacity = 255;
        if (stage === EMusicGuidance.FIRST) this.Speak();
        else if (stage === EMusicGuidance.LAST) MusicSubtitles.Show(stage);
    }

    OnHide() {
        this._voice?.Cancel();
        this._voice = undefined;
        AudioMgr.Instance.Stop(AudioDefine.AUDIO_263);
    }

    private Speak() {
        AudioMgr.Instance.GetDuration(AudioDefine.AUDIO_263).On(({ Duration }) => {
            if (!this.Enable) return;
            this.ViewModel.MusicSubtitles.Show(EMusicGuidance.FIRST);
            if (!Duration) return;
            AudioMgr.Instance.Play(AudioDefine.AUDIO_263, false);
            this._voice = this.Timer.AddDelayTimer(Duration * 1000, () => {
                this._voice = undefined;
                this.Finish();
            });
        });
    }

    /** The lines may have come before the voice has ended. */
    private Finish() {
        if (this._voice || AppDataMgr.Instance.MusicGameGuidance === EMusicGuidance.NONE) return;
        AudioMgr.Instance.Stop(AudioDefine.AUDIO_263);
        AppDataMgr.Instance.MusicGameGuidance = EMusicGuidance.NONE;
        const { GuidanceNode, GuidanceOpacity } = this.ViewModel;
        this.Tween(GuidanceOpacity)
            .To(Time.fade, { Opacity: 0 })
            .Call(() => {
                GuidanceNode.Active = false;
            })
            .Start();
    }
}
