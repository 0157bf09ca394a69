import { AudioDefine } from '#numbers';
import { GameAudioMgr } from '../audio/GameAudioMgr';
import { EventDefine } from '../core/events/EventDefine';
import { DefineView } from '../view/DefineView';
import { UIBaseCtrl } from '../view/UIBaseCtrl';
import { UIKeys } from '../view/UIKeys';
import { UIMgr } from '../view/UIMgr';

/** Clicks at every tap, wherever it goes. What makes a sound of its own is heard instead. */
export class CommonClickAudioViewCtrl extends UIBaseCtrl {
    private _isOn = true;

    OnShow() {
        this._isOn = true;
        this.Listen(EventDefine.CLICK_AUDIO_UPDATE, (isOn) => {
            this._isOn = isOn;
        });
        this.OnNode(UIMgr.Instance.Root, 'touch-end', this.OnLift, true);
        this.OnNode(UIMgr.Instance.Root, 'touch-cancel', this.OnLift, true);
    }

    private OnLift() {
        if (this._isOn) GameAudioMgr.Instance.PlaySound(AudioDefine.AUDIO_3);
    }
}

export const CommonClickAudioView = DefineView(UIKeys.CommonClickAudioView, CommonClickAudioViewCtrl);
