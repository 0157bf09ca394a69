import type { C5Stage_MainModel } from '#models';
import { Sounds } from '#names';
import { AudioMgr } from '../../../audio/AudioMgr';
import { CommonBit, CommonBitMgr } from '../../../state/CommonBitMgr';
import { C5, C5Ctrl, UIKeys } from '../C5';
import { GoToLastSong } from './C5WakeupVideo';

/** What happens on the stage once the hall is empty. Whoever breaks off goes on where they left it. */
export class C5Stage_MainStoryCtrl extends C5Ctrl<C5Stage_MainModel> {
    private _isTelling = false;

    OnShow() {
        this._isTelling = false;
        this.OnEvent('NEAR_VIEW_CLOSED', this.GoOn);
        this.GoOn();
    }

    OnHide() {
        CommonBitMgr.Instance.Recover(this);
    }

    private GoOn() {
        if (!C5.Has('C5_CHASE_COMPLETED') || this._isTelling) return;
        if (!C5.Told('CatOnLampRig')) this.Tell();
        else if (!C5.Has('HAS_RESCUE_CAT')) C5.OpenNear('C5Stage_RescueCat');
        else if (!C5.Has('HAS_WAKEUP')) C5.OpenNear('C5WakeupVideo');
        else GoToLastSong();
    }

    /** First the hall empties, lantern by lantern. */
    private Tell() {
        this._isTelling = true;
        AudioMgr.Instance.Preload(Sounds.RescueSong);
        this.Context.UI.DrawAhead(UIKeys.C5Stage_RescueCat);
        const { Leaving } = this.ViewModel;
        Leaving.Node.Active = true;
        CommonBitMgr.Instance.Clear(this, CommonBit.RIGHT_GROUP);
        Leaving.Play('leave');
        this.HoldInput(Leaving.Length('leave'), () => {
            Leaving.Node.Active = false;
            this.TellOfCat();
        });
    }

    private TellOfCat() {
        C5.Story('CatOnLampRig')
            .SetNotResetBGMOnCompleted(true)
            .OnCompleted(() => {
                this._isTelling = false;
                C5.OpenNear('C5Stage_RescueCat');
            })
            .Show();
    }
}
