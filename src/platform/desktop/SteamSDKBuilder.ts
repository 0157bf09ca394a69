import { Answer } from '../../core/async/Answers';
import { Async } from '../../core/async/Async';
import { AsyncResult } from '../../core/async/AsyncResult';
import { EventDefine } from '../../core/events/EventDefine';
import { EventSingle } from '../../core/events/EventSingle';
import { Log } from '../../core/Log';
import { ChannelType } from '../ISDKChannel';
import { NotImplemented } from '../NotImplemented';
import { NativeFileSystem } from '../native/NativeFileSystem';
import type { ISDKStorage, SDK } from '../SDK';
import { BuildWebBrowserSDK } from '../web/WebBrowserSDKBuilder';
import { WebBrowserSDKChannel } from '../web/WebBrowserSDKChannel';
import { WebBrowserSDKDevice } from '../web/WebBrowserSDKDevice';
import { bridge, type DesktopBridge } from './DesktopBridge';

/** The desktop is a browser with an account, and a folder that follows the player. */
export function BuildSteamSDK(): SDK {
    if (!bridge) throw new Error('The desktop shell is not there');
    return {
        ...BuildWebBrowserSDK(),
        SDKChannel: new SteamSDKChannel(bridge),
        SDKDevice: new SteamSDKDevice(),
        SDKStorage: new SteamSDKStorage(bridge),
        SDKRanklist: { GetFriendRank: () => Decline('Steam不支持好友排行榜') },
        SDKNavigate: {
            NavigateToApp: () => Decline('Steam不支持'),
            NavigateToFollow: () => Decline('Steam不支持'),
            NavigateToAppUpdate: () => Decline('Steam不支持'),
            NavigateToUrl: () => Answer(false),
        },
        SDKGateway: { Enable: false, Distribute: NotImplemented },
        FileSystem: new NativeFileSystem(bridge.files),
    };
}

function Decline(text: string) {
    EventSingle.Instance.Dispatch(EventDefine.TOAST, text);
}

class SteamSDKChannel extends WebBrowserSDKChannel {
    private _isSignedIn = false;

    constructor(private readonly _bridge: DesktopBridge) {
        super();
    }

    override get HasInit() {
        return true;
    }

    override get HasLogin() {
        return this._isSignedIn;
    }

    override Login() {
        const uid = String(this._bridge.getAccountId());
        Log.Info(`steam用户Id: ${uid}`);
        this._isSignedIn = true;
        EventSingle.Instance.Dispatch(EventDefine.SDK_LOGIN_RESULT, true, { SessionToken: '', UserData: { uid } });
    }

    override GetRetailId() {
        return 'steam';
    }

    override GetChannelType() {
        return ChannelType.Steam;
    }
}

class SteamSDKDevice extends WebBrowserSDKDevice {
    override getDeviceType() {
        return 'PC';
    }

    /** The same on every desktop: the save moves between them without a question. */
    override GetDeviceId() {
        return 'spmzvvu761lwknh';
    }
}

/** One file for each key. */
class SteamSDKStorage implements ISDKStorage {
    constructor(private readonly _bridge: DesktopBridge) {}

    SaveData(key: string, text: string) {
        return this.Await('saveTextToFile failed', (done, refused) =>
            this._bridge.saveTextToFile(FileOf(key), text, done, refused),
        );
    }

    DeleteData(key: string) {
        return this.Await('deleteFile failed', (done, refused) => this._bridge.deleteFile(FileOf(key), done, refused));
    }

    GetData(key: string) {
        if (!this.Has(FileOf(key))) return Answer('');
        const answer = new AsyncResult<string>();
        this._bridge.readTextFromFile(
            FileOf(key),
            (text) => answer.Run(() => text),
            (reason) => answer.Run(() => Failure('readTextFromFile error', reason)),
        );
        return answer;
    }

    /** An empty file is as good as none. */
    private Has(file: string) {
        for (let index = this._bridge.getFileCount() - 1; index >= 0; index--) {
            const { name, size } = this._bridge.getFileNameAndSize(index);
            if (name === file) return size > 0;
        }
        return false;
    }

    private Await(what: string, start: (done: () => void, refused: (reason: string) => void) => void) {
        const answer = new Async();
        start(
            () => answer.Completed(),
            (reason) => {
                answer.Error = Failure(what, reason);
                answer.Completed();
            },
        );
        return answer;
    }
}

function FileOf(key: string) {
    return `${key}.arch`;
}

function Failure(what: string, reason: string) {
    Log.Error(`${what}: ${reason}`);
    return new Error(`${what}: ${reason}`);
}
