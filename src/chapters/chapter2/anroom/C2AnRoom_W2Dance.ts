import type { C2AnRoom_W2DanceModel } from '#models';
import { GameAudioMgr } from '../../../audio/GameAudioMgr';
import { Nudge } from '../../../engine/Guise';
import { C2, C2Ctrl, DefineView, UIKeys } from '../C2';
import { songs } from './Songs';

/** The dance mat from near. It lights up in figures, to the song that was chosen on the television. */
export class C2AnRoom_W2DanceCtrl extends C2Ctrl<C2AnRoom_W2DanceModel> {
    private _song?: number;

    OnShow() {
        this.OnClick('StartBtn', this.OnStart);
        this.ViewModel.DancePadNew.SetCompletedHandler(() => this.End());
        this.ViewModel.ChooseSongTxt.Node.Active = songs[C2.Progress.CurrentSelectSongId] === undefined;
    }

    OnHide() {
        const { DancePadNew } = this.ViewModel;
        DancePadNew.SetCompletedHandler(null);
        DancePadNew.Cancel();
        if (this._song !== undefined) GameAudioMgr.Instance.StopSound(this._song);
        this._song = undefined;
        this.End();
    }

    private OnStart() {
        const chosen = C2.Progress.CurrentSelectSongId;
        this._song = songs[chosen];
        if (this._song === undefined) {
            Nudge(this.ViewModel.ChooseSongTxt.Node, { Scale: 1.2 });
            return;
        }
        GameAudioMgr.Instance.PlaySound(this._song, false);
        GameAudioMgr.Instance.StopBgm();
        this.ViewModel.DancePadNew.Play(chosen);
        this.ViewModel.StartBtn.Interactable = false;
    }

    private End() {
        this.ViewModel.StartBtn.Interactable = true;
        GameAudioMgr.Instance.PlayDefaultBGM();
    }
}

export const C2AnRoom_W2Dance = DefineView(UIKeys.C2AnRoom_W2Dance, C2AnRoom_W2DanceCtrl);
