import { build, loadScript } from '../Build';
import { NetworkError, socialCancelled, socialFailed, UCenterError } from '../errors/BusinessErrors';
import { SDKCodes } from '../errors/SDKCodes';
import { errMsg, IsRecord } from '../errors/SDKError';
import { GatewayServiceError } from '../errors/ServiceErrors';
import { ask } from '../gateway/ask';
import { HttpCode, HttpPath, ServicePath } from '../gateway/GatewayRequests';
import { ImplType } from '../Kinds';
import { logger } from '../log/Logger';
import { Tasker } from '../Tasker';
import { decodeBase64Url } from '../utils/Crypto';
import { Need } from '../utils/Fields';
import { type Google, outside } from '../Vendors';
import { askShell } from './askShell';
import { AbsLoginService } from './LoginService';
import { UserInfo } from './UserInfo';

const SCOPE = ['email', 'profile'].map((what) => `https://www.googleapis.com/auth/userinfo.${what}`).join(' ');
const { network_failed } = SDKCodes.sub.network;

/** Google gives an ID token, or a code that the maker's servers exchange for one. */
export class GoogleWebLoginService extends AbsLoginService {
    readonly kind = ImplType.Google;

    loginThirdPart(): Tasker<UserInfo> {
        const credential = build?.askShell
            ? askShell('chn_znq_login_google', this.ClientId, this.RedirectUrl).flatMap(({ code, redirectUrl }) =>
                  code2token(code, redirectUrl),
              )
            : loadScript('bright-well-sdk-google-client-script', this.settings.script_url)
                  .whenError((error) => socialFailed('login google failed, cause: load script error!', error))
                  .flatMap(() => this.AskPage());
        return credential.map((token) => new UserInfo({ uid: Subject(token), token }));
    }

    private get ClientId() {
        return String(this.settings.client_id ?? '');
    }

    private get RedirectUrl() {
        return String(this.settings.redirect_url ?? '');
    }

    private AskPage(): Tasker<string> {
        const { google } = outside;
        if (!google) throw socialFailed('login google failed, cause: load script error!');
        return this.OneTap(google).flatMap((credential) =>
            credential
                ? Tasker.just(credential)
                : this.AuthCode(google).flatMap((code) => code2token(code, this.RedirectUrl)),
        );
    }

    /** A small question in the page's corner; gives nothing where Google doesn't show it. */
    private OneTap({ accounts: { id } }: Google): Tasker<string | null> {
        return Tasker.empty().hookMap<string | null>((_, resolve, reject) => {
            id.initialize({
                client_id: this.ClientId,
                auto_select: true,
                callback: ({ credential }) => resolve(credential),
            });
            id.prompt((news) => {
                if (news.isNotDisplayed()) {
                    logger.d(`login google isNotDisplayed, cause: ${news.getNotDisplayedReason()}`);
                    resolve(null);
                } else if (news.isSkippedMoment()) {
                    reject(socialCancelled(`login google isSkippedMoment, cause: ${news.getSkippedReason()}`));
                } else if (news.isDismissedMoment()) {
                    reject(socialFailed(`login google isDismissedMoment, cause: ${news.getDismissedReason()}`));
                }
            });
        });
    }

    /** A window of Google's own. */
    private AuthCode({ accounts: { oauth2 } }: Google): Tasker<string> {
        return Tasker.empty().hookMap<string>((_, resolve, reject) =>
            oauth2
                .initCodeClient({
                    client_id: this.ClientId,
                    scope: SCOPE,
                    redirect_uri: this.RedirectUrl,
                    callback: ({ code }) =>
                        code
                            ? resolve(code)
                            : reject(socialFailed('google get id_token, token response null or code not exist!')),
                    error_callback: ({ type }) =>
                        reject(socialFailed(`google google get id_token error callback, cause: ${type}`)),
                })
                .requestCode(),
        );
    }
}

function code2token(code: string, redirect_uri: string): Tasker<string> {
    return ask(ServicePath.paycenter, HttpPath.pcenter_google_token, () => ({ code, redirect_uri }))
        .map((reply) => {
            if (!('code' in reply)) throw new NetworkError(network_failed, 'google get id_token ucenter error');
            if (reply.code === HttpCode.OK) return Need(IsRecord(reply.data) ? reply.data : {}, 'id_token');
            throw new UCenterError(String(reply.code), String(reply.info ?? ''));
        })
        .whenError((error) => {
            if (!(error instanceof GatewayServiceError)) return error;
            return new NetworkError(
                network_failed,
                `google get id_token gateway error, cause: ${errMsg(error)}`,
                error,
            );
        });
}

/** Whom an ID token is about. The user centre sees to it that the token is genuine. */
function Subject(token: string) {
    const payload: unknown = JSON.parse(decodeBase64Url(token.split('.')[1] ?? ''));
    return Need(IsRecord(payload) ? payload : {}, 'sub');
}
