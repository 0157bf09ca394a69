import { host } from '../../engine/Engine';
import { AntiAddictionManager, copyPlayTime } from '../account/AntiAddictionManager';
import { socialCancelled, socialFailed } from '../errors/BusinessErrors';
import { errMsg } from '../errors/SDKError';
import { AsErrorOf, LoginServiceError } from '../errors/ServiceErrors';
import { HttpPath } from '../gateway/GatewayRequests';
import { ImplType } from '../Kinds';
import { errstatis, loginstatis, Step } from '../log/Statistics';
import type { Settings } from '../ServiceConfig';
import { services } from '../Services';
import { type Awaitable, createAction, Tasker } from '../Tasker';
import { LoginStatusManager } from './LoginStatusManager';
import { askUserCentre, describeDevice, readMerethUser, ucenterChannelLogin } from './UserCentre';
import { type createUserStateListener, TypeID, type UCenterUserInfo, type UserInfo } from './UserInfo';

export interface iLoginService {
    login(): Awaitable<UserInfo>;
    /** Gives the action that ends it. */
    registerUserStateListener(listener: ReturnType<typeof createUserStateListener>): { call(): void };
}

/** Time enough to look for a password; then nobody answers any more. */
const LOGIN_TIME = 5 * 60_000;

/**
 * Signs somebody in. An outside platform says who they are; the user centre makes of that a user of the maker's account
 * platform, and of that one a user of this game.
 */
export abstract class AbsLoginService implements iLoginService {
    abstract readonly kind: ImplType;

    constructor(protected readonly settings: Settings) {}

    /** Who they are to the outside platform. */
    abstract loginThirdPart(): Tasker<UserInfo>;

    login(): Tasker<UserInfo> {
        return this.signIn().whenError((error) => errstatis.dump(AsErrorOf(LoginServiceError, error)));
    }

    logout() {
        LoginStatusManager.Instance.clear();
        AntiAddictionManager.Instance.stopWatching();
    }

    /** Scripts have nobody who comes or goes unasked. */
    registerUserStateListener() {
        return createAction(() => {});
    }

    protected onLoginSuccess(_user: UserInfo) {}

    protected signIn(): Tasker<UserInfo> {
        const { kind } = this;
        return Tasker.from2(() => {
            loginstatis.statis(kind, Step.START_, 'login start!');
            loginstatis.statis(kind, Step.SOCIAL_LOGIN_START, 'social login start!');
            return InTime(this.loginThirdPart());
        })
            .whenError(this.Failed(Step.SOCIAL_LOGIN_FAILED, 'social'))
            .flatMap((user) => this.dispatch(user))
            .flatMap((user) => {
                loginstatis.statis(kind, Step.END_, 'login success!');
                this.onLoginSuccess(user);
                return CheckPlayTime(user);
            });
    }

    /** By way of the account platform into the game. */
    private dispatch(user: UserInfo): Tasker<UCenterUserInfo> {
        return Tasker.from2(() => {
            loginstatis.statis(this.kind, Step.UCENTER_SOCIAL_LOGIN_START, 'ucenter social login start!');
            return this.socialLogin(user);
        })
            .whenError(this.Failed(Step.UCENTER_SOCIAL_LOGIN_FAILED, 'ucenter social'))
            .flatMap((merethUser) => {
                LoginStatusManager.Instance.updateMerethUser(merethUser, this.kind);
                return this.channelLogin(merethUser);
            });
    }

    protected socialLogin({ token, uid, attach, isTourist }: UserInfo): Tasker<UCenterUserInfo> {
        const { device_id, device_os, device_type } = describeDevice();
        const body = () => ({
            social_token: token,
            social_uid: uid,
            attach,
            device_id,
            login_type_id: TypeID.of(this.kind),
            device_os,
            device_type,
        });
        return askUserCentre(HttpPath.ucenter_social_login, body).map((data) => readMerethUser(data, isTourist));
    }

    protected channelLogin(user: UserInfo): Tasker<UCenterUserInfo> {
        return Tasker.from2(() => {
            loginstatis.statis(this.kind, Step.UCENTER_THIRD_LOGIN_START, 'ucenter third login start!');
            return ucenterChannelLogin(user, this.kind, TypeID.of(ImplType.Brightwell));
        }).whenError(this.Failed(Step.UCENTER_THIRD_LOGIN_FAILED, 'ucenter third'));
    }

    private Failed(step: Step, what: string) {
        return (error: unknown) => {
            loginstatis.statis(this.kind, step, `${what} login failed, cause: ${errMsg(error)}`);
            return error;
        };
    }
}

/** Somebody may have closed the page on which they should have signed in. */
function InTime<T>(login: Tasker<T>): Tasker<T> {
    return Tasker.empty().hookMap<T>((_, resolve, reject) => {
        const late = host.clock.After(LOGIN_TIME, () => reject(socialFailed('no answer')));
        const answered =
            <V>(pass: (value: V) => void) =>
            (value: V) => {
                late.Cancel();
                pass(value);
            };
        login.await({
            onSuccess: answered(resolve),
            onError: answered(reject),
            onCancel: () => answered(reject)(socialCancelled('cancelled')),
        });
    });
}

/** In mainland China the server says how long somebody may play. */
function CheckPlayTime(user: UserInfo): Tasker<UserInfo> {
    if (!services.device.isChineseMainland()) return Tasker.just(user);
    return AntiAddictionManager.Instance.dealBwTimeLimit(user.uid ?? '').map((bean) => copyPlayTime(bean, user));
}
