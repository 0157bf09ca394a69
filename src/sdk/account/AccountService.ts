import { UCenterError } from '../errors/BusinessErrors';
import { errMsg } from '../errors/SDKError';
import { AccountServiceError, AsErrorOf } from '../errors/ServiceErrors';
import { HttpPath } from '../gateway/GatewayRequests';
import { ImplType, ServiceType } from '../Kinds';
import { errstatis } from '../log/Statistics';
import type { AbsLoginService } from '../login/LoginService';
import { LoginStatusManager, type SignedIn } from '../login/LoginStatusManager';
import { askUserCentre, describeDevice, readMerethUser, ucenterChannelLogin } from '../login/UserCentre';
import { TypeID, UserInfo } from '../login/UserInfo';
import type { Settings } from '../ServiceConfig';
import type { ScriptService } from '../ServiceDefiner';
import { serviceManager } from '../ServiceManager';
import { SDKVoid, Tasker } from '../Tasker';
import { encryptRSA, md5 } from '../utils/Crypto';
import { Need, type Reply, Text } from '../utils/Fields';
import { AccountLogin } from './AccountLogin';
import { type AddictionBean, AntiAddictionManager, copyPlayTime } from './AntiAddictionManager';

export enum AccountEventType {
    USER_RUN_OUT_PLAYTIME = 0,
}

export interface AccountEventListener {
    onAccountEvent(type: AccountEventType, data: AddictionBean): void;
}

/** What the user centre knows about somebody, by its own names; every field may be missing. */
const userFields = {
    isBindIDCard: 'is_extra_bonus',
    isAdult: 'is_adult',
    phoneNum: 'phone',
    email: 'email',
    socialBindList: 'social_type_list',
    isSetPassword: 'password_set',
    registryType: 'registry_type',
    age: 'age',
    name: 'name',
} as const;

export type UserInfoData = Readonly<Partial<Record<keyof typeof userFields, unknown>>>;

/** The user centre's word for a token that has grown old. */
const TOKEN_EXPIRED = '342';
const MAIL_TYPE = 1;
const channelId = TypeID.of(ImplType.Brightwell);

/** All that somebody can do with an account besides signing in at an outside platform. */
export class DefaultAccountService implements ScriptService {
    private _listener: AccountEventListener | null = null;

    /** `public_key` is the account platform's, which alone can read mail addresses and names. */
    constructor(private readonly _settings: Settings) {}

    onServiceStart() {
        AntiAddictionManager.Instance.setTimeUpListener((bean) => {
            if (!bean.can_still_play) this._listener?.onAccountEvent(AccountEventType.USER_RUN_OUT_PLAYTIME, bean);
        });
    }

    registerAccountEventListener(listener: AccountEventListener) {
        this._listener = listener;
    }

    /** Goes by whoever was signed in last, perhaps in an earlier run. Its errors are the user centre's own. */
    refreshToken(): Tasker<SignedIn> {
        return Tasker.from2(() => {
            const cached = LoginStatusManager.Instance.getCachedMerethUser();
            if (!cached) throw AccountServiceError.refreshTokenInvalid();
            const { user, kind } = cached;
            const body = () => ({ refresh_token: user.refreshToken, device_id: describeDevice().device_id });
            return askUserCentre(HttpPath.ucenter_fast_login, body).map((data) => {
                const fresh = readMerethUser(data, user.isTourist);
                LoginStatusManager.Instance.updateMerethUser(fresh, kind);
                return { user: fresh, kind };
            });
        });
    }

    /** Signs in again without asking anybody. */
    tokenLogin(): Tasker<UserInfo> {
        return Named(this.EnterAgain());
    }

    /** The names of the platforms by which the account can be entered. */
    getBindingList(): Tasker<string[]> {
        return Named(
            this.AskAsUser(HttpPath.ucenter_get_user_info).map(({ social_type_list: list }) =>
                Array.isArray(list) ? list.map((id) => ImplType[TypeID.parse(String(id))]) : [],
            ),
        );
    }

