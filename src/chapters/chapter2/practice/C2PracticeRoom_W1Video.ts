import type { C2PracticeRoom_W1VideoModel } from '#models';
import { GameAudioMgr } from '../../../audio/GameAudioMgr';
import { MediaVideoProxy } from '../../../game/flow/video/MediaVideoProxy';
import { VideoDefine } from '../../../game/flow/video/VideoDefine';
import { C2, C2Ctrl, DefineView, UIKeys } from '../C2';

/** The film that opens the chapter: 安婕 alone in the evening, and who comes in. */
export class C2PracticeRoom_W1VideoCtrl extends C2Ctrl<C2PracticeRoom_W1VideoModel> {
    private _film?: MediaVideoProxy;

    OnShow() {
        GameAudioMgr.Instance.StopBgm();
        this._film = new MediaVideoProxy(VideoDefine.C2, this.Context.Res, this.ViewModel.MediaVideo);
        this.OnSignal(this._film.OnCompleted, () => C2.Raise('C2_AN_VIDEO_COMPLETED'));
    }

    OnHide() {
        this._film?.Dispose();
        this._film = undefined;
    }
}

export const C2PracticeRoom_W1Video = DefineView(UIKeys.C2PracticeRoom_W1Video, C2PracticeRoom_W1VideoCtrl);
