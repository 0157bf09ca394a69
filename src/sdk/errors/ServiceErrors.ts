/*
 * Builds the errors that the SDK's services fail with, and sorts whatever went wrong on the way to
 * an account into one of them. `Because` and `AdBecause` tie a code and a message to a class once
 * and give back a function that takes the cause, so a static such as
 * `LoginServiceError.gatewayError` is called to get an error. The codes are read while the classes
 * are being defined, so the constants must stand above them. `AsErrorOf` picks among those
 * functions by the class of the error it gets, and an error that it wraps stays reachable as
 * `cause`.
 */
import { NetworkError, SocialError, UCenterError } from './BusinessErrors';
import { SDKCodes } from './SDKCodes';
import { SDKError } from './SDKError';

const { login, account, ad, network, init } = SDKCodes.main.business;
const unknown = 'SDK发生了未知异常';
const socialFailed = '获取第三方授权信息时，第三方接口返回了失败的结果';
const socialCancelled = '获取第三方授权信息时，用户取消了授权操作';
const gatewayFailed = 'SDK向网关发起请求时，网络出现了异常';

/**
 * A class fits as long as its constructor takes code, message and cause in this order, as the one
 * inherited from `SDKError` does.
 */
type Family<T> = new (code: number, message: string, cause?: unknown) => T;

/** Makes errors of one family, code and message, each with its own cause. */
function Because<T>(family: Family<T>, code: number, message: string) {
    // Each call makes a new error, because the stack and the trace id are set on construction: one
    // shared instance would give different failures the same id.
    return (cause?: unknown) => new family(code, message, cause);
}

export class LoginServiceError extends SDKError {
    /**
     * Given a business error with code '7' and nothing beneath it, the result has
     * `login.social_error` as its code and '7' as its `subCode`.
     */
    static readonly socialError = Because(LoginServiceError, login.social_error, socialFailed);
    static readonly socialCancel = Because(LoginServiceError, login.social_canceled, socialCancelled);
    static readonly userCenterError = Because(
        LoginServiceError,
        login.ucenter_error,
        'SDK向用户中心请求登录时，用户中心返回了失败的结果',
    );
    static readonly gatewayError = Because(LoginServiceError, login.gateway_error, gatewayFailed);
    static readonly unknownError = Because(LoginServiceError, login.unknown_error, unknown);
}

export class AccountServiceError extends SDKError {
    static readonly userNotLogin = Because(AccountServiceError, account.user_not_login, '用户尚未登录!');
    static readonly userCenterError = Because(
        AccountServiceError,
        account.ucenter_error,
        '向用户中心请求用户信息或者请求登录时，用户中心返回了失败的结果',
    );
    static readonly refreshTokenInvalid = Because(
        AccountServiceError,
        account.refresh_token_empty,
        '调用快速登录接口时，本地缓存的授权信息出现异常',
    );
    static readonly gatewayError = Because(AccountServiceError, account.gateway_error, gatewayFailed);
    static readonly socialError = Because(AccountServiceError, account.social_error, socialFailed);
    static readonly socialCancel = Because(AccountServiceError, account.social_canceled, socialCancelled);
    static readonly unknownError = Because(AccountServiceError, account.unknown_error, unknown);

    /**
     * Makes the error at once, unlike the fields above, since the message depends on the name.
     * With no cause, `subCode` and `subMessage` are empty.
     */
    static socialPlatformNotFound(name: string) {
        const message = `调用与第三方平台操作相关的接口时，传入的第三方平台信息 ${name} 不存在!`;
        return new AccountServiceError(account.platform_not_found, message);
    }

    static illegalArguments(message: string, cause?: unknown) {
        return new AccountServiceError(account.illegal_arguments_error, message, cause);
    }
}