    queryUserInfo(): Tasker<UserInfoData> {
        return Named(
            this.AskAsUser(HttpPath.ucenter_get_user_info).map((data) =>
                Object.fromEntries(Object.entries(userFields).map(([field, theirs]) => [field, data[theirs]])),
            ),
        );
    }

    /** Lets somebody enter the account by an outside platform, too. */
    bind(kind: ImplType): Tasker<SDKVoid> {
        return Named(
            Tasker.from2(() => {
                MustBeSignedIn();
                if (!serviceManager.getServiceInstances(ServiceType.LoginService).includes(kind)) {
                    throw AccountServiceError.socialPlatformNotFound(ImplType[kind]);
                }
                return (serviceManager.getService(ServiceType.LoginService, kind) as AbsLoginService).loginThirdPart();
            })
                .flatMap(({ token, uid, attach }) =>
                    this.AskAsUser(HttpPath.ucenter_social_bind, () => ({
                        social_token: token,
                        social_uid: uid,
                        device_id: describeDevice().device_id,
                        attach,
                        login_type_id: TypeID.of(kind),
                    })),
                )
                .map(() => SDKVoid.INSTANCE),
        );
    }

    emailBindWithoutCaptcha(email: string, password: string): Tasker<UserInfo> {
        return Named(
            this.BindMail(HttpPath.ucenter_bind_mail_info_without_captcha, email, password).flatMap(({ uid, token }) =>
                ucenterChannelLogin(new UserInfo({ uid, token }), ImplType.Email, channelId),
            ),
        );
    }

    emailBind(email: string, password: string, captcha: string): Tasker<UserInfo> {
        return Named(
            this.BindMail(HttpPath.ucenter_bind_mail_info, email, password, captcha).map((bound) => {
                const cached = LoginStatusManager.Instance.getCachedMerethUser();
                if (!cached) throw new Error('nobody is signed in whose address it could be');
                const user = Object.assign(cached.user, bound);
                LoginStatusManager.Instance.updateMerethUser(user, cached.kind);
                const { uid, token, attach } = user;
                return new UserInfo({ uid, token, attach, isTourist: false });
            }),
        );
    }

    emailRegister(email: string, password: string, captcha: string): Tasker<UserInfo> {
        return this.EnterByMail(HttpPath.ucenter_register_email, () => {
            const { device_id, device_type, device_os } = describeDevice();
            return { email: this.Encrypt(email), password: md5(password), captcha, device_id, device_type, device_os };
        });
    }

    emailLogin(email: string, password: string): Tasker<UserInfo> {
        return this.EnterByMail(HttpPath.ucenter_login_by_email, () => ({
            mail: this.Encrypt(email),
            password: md5(password),
            device_id: describeDevice().device_id,
        }));
    }

    getCaptchaFromEmail(email: string, captcha_type: number, captcha_email_lang: string): Tasker<SDKVoid> {
        const body = () => ({ source: this.Encrypt(email), captcha_type, captcha_email_lang });
        return Named(askUserCentre(HttpPath.ucenter_generate_email_captcha, body).map(() => SDKVoid.INSTANCE));
    }

    resetPasswordByEmail(email: string, captcha: string, password: string): Tasker<SDKVoid> {
        const body = () => ({
            mereth_token: '',
            email: this.Encrypt(email),
            captcha,
            mail_type: MAIL_TYPE,
            password: md5(password),
        });
        return Named(askUserCentre(HttpPath.ucenter_reset_password_by_email, body).map(() => SDKVoid.INSTANCE));
    }

    checkEmailRegistered(email: string): Tasker<boolean> {
        const body = () => ({ email: this.Encrypt(email), mail_type: MAIL_TYPE });
        return Named(askUserCentre(HttpPath.ucenter_check_email_binded, body).map(({ registered }) => !!registered));
    }

