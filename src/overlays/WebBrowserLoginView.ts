import type { WebBrowserLoginViewModel } from '#models';
import { EventDefine } from '../core/events/EventDefine';
import { EventSingle } from '../core/events/EventSingle';
import { Log } from '../core/Log';
import { ParseJson } from '../data/save/Kind';
import { LikeSample } from '../data/save/LikeSample';
import { Persistence } from '../data/save/Persistence';
import type { HttpReply } from '../engine/Host';
import { GatewayPost } from '../net/Http';
import { DefineView } from '../view/DefineView';
import { Toast } from '../view/Toast';
import { UIBaseCtrl } from '../view/UIBaseCtrl';
import { UIKeys } from '../view/UIKeys';

/** Who has signed in here last. */
const LAST_ACCOUNT = 'WEB_BROWSER_LAST_ACCOUNT';

/**
 * The player signs in with the name of an account. It is opened with the address where this deployment knows accounts;
 * who hears `USER_LOGIN_RESULT` learns how it went.
 */
export class WebBrowserLoginComponent extends UIBaseCtrl<WebBrowserLoginViewModel> {
    private _isAsking = false;

    OnShow(address: string) {
        this.ViewModel.AccountInput.Text = Persistence.ReadSetting(LAST_ACCOUNT, '');
        this.OnClick('LoginBtn', () => this.Login(address));
        this.Listen(EventDefine.USER_LOGIN_RESULT, this.OnResult);
    }

    private Login(address: string) {
        const account = this.ViewModel.AccountInput.Text;
        if (!account) Toast('账号登录失败， 账号不能为空');
        if (!account || this._isAsking) return;
        this._isAsking = true;
        GatewayPost(address, JSON.stringify({ account })).On(({ Result }) => {
            this._isAsking = false;
            const { isIn, code, info } = ReadReply(Result);
            if (!isIn) Log.Error(`[NatvieLoginBusiness] Account Login Failed, code: ${code}, info: ${info}`);
            EventSingle.Instance.Dispatch(EventDefine.USER_LOGIN_RESULT, isIn, code, info);
        });
    }

    private OnResult(isIn: boolean, code: number, info: string) {
        if (!isIn) {
            Toast(`账号登录失败(${code}-${info})`);
            return;
        }
        Toast('账号登录成功');
        const { Text } = this.ViewModel.AccountInput;
        if (Text) Persistence.Write(LAST_ACCOUNT, Text);
        this.Close();
    }
}

/** The gateway speaks first, in the headers; then the server behind it. */
function ReadReply(reply?: HttpReply) {
    const { 'gw-code': gate, 'gw-info': why = '' } = reply?.headers ?? {};
    if (gate && gate !== '1') return { isIn: false, code: Number.parseInt(gate, 10), info: why };
    const { code = -1, info = '用户登录请求失败' } =
        LikeSample(ParseJson(reply?.text ?? ''), { code: 0, info: '' }) ?? {};
    return { isIn: code === 0, code, info };
}

export const WebBrowserLoginView = DefineView(UIKeys.WebBrowserLoginView, WebBrowserLoginComponent);
