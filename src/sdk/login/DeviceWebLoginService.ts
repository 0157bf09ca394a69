import { HttpPath } from '../gateway/GatewayRequests';
import { ImplType } from '../Kinds';
import { Tasker } from '../Tasker';
import { AbsLoginService } from './LoginService';
import { askUserCentre, describeDevice, readMerethUser } from './UserCentre';
import { UserInfo } from './UserInfo';

/** A tourist: the device is all that we know of them. */
export class DeviceWebLoginService extends AbsLoginService {
    readonly kind = ImplType.Device;

    loginThirdPart() {
        return Tasker.just2(() => new UserInfo({ uid: describeDevice().device_id, isTourist: true }));
    }

    protected override socialLogin({ uid }: UserInfo) {
        const body = () => ({ ...describeDevice(), device_id: uid });
        return askUserCentre(HttpPath.ucenter_device_login, body).map((data) => readMerethUser(data, true));
    }
}
