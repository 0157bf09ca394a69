import { Answer } from '../../core/async/Answers';
import { AsyncResult } from '../../core/async/AsyncResult';
import { Log } from '../../core/Log';
import { type ISDKAuthorize, SDKAuthorizeState } from '../SDK';
import { AskPlatform } from './AskPlatform';
import type { Answers, MiniGameApi } from './MiniGameApi';

/** The platforms' names for what a player may allow. */
interface Scopes {
    readonly album: string;
    /** Where friends are nobody's secret there is none. */
    readonly friends?: string;
    /** What may be asked for again, also by somebody who was refused it. */
    readonly renewable?: string;
}

/** Asks once for what the player has neither allowed nor refused; after that only the settings page can change it. */
export class MiniGameAuthorize implements ISDKAuthorize {
    constructor(
        private readonly _api: MiniGameApi,
        private readonly _scopes: Scopes,
    ) {}

    Authenticate() {
        return Answer(SDKAuthorizeState.Success);
    }

    AuthorizeUserInfo() {
        return this.Authorize('scope.userInfo', '用户数据授权');
    }

    AuthorizeFriendRank() {
        const { friends } = this._scopes;
        return friends ? this.Authorize(friends, '授权好友关系链') : Answer(SDKAuthorizeState.Success);
    }

    AuthorizeWritePhotosAlbum() {
        return this.Authorize(this._scopes.album, '授权相册读写权限');
    }

    OpenAuthorizeSetting() {
        return AskPlatform(
            (answers) => this._api.openSetting(answers),
            () => true,
            (why) => {
                Log.Error('打开权限界面失败', why);
                return new Error(`打开权限界面失败:${why}`);
            },
        );
    }

    /** Some permissions have a page of their own. */
    protected Ask(scope: string, answers: Answers<unknown>) {
        this._api.authorize({ scope, ...answers });
    }

    private Authorize(scope: string, what: string) {
        const state = new AsyncResult<SDKAuthorizeState>();
        const end = (result: SDKAuthorizeState) => state.Run(() => result);
        this._api.getSetting({
            fail: () => {
                Log.Error('查询授权列表失败');
                end(SDKAuthorizeState.Fail);
            },
            success: ({ authSetting }) => {
                if (authSetting[scope]) return end(SDKAuthorizeState.Success);
                if (scope in authSetting && scope !== this._scopes.renewable) return end(SDKAuthorizeState.Fail);
                this.Ask(scope, {
                    success: () => end(SDKAuthorizeState.Success),
                    fail: () => {
                        Log.Error(`${what}失败`);
                        end(SDKAuthorizeState.Reject);
                    },
                });
            },
        });
        return state;
    }
}
