import { Guard } from '../../engine/Clock';
import { socialFailed } from '../errors/BusinessErrors';
import { IsRecord } from '../errors/SDKError';
import { ImplType } from '../Kinds';
import { reportClientEvent } from '../monitor/reportClientEvent';
import { Tasker } from '../Tasker';
import { toJson } from '../utils/Json';
import { outside } from '../Vendors';
import { AbsLoginService } from './LoginService';
import { LoginStatusManager } from './LoginStatusManager';
import { UserInfo } from './UserInfo';

export class WeChatLoginService extends AbsLoginService {
    readonly kind = ImplType.WeChat;

    loginThirdPart(): Tasker<UserInfo> {
        return Tasker.empty().hookMap<UserInfo>((_, resolve, reject) =>
            Platform(outside.wx).login({
                success: ({ code }) =>
                    resolve(new UserInfo({ uid: '', token: code, attach: '{"sub_login_id": "2"}', isTourist: false })),
                fail: ({ code }) => reject(socialFailed(String(code))),
            }),
        );
    }

    /** Tells the statistics who it is to WeChat, as far as the user centre knows. */
    protected override onLoginSuccess() {
        Guard('login report', () => {
            const { attach } = LoginStatusManager.Instance.getMerethUser()?.user ?? {};
            const known: unknown = JSON.parse(attach || 'null');
            if (!IsRecord(known)) return;
            reportClientEvent('micro_login', { open_id: known.openid, union_id: known.third_uid });
        });
    }
}

export class TiktokWebLoginService extends AbsLoginService {
    readonly kind = ImplType.Tiktok;

    loginThirdPart(): Tasker<UserInfo> {
        return Tasker.empty().hookMap<UserInfo>((_, resolve, reject) =>
            Platform(outside.tt).login({
                force: true,
                success: ({ code, anonymousCode }) => {
                    const attach = toJson({ is_anonymous_code: !code });
                    resolve(new UserInfo({ uid: '', token: code || anonymousCode, attach, isTourist: false }));
                },
                fail: ({ code }) => reject(socialFailed(String(code))),
            }),
        );
    }
}

function Platform<T>(api: T | undefined): T {
    if (api) return api;
    throw socialFailed('not on this platform');
}
