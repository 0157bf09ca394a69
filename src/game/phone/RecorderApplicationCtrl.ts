import type { RecorderApplicationViewModel } from '#models';
import { Tips } from '#names';
import { TipDefine } from '#numbers';
import { EventDefine } from '../../core/events/EventDefine';
import { EventSingle } from '../../core/events/EventSingle';
import { C4DataMgr } from '../../state/C4DataMgr';
import { EC4ProgressDefine } from '../../state/C4Progress';
import { ApplicationCtrl } from '../../view/ApplicationCtrl';
import { TIP } from '../../view/Tip';
import { UIKeys } from '../../view/UIKeys';

const { LINGROOM_RECORDING, LINGROOM_HAS_RECORDED } = EC4ProgressDefine;
const FadeTime = 0.3;
const ShowTime = 0.4;

/** The recorder: waits for the one thing that is worth a recording, and says once that it has it. */
export class RecorderApplicationCtrl extends ApplicationCtrl<RecorderApplicationViewModel> {
    OnShow() {
        this.OnClick('StartBtn', this.OnStart);
        const { Progress } = C4DataMgr.Instance;
        const isNew = Progress.Has(LINGROOM_HAS_RECORDED) && Progress.Has(LINGROOM_RECORDING);
        this.ViewModel.SuccessOpacity.Active = isNew;
        if (!isNew) return;
        Progress.Deleted(LINGROOM_RECORDING);
        this.ShowSaved();
        // The notice may be gone before the phone is up; this stays until it is read.
        TIP(Tips.CatIsRecorded);
    }

    private OnStart() {
        const { Progress } = C4DataMgr.Instance;
        if (Progress.Has(LINGROOM_RECORDING)) {
            this.Context.UI.Close(UIKeys.PhoneMainView);
            EventSingle.Instance.Dispatch(EventDefine.C4_START_RECORDING);
        } else {
            TIP(Progress.Has(LINGROOM_HAS_RECORDED) ? TipDefine.TIP_2147 : TipDefine.TIP_2146);
        }
    }

    private ShowSaved() {
        const notice = this.ViewModel.SuccessOpacity;
        notice.Opacity = 0;
        this.Tween(notice)
            .To(FadeTime, { Opacity: 255 })
            .Delay(ShowTime)
            .To(FadeTime, { Opacity: 0 })
            .Call(() => {
                notice.Active = false;
            })
            .Start();
    }
}
