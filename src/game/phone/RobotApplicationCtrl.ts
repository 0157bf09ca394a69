import type { RobotApplicationViewModel } from '#models';
import { Tips } from '#names';
import { EventDefine } from '../../core/events/EventDefine';
import { EventSingle } from '../../core/events/EventSingle';
import { PasswordDefine } from '../../data/PasswordDefine';
import { PhoneDataMgr } from '../../state/PhoneDataMgr';
import { ApplicationCtrl } from '../../view/ApplicationCtrl';
import { TIP } from '../../view/Tip';
import { UIKeys } from '../../view/UIKeys';
import { UIMgr } from '../../view/UIMgr';
import { CloseNear } from '../flow/Navigation';
import { EPasswordValitedState, PasswordUtility } from '../systems/PasswordUtility';
import { GoOnWithoutPhone } from './PendingStory';

/** Wakes the sweeping robot for whoever knows its code, and sends it off. */
export class RobotApplicationCtrl extends ApplicationCtrl<RobotApplicationViewModel> {
    OnShow() {
        this.OnClick('ConnectBtn', this.OnConnect);
        this.OnClick('StartBtn', this.OnStart);
        this.Refresh();
    }

    private Refresh() {
        this.ViewModel.ConnectSwitch.State = PhoneDataMgr.Instance.HasConnectRobot;
    }

    private OnConnect() {
        const { CodeInputField } = this.ViewModel;
        const answer = PasswordUtility.IsValidatePassword(PasswordDefine.C2ROBOT_PASSWORD_ID, CodeInputField.Text);
        if (answer === EPasswordValitedState.Success) PhoneDataMgr.Instance.HasConnectRobot = true;
        else CodeInputField.Refuse();
        this.Refresh();
    }

    /** What lies over the room would hide the robot. */
    private OnStart() {
        CloseNear(UIKeys.CommonPopupView);
        this.Context.UI.Close(UIKeys.PhoneMainView);
        EventSingle.Instance.Dispatch(EventDefine.START_CLEANER);
        GoOnWithoutPhone();
        // It only brings what it finds to somebody who stands there.
        if (!UIMgr.Instance.IsShown(UIKeys.C2AnRoom_W1)) TIP(Tips.RobotSweepsElsewhere);
    }
}
