import { build, loadScript } from '../Build';
import { socialFailed } from '../errors/BusinessErrors';
import { ImplType } from '../Kinds';
import { Tasker } from '../Tasker';
import { type FacebookAnswer, outside } from '../Vendors';
import { askShell } from './askShell';
import { AbsLoginService } from './LoginService';
import { UserInfo } from './UserInfo';

export class FacebookWebLoginService extends AbsLoginService {
    readonly kind = ImplType.Facebook;

    loginThirdPart(): Tasker<UserInfo> {
        const { app_id, script_url } = this.settings;
        if (build?.askShell) {
            return askShell('chn_znq_login_facebook', String(app_id)).map(
                ({ userId, token }) => new UserInfo({ uid: userId, token }),
            );
        }
        return loadScript('bright-well-sdk-fb-client-script', script_url)
            .whenError((error) => socialFailed('login fb failed, cause: load script error!', error))
            .flatMap(() => AskPage(String(app_id)))
            .map(({ status, authResponse }) => {
                if (status !== 'connected') throw socialFailed(`login fb failed, cause: ${status}`);
                return new UserInfo({ uid: authResponse.userID, token: authResponse.accessToken });
            });
    }
}

/** Whoever is signed in there already need not do so again. */
function AskPage(appId: string): Tasker<FacebookAnswer> {
    return Tasker.empty().hookMap<FacebookAnswer>((_, resolve, reject) => {
        const { FB } = outside;
        if (!FB) return reject(socialFailed('login fb failed, cause: load script error!'));
        FB.init({ appId, autoLogAppEvents: true, xfbml: true, version: 'v15.0' });
        FB.getLoginStatus((answer) => {
            if (answer.status === 'connected') resolve(answer);
            else FB.login(resolve, { scope: 'public_profile,email' });
        });
    });
}
