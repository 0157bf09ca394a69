import type { SeriesViewModel } from '#models';
import { TipDefine } from '#numbers';
import { Platform } from '../../core/Platform';
import { EParamKeys } from '../../data/remote/RemoteConfigKeys';
import { RemoteConfigMgr } from '../../data/remote/RemoteConfigMgr';
import { AnySDK } from '../../platform/AnySDK';
import { DefineView } from '../../view/DefineView';
import { TIP } from '../../view/Tip';
import { UIBaseCtrl } from '../../view/UIBaseCtrl';
import { UIKeys } from '../../view/UIKeys';

/** Shows the two games before this one and leads to them, as far as the platform lets us: else it only speaks of them. */
class SeriesViewCtrl extends UIBaseCtrl<SeriesViewModel> {
    OnShow() {
        const { QLM1Btn, QLM2Btn, Go1, Go2 } = this.ViewModel;
        this.OnClick('BackBtn', this.Close);
        this.OnClick('QLM1Btn', () => GotoUrl(EParamKeys.QLM1_URL));
        this.OnClick('QLM2Btn', () => GotoUrl(EParamKeys.QLM2_URL));
        Go1.Active = AddressOf(EParamKeys.QLM1_URL) !== undefined;
        Go2.Active = AddressOf(EParamKeys.QLM2_URL) !== undefined;
        if (!Platform.IsiOS) return;
        QLM1Btn.Interactable = AddressOf(EParamKeys.QLM1_URL) !== undefined;
        QLM2Btn.Interactable = AddressOf(EParamKeys.QLM2_URL) !== undefined;
    }
}

function GotoUrl(game: EParamKeys) {
    const address = AddressOf(game);
    if (!address || !AnySDK.Instance.Enable) {
        TIP(Platform.IsBytedance ? TipDefine.TIP_2262 : TipDefine.TIP_2263);
        return;
    }
    AnySDK.Instance.SDKNavigate.NavigateToUrl(address).On(({ Result: isOpened }) => {
        if (!isOpened) TIP(TipDefine.TIP_2263);
    });
}

/** The configuration comes from outside; anything but https is as good as nothing. */
function AddressOf(game: EParamKeys) {
    const address = RemoteConfigMgr.Instance.GetParamValue(game);
    return address && /^https:\/\//i.test(address) ? address : undefined;
}

export const SeriesView = DefineView(UIKeys.SeriesView, SeriesViewCtrl);