    refreshUserToken(): Tasker<UserInfo> {
        return Named(
            Tasker.from2(() => {
                const { user, kind } = MustBeSignedIn();
                const body = () => ({ refresh_token: user.refreshToken });
                return askUserCentre(HttpPath.ucenter_refresh_user_token, body).map((data) => {
                    user.token = Need(data, 'user_token');
                    LoginStatusManager.Instance.updateMerethUser(user, kind);
                    const { uid, token, attach } = user;
                    return new UserInfo({ uid, token, attach, isTourist: false });
                });
            }),
        );
    }

    /** Tells the user centre who somebody is by law; the answer says how long they may play. */
    realNameAuthentication(name: string, idCard: string): Tasker<UserInfo> {
        const body = () => ({
            mereth_token: LoginStatusManager.Instance.getMerethToken(),
            device_id: describeDevice().device_id,
            name: this.Encrypt(name),
            id_card: this.Encrypt(idCard),
        });
        return Named(
            Tasker.from2(() => {
                MustBeSignedIn();
                return askUserCentre(HttpPath.ucenter_verification, body);
            })
                .flatMap(() => AntiAddictionManager.Instance.dealBwTimeLimit(LoginStatusManager.Instance.getGameUid()))
                .flatMap((bean) => this.EnterAgain().map((user) => copyPlayTime(bean, user))),
        );
    }

    accountLogin(name: string, password: string): Tasker<UserInfo> {
        return Named(Tasker.from2(() => new AccountLogin(name, password).login()));
    }

    accountRegister(name: string, password: string): Tasker<UserInfo> {
        return Named(Tasker.from2(() => new AccountLogin(name, password).register()));
    }

    private EnterAgain(): Tasker<UserInfo> {
        return this.refreshToken().flatMap(({ user, kind }) => ucenterChannelLogin(user, kind, channelId));
    }

    /** The user stays the same, but has new tokens. */
    private BindMail(path: HttpPath, email: string, password: string, captcha?: string) {
        const body = () => ({
            mereth_token: LoginStatusManager.Instance.getMerethToken(),
            email: this.Encrypt(email),
            password: md5(password),
            captcha,
            mail_type: MAIL_TYPE,
        });
        return askUserCentre(path, body).map((data) => ({
            uid: LoginStatusManager.Instance.getGameUid(),
            token: Need(data, 'mereth_token'),
            refreshToken: Text(data.refresh_token),
        }));
    }

    private EnterByMail(path: HttpPath, body: () => object): Tasker<UserInfo> {
        return Named(
            askUserCentre(path, body).flatMap((data) => {
                const user = readMerethUser(data);
                LoginStatusManager.Instance.updateMerethUser(user, ImplType.Email);
                return ucenterChannelLogin(user, ImplType.Email, channelId);
            }),
        );
    }

    /** Asks with the user's token, and once more with a fresh one if that has grown old. */
    private AskAsUser(path: HttpPath, body: () => object = () => ({})): Tasker<Reply> {
        return askUserCentre(path, () => {
            MustBeSignedIn();
            return { mereth_token: LoginStatusManager.Instance.getMerethToken(), ...body() };
        }).whenErrorRetry((edition, error) => (after, end) => {
            const expired = error instanceof UCenterError && error.code === TOKEN_EXPIRED;
            if (expired && edition === 0) after(this.refreshToken());
            else end();
        });
    }

    private Encrypt(text: string) {
        try {
            return encryptRSA(String(this._settings.public_key ?? ''), text);
        } catch (error) {
            throw AccountServiceError.illegalArguments(errMsg(error), error);
        }
    }
}

function MustBeSignedIn(): SignedIn {
    const signedIn = LoginStatusManager.Instance.getMerethUser();
    if (!signedIn) throw AccountServiceError.userNotLogin();
    return signedIn;
}

/** Gives errors their names in this area, and reports them. */
function Named<T>(task: Tasker<T>): Tasker<T> {
    return task.whenError((error) => errstatis.dump(AsErrorOf(AccountServiceError, error)));
}