export class AdServiceError extends SDKError {
    static readonly paramError = Because(AdServiceError, ad.ad_param_error, '客户端调用接口时，传参存在问题');
    static readonly notReadyError = Because(AdServiceError, ad.ad_not_ready, '调用广告展示接口时，广告还未准备完成');
    static readonly playFailedError = Because(AdServiceError, ad.ad_playback_failed, '广告播放失败了');
    static readonly cancelWatchError = Because(AdServiceError, ad.ad_user_cancel_watch, '用户取消观看广告');
}

/** What a mini-game platform tells of an ad that failed. */
export interface AdFailure {
    readonly e?: unknown;
    readonly traceId?: string;
    readonly subCode?: string;
    readonly subMessage?: string;
}

/**
 * The default `{}` allows a call without arguments. A missing or empty `traceId` is replaced by a
 * new one, and a missing `subCode` or `subMessage` is taken from `e`. The class below may be named
 * here because the inner function runs only after it is defined.
 */
function AdBecause(code: number, message: string) {
    return ({ e, traceId, subCode, subMessage }: AdFailure = {}) =>
        new AdMiniGameServiceError(code, message, e, traceId, subCode, subMessage);
}

export class AdMiniGameServiceError extends SDKError {
    static readonly adParamError = AdBecause(ad.ad_param_error, '客户端调用接口时，传参存在问题');
    static readonly adPlaybackFailed = AdBecause(ad.ad_playback_failed, '广告播放失败了');
    static readonly adLoadFailed = AdBecause(ad.ad_load_failed, '广告加载失败了');
    static readonly adUnknownError = AdBecause(ad.ad_unknown_error, 'SDK处理广告时发生了未知异常');
}

/**
 * Also decides which codes `netServiceError` lets through: a new network code needs an entry here,
 * or it is reported as the unknown error.
 */
const networkMessages: Readonly<Record<number, string>> = {
    [network.gateway_param_error]: '客户端调用接口时，传参存在问题',
    [network.gateway_connect_failed]: 'SDK连接网关失败了',
    [network.gateway_request_failed]: '网关请求失败了。可能是由于用户网络波动或者当前使用线路异常等原因造成的',
    [network.gateway_respond_error]: 'SDK请求网关时，网关返回了错误信息',
};

export class GatewayServiceError extends SDKError {
    /** A code that the gateway does not know becomes the unknown error. */
    static netServiceError(code: number, cause?: unknown) {
        const message = networkMessages[code];
        return message
            ? new GatewayServiceError(code, message, cause)
            : new GatewayServiceError(SDKCodes.main.common.unknown_error, unknown, cause);
    }
}

export class SDKInitError extends SDKError {
    static readonly prepareEnvironmentFailed = Because(SDKInitError, init.prepare_env_failed, '准备平台环境出现异常');
    static readonly gatewayError = Because(SDKInitError, init.gateway_error, '无法连接网络');
    static readonly sdkNotReady = Because(SDKInitError, init.sdk_not_ready, '未初始化sdk');
    static readonly unknownError = Because(SDKInitError, init.unknown_error, unknown);
}

/** Whatever stopped somebody on the way to an account, by the name that it has in one area. */
export function AsErrorOf(area: typeof LoginServiceError | typeof AccountServiceError, error: unknown): SDKError {
    // An error of the right area passes unchanged, so a second pass neither wraps it again nor
    // gives it another trace id.
    if (error instanceof area) return error;
    if (error instanceof SocialError) {
        // Error codes are kept as text, so the constant is turned into text too; a strict
        // comparison with a number would make every cancellation look like a failure.
        const isCancelled = error.code === String(SDKCodes.sub.login.social_cancel);
        return isCancelled ? area.socialCancel(error) : area.socialError(error);
    }
    if (error instanceof UCenterError) return area.userCenterError(error);
    // What fits none of these, such as a plain `Error`, ends as the area's unknown error.
    const isUnreached = error instanceof GatewayServiceError || error instanceof NetworkError;
    return isUnreached ? area.gatewayError(error) : area.unknownError(error);
}
