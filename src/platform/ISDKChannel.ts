import type { Async } from '../core/async/Async';
import type { AsyncResult } from '../core/async/AsyncResult';

/** The families of platforms, each with services of its own. */
export enum ChannelType {
    Wechat = 0,
    Bytedance = 1,
    WebBrowser = 2,
    Native = 3,
    Steam = 4,
}

/** The stores through which the game is given out, by the ids that `GetRetailId` answers. */
export enum RetailIdDefine {
    AppStore = '1',
    XiaoMi = '7',
    UC = '8',
    BrightWellAndroid = '9',
    YingYongBao = '11',
    HuaWei = '12',
    HuaWei_abroad = '141',
    Oppo = '20',
    Bilibili = '33',
    ViVo = '38',
    TapTap_BrightWell = '101',
    TapTap = '180',
    M4399 = '123',
    HYKB = '173',
    TouchFish = '176',
    Wechat = '177',
    Bytedance = '178',
    TouchFish_BrightWell = '182',
}

export interface SDKLoginRequest {
    readonly force: boolean;
}

/** Who has signed in. */
export interface SDKLoginInfo {
    readonly SessionToken: string;
    readonly UserData: { readonly uid: string };
}

export interface SDKUserInfo {
    readonly NickName?: string;
    readonly AvatarUrl?: string;
}

/** Hears when the player signs in or out by other ways than the game's own. */
export interface SDKUserStateListener {
    onLogin(user: { readonly uid: string }): void;
    onLogout(reason: LogoutReason): void;
}

export enum LogoutReason {
    /** Nobody is signed in now. */
    SignedOut = 0,
    /** The platform is about to sign another account in by itself. */
    SwitchesAccount = 1,
}

/** The store or place that the game came from, and the player's account there. */
export interface ISDKChannel {
    readonly HasInit: boolean;
    readonly HasLogin: boolean;
    /** Answers with one `SDK_INIT_RESULT`, perhaps within the call. */
    Init(): void;
    /** Answers with one `SDK_LOGIN_RESULT`. */
    Login(request: SDKLoginRequest): void;
    registerUserStateListener(listener: SDKUserStateListener): void;
    unregisterUserStateListener(): void;
    /** Some stores want to know who plays; `isNew` when they have never played on this device. */
    ReportRole?(uid: string, isNew: boolean): void;
    /** Shows the agreement; `accepted` is called when the player agrees. */
    showHomePage(accepted: () => void, caller?: unknown): void;
    /** Asks whether ads may be personalised. */
    showOpenBidding(answered: (isPersonalized: boolean) => void, caller?: unknown): void;
    /** Where the system wants the player to be asked whether ads may know them from elsewhere; done when they have answered. */
    AskForTracking?(): Async;
    JumpLeisureSubject(): void;
    GetPayload(): string;
    ExitGame(): void;
    /** Whether the platform asks by itself before the game ends. */
    HasProvideExitUI(): boolean;
    GetUserInfo(): AsyncResult<SDKUserInfo>;
    GetRetailId(): string;
    GetChannelType(): ChannelType;
    OpenPersonlCenter(): void;
    ShowUserAgreement(): void;
    ShowPrivacyPolicy(): void;
    ShowPersonalCheckList(): void;
    ShowThirdPartyCheckList(): void;
}
