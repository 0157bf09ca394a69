import type { NetSettingApplicationViewModel } from '#models';
import { EventDefine } from '../../core/events/EventDefine';
import { EventSingle } from '../../core/events/EventSingle';
import { PhoneDataMgr } from '../../state/PhoneDataMgr';
import { ApplicationCtrl } from '../../view/ApplicationCtrl';

/** Asks for the Wi-Fi's password; `PhoneBusiness` knows it. */
export class NetSettingApplicationCtrl extends ApplicationCtrl<NetSettingApplicationViewModel> {
    OnShow() {
        this.OnClick('CloseBtn', this.Close);
        this.OnClick('ConfirmBtn', this.OnConfirm);
    }

    private OnConfirm() {
        const { PasswordInputField } = this.ViewModel;
        EventSingle.Instance.Dispatch(EventDefine.PHONE_CONNECT_WIFI, PasswordInputField.Text);
        if (PhoneDataMgr.Instance.IsWifiConnected) this.Close();
        else PasswordInputField.Refuse();
    }
}
