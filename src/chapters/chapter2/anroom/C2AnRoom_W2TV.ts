import type { C2AnRoom_W2Model } from '#models';
import { StringDefine } from '../../../data/StringDefine';
import type { Tween } from '../../../engine/Tween';
import { C2, C2Ctrl, UIKeys } from '../C2';
import { NoSong } from './Songs';

/** The television: it shows what it lacks, and with the dance mat a choice of songs. */
export class C2AnRoom_W2TVCtrl extends C2Ctrl<C2AnRoom_W2Model> {
    private _blink?: Tween;

    OnShow() {
        this.OnClick('TVBtn', this.OnTV);
        this.OnRow(this.Songs, (song) => {
            this.Choose(song);
            C2.Tip('DanceOnMat');
        });
        this.OnFlag('HAS_LINK_DANCE_RUG', () => {
            this.ViewModel.TVSwitch.State = true;
        });
        this.OnEvent('NEAR_VIEW_CLOSED', (near) => {
            if (near === UIKeys.C2AnRoom_W2Dance) this.Choose(NoSong);
        });
        this.ShowChoice();
        this.ShowLight();
    }

    private get Songs() {
        return this.ViewModel.SongSelectBtnGroup.Group;
    }

    private OnTV() {
        const { TVSwitch } = this.ViewModel;
        TVSwitch.State = C2.Has('HAS_LINK_DANCE_RUG');
        TVSwitch.Node.Active = !TVSwitch.Node.Active;
        C2.Sound('TelevisionClicks');
        this.ShowLight();
    }

    /** Steady while the screen is on; on standby it blinks. */
    private ShowLight() {
        const { TVSwitch, TVLightSprite } = this.ViewModel;
        this._blink?.Stop();
        TVLightSprite.Node.Active = true;
        if (TVSwitch.Node.Active) return;
        const flip = () => {
            TVLightSprite.Node.Active = !TVLightSprite.Node.Active;
        };
        this._blink = this.Tween(this).Delay(0.7).Call(flip).Repeat().Start();
    }

    /** Each dance wants a new choice. */
    private Choose(song: number) {
        C2.Progress.CurrentSelectSongId = song;
        this.ShowChoice();
    }

    private ShowChoice() {
        const { SelectSongTxt, SelectFrameAnimation: frame } = this.ViewModel;
        const chosen = this.Songs[C2.Progress.CurrentSelectSongId];
        SelectSongTxt.Text = (chosen ? StringDefine.C2TVHasSelectSong : StringDefine.C2TVSelectSong).ToLocalString();
        frame.Node.Active = !!chosen;
        if (chosen) frame.Node.MoveTo(chosen.Node.X, chosen.Node.Y);
    }
}
