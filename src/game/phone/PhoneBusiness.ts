import { BaseBusiness } from '../../core/BaseBusiness';
import { EventDefine } from '../../core/events/EventDefine';
import { EventSingle } from '../../core/events/EventSingle';
import { FrameworkEventDefine } from '../../core/events/FrameworkEventDefine';
import { FrameworkEventSingle } from '../../core/events/FrameworkEventSingle';
import { KeyValue } from '../../core/KeyValue';
import { Log } from '../../core/Log';
import { PhoneDataMgr, PhoneState } from '../../state/PhoneDataMgr';
import { UIKeys } from '../../view/UIKeys';

/** Keeps one phone for the whole run, and lets it into the Wi-Fi when the player has typed the password. */
export class PhoneBusiness extends BaseBusiness {
    override OnEnable() {
        UIKeys.PhoneMainView.Home = this.Context.UI;
        this.Listen(EventDefine.PHONE_CONNECT_WIFI, this.OnConnectWIFI);
        FrameworkEventSingle.Instance.On(FrameworkEventDefine.SCENE_ADD_BEGIN, this, this.PutAway);
    }

    override OnDisable() {
        UIKeys.PhoneMainView.Home = undefined;
        FrameworkEventSingle.Instance.Off(FrameworkEventDefine.SCENE_ADD_BEGIN, this, this.PutAway);
    }

    /** Who goes to another scene does not go there with the phone in hand. */
    private PutAway() {
        this.Context.UI.Close(UIKeys.PhoneMainView);
        this.Context.UI.Close(UIKeys.PhoneNotepadView);
    }

    /** A wrong password is answered by nothing. */
    private OnConnectWIFI(password: string) {
        const phone = PhoneDataMgr.Instance;
        if (phone.IsWifiConnected) {
            Log.Warning('WIFI 已经处于连接状态，无需再次连接');
        } else if (password === KeyValue.WifiPassword) {
            phone.State = PhoneState.Connected;
            phone.NewMessage = true;
            EventSingle.Instance.Dispatch(EventDefine.PHONE_CONNECT_WIFI_SUCCEED);
        }
    }
}
