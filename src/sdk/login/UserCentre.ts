import { UCenterError } from '../errors/BusinessErrors';
import { IsRecord } from '../errors/SDKError';
import { ask } from '../gateway/ask';
import { HttpCode, HttpPath, ServicePath } from '../gateway/GatewayRequests';
import type { ImplType } from '../Kinds';
import { services } from '../Services';
import type { Tasker } from '../Tasker';
import { Need, type Reply, Text } from '../utils/Fields';
import { LoginStatusManager } from './LoginStatusManager';
import { UCenterUserInfo, type UserInfo } from './UserInfo';

/** Asks the user centre; gives the data of its reply. */
export function askUserCentre(path: HttpPath, body: () => object): Tasker<Reply> {
    return ask(ServicePath.ucenter_v4, path, body).map(({ code, info, data }) => {
        if (code !== HttpCode.OK) throw new UCenterError(String(code), String(info ?? ''));
        return IsRecord(data) ? data : {};
    });
}

/** The facts about the device that come with a login. */
export function describeDevice() {
    const { device } = services;
    return { device_id: device.getBwDeviceId(), device_os: device.getDeviceOs(), device_type: device.getDeviceType() };
}

/** A user of the account platform, as a reply tells of one. */
export function readMerethUser(data: Reply, isTourist?: boolean) {
    return new UCenterUserInfo({
        uid: Need(data, 'uid'),
        token: Need(data, 'mereth_token'),
        refreshToken: Text(data.refresh_token),
        attach: Text(data.attach),
        isTourist,
    });
}

/** Turns a user of the account platform into one of the game, who is signed in from then on. */
export function ucenterChannelLogin(user: UserInfo, kind: ImplType, typeId: string): Tasker<UCenterUserInfo> {
    const body = () => ({
        third_token: user.token,
        third_uid: user.uid,
        attach: user.attach,
        login_type_id: typeId,
        login_channel_id: '',
        ...describeDevice(),
    });
    return askUserCentre(HttpPath.ucenter_third_login, body).map((data) => {
        const gameUser = new UCenterUserInfo({
            uid: Need(data, 'uid'),
            token: Need(data, 'user_token'),
            refreshToken: Text(data.refresh_token),
            newUserTag: data.new_user_tag,
            attach: Text(data.attach),
            isTourist: user.isTourist,
        });
        LoginStatusManager.Instance.updateGameUser(gameUser, kind);
        return gameUser;
    });
}
