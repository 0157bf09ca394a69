import { HttpPath } from '../gateway/GatewayRequests';
import { ImplType } from '../Kinds';
import { AbsLoginService } from '../login/LoginService';
import { LoginStatusManager } from '../login/LoginStatusManager';
import { askUserCentre, describeDevice, readMerethUser } from '../login/UserCentre';
import { UserInfo } from '../login/UserInfo';
import { services } from '../Services';
import { Tasker } from '../Tasker';
import { md5 } from '../utils/Crypto';

/** A name and a password at the maker's account platform, kept for one login only. */
export class AccountLogin extends AbsLoginService {
    readonly kind = ImplType.Account;

    constructor(
        private readonly _name: string,
        private readonly _password: string,
    ) {
        super({});
    }

    loginThirdPart() {
        return Tasker.just(new UserInfo({ uid: this._name, isTourist: false }));
    }

    /** The errors are for the account service to name. */
    override login() {
        return this.signIn();
    }

    register(): Tasker<UserInfo> {
        const { device_id, device_type, device_os } = describeDevice();
        const body = () => ({ ...this.Credentials(), device_id, device_type, device_os });
        return askUserCentre(HttpPath.ucenter_account_register, body)
            .flatMap((data) => {
                const user = readMerethUser(data, false);
                LoginStatusManager.Instance.updateMerethUser(user, this.kind);
                return this.channelLogin(user);
            })
            .map((user) => Object.assign(user, { isPlayable: !services.device.isChineseMainland() }));
    }

    protected override socialLogin({ isTourist }: UserInfo) {
        const body = () => ({ ...this.Credentials(), device_id: describeDevice().device_id });
        return askUserCentre(HttpPath.ucenter_account_login, body).map((data) => readMerethUser(data, isTourist));
    }

    private Credentials() {
        return { account: this._name, password: md5(this._password) };
    }
}
