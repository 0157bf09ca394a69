import { Log } from '../../core/Log';
import { host } from '../../engine/Engine';
import type { Photo } from '../../engine/Host';
import { nativeLaunch } from '../../sdk/NativeLaunch';
import type { AdType } from '../ISDKAd';
import type { ChannelType, ISDKChannel, RetailIdDefine } from '../ISDKChannel';
import { ServiceChannel } from '../maker/ServiceChannel';
import { DescribeSystem, serviceGateway, serviceLog, serviceStorage } from '../maker/ServiceSlots';
import type { ISDKAlbum, ISDKRanklist } from '../SDK';
import { AskPlatform } from './AskPlatform';
import { MiniGameAd } from './MiniGameAd';
import type { Answers, MiniGameApi, Profile } from './MiniGameApi';

/** How the platforms differ where both do the same. */
export interface MiniGame {
    readonly api: MiniGameApi;
    readonly type: ChannelType;
    readonly store: RetailIdDefine;
    /** The name that the maker's servers have for the platform. */
    readonly system: string;
    /** Why it has no ads of a kind, if so. */
    RefuseAd(type: AdType): string | undefined;
}

/** What mini-games have in common; each platform's builder adds its own. */
export function MiniGameSlots(game: MiniGame) {
    const { api } = game;
    return {
        SDKChannel: new MiniGameChannel(game),
        SDKAd: new MiniGameAd(api, game.RefuseAd),
        SDKRanklist: new MiniGameRanklist(api),
        SDKAlbum: new MiniGameAlbum(api),
        SDKLog: serviceLog,
        SDKStorage: serviceStorage,
        // The platform's own splash is over before the game begins.
        SDKSplash: { SetEndCallback: (ended: () => void, caller?: unknown) => ended.call(caller) },
        SDKScreen: { KeepScreenOn: (keepScreenOn: boolean) => api.setKeepScreenOn({ keepScreenOn }) },
        SDKNotify: { Observe: () => '', Remove() {} },
        SDKGateway: serviceGateway,
    };
}

/** The platform brings the player along, shows its own documents and ends the game by itself. */
class MiniGameChannel extends ServiceChannel implements ISDKChannel {
    constructor(private readonly _game: MiniGame) {
        const services = host.system.settings.serviceConfig ?? '';
        super({ system: DescribeSystem(_game.system), callNative: () => nativeLaunch(services) });
    }

    GetUserInfo() {
        return AskPlatform(
            (answers: Answers<Profile>) =>
                this._game.api.getUserInfo({ lang: 'zh_CN', withCredentials: false, ...answers }),
            ({ userInfo }) => ({ NickName: userInfo.nickName, AvatarUrl: userInfo.avatarUrl }),
        );
    }

    GetChannelType() {
        return this._game.type;
    }

    GetRetailId() {
        return this._game.store;
    }

    GetPayload() {
        return '{}';
    }

    HasProvideExitUI() {
        return false;
    }

    ExitGame() {
        host.system.Exit();
    }

    showHomePage() {}
    showOpenBidding() {}
    JumpLeisureSubject() {}
    OpenPersonlCenter() {}
    ShowUserAgreement() {}
    ShowPrivacyPolicy() {}
    ShowPersonalCheckList() {}
    ShowThirdPartyCheckList() {}
}

/** Only a part of the platform where the game cannot look knows the player's friends: it draws their ranking. */
class MiniGameRanklist implements ISDKRanklist {
    constructor(private readonly _api: MiniGameApi) {}

    GetFriendRank(key: string, context: { readonly openid: string; readonly version: string }) {
        const { openid, version } = context;
        if (!openid || !version) {
            Log.Error('OpenId:', openid, ', Version:', version);
            return;
        }
        const question = { type: 'view', event: 'pull_rank', relation: 'friend', key };
        this._api.getOpenDataContext().postMessage({ ...question, context: JSON.stringify(context) });
    }
}

/** Takes pictures that the platform has written into a file of its own. */
class MiniGameAlbum implements ISDKAlbum {
    constructor(private readonly _api: MiniGameApi) {}

    SaveImage({ Path: filePath = '' }: Photo, state?: unknown) {
        return AskPlatform(
            (answers) => this._api.saveImageToPhotosAlbum({ filePath, ...answers }),
            () => ({ Success: true, state }),
            (why) => {
                Log.Error('保存到相册失败！', why);
                return { Success: false, state };
            },
        );
    }
}
