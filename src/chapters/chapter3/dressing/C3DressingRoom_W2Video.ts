import type { C3DressingRoom_W2VideoModel } from '#models';
import { GameAudioMgr } from '../../../audio/GameAudioMgr';
import { MediaVideoProxy } from '../../../game/flow/video/MediaVideoProxy';
import { VideoDefine } from '../../../game/flow/video/VideoDefine';
import { C3, C3Ctrl, DefineView, UIKeys } from '../C3';

/** The film of the dress: 方纺 before five hangers. */
export class C3DressingRoom_W2VideoCtrl extends C3Ctrl<C3DressingRoom_W2VideoModel> {
    private _film?: MediaVideoProxy;

    OnShow() {
        GameAudioMgr.Instance.StopBgm();
        this._film = new MediaVideoProxy(VideoDefine.C3, this.Context.Res, this.ViewModel.MediaVideo);
        this.OnSignal(this._film.OnCompleted, () => C3.Fade(() => this.End()));
    }

    OnHide() {
        this._film?.Dispose();
        this._film = undefined;
    }

    private End() {
        this.Close();
        C3.Raise('C3_FANG_VIDEO_COMPLETED');
    }
}

export const C3DressingRoom_W2Video = DefineView(UIKeys.C3DressingRoom_W2Video, C3DressingRoom_W2VideoCtrl);
