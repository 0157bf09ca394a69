import type { EndingVideoModel } from '#models';
import { Sounds } from '#names';
import { GameAudioMgr } from '../../../audio/GameAudioMgr';
import { DefineView } from '../../../view/DefineView';
import { UIBaseCtrl } from '../../../view/UIBaseCtrl';
import { UIKeys } from '../../../view/UIKeys';
import { OpenFar } from '../Navigation';
import { MediaVideoProxy } from '../video/MediaVideoProxy';
import { EndingFilmRequest } from './EndingFilmRequest';

/** Months later. Then a phone rings. */
export class EndingVideoCtrl extends UIBaseCtrl<EndingVideoModel> {
    private _request?: EndingFilmRequest;
    private _film?: MediaVideoProxy;

    OnShow() {
        GameAudioMgr.Instance.StopBgm();
        this._request = new EndingFilmRequest(this.Context, (film) => {
            this._film = new MediaVideoProxy(film, this.Context.Res, this.ViewModel.MediaVideo);
            this.OnSignal(this._film.OnCompleted, this.OnPlayed);
        });
        this._request.Start();
        this.Context.UI.DrawAhead(UIKeys.EasterEggView);
    }

    OnHide() {
        this._request?.Close();
        this._film?.Dispose();
        this._request = undefined;
        this._film = undefined;
    }

    private OnPlayed() {
        GameAudioMgr.Instance.PlaySound(Sounds.CallGoesOut);
        OpenFar(UIKeys.EasterEggView, true);
    }
}

export const EndingVideo = DefineView(UIKeys.EndingVideo, EndingVideoCtrl);
