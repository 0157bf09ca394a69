import { BaseBusiness } from '../../core/BaseBusiness';
import { EventDefine } from '../../core/EventDefine';
import { EventSingle } from '../../core/EventSingle';
import { KeyValue } from '../../core/KeyValue';
import { Log } from '../../core/Log';
import { PhoneDataMgr, PhoneState } from '../../state/PhoneDataMgr';

/** Lets the phone into the Wi-Fi when the player has typed its password. A wrong one is answered by nothing. */
export class PhoneBusiness extends BaseBusiness {
    override OnEnable() {
        this.Listen(EventDefine.PHONE_CONNECT_WIFI, this.OnConnectWIFI);
    }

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
