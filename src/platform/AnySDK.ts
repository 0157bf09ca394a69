import { Async } from '../core/async/Async';
import { LogError } from '../core/Log';
import { Singleton } from '../core/Singleton';
import { ChannelType } from './ISDKChannel';
import type { SDK } from './SDK';
import { builders, GetSDKType } from './SDKFactory';
import { BuildWebBrowserSDK } from './web/WebBrowserSDKBuilder';

/**
 * The one door to the platform that the game runs on.
 *
 *     AnySDK.Instance.SDKChannel.GetRetailId();
 */
export class AnySDK extends Singleton {
    static get Instance() {
        return Singleton.Of(AnySDK);
    }

    private _sdk = GetSDKType() === ChannelType.WebBrowser ? BuildWebBrowserSDK() : undefined;

    /** Fetches the platform's services; the start of the game waits for it. */
    LoadAsync() {
        const load = new Async();
        const fetched = this._sdk ? undefined : builders[GetSDKType()]?.();
        if (!fetched) {
            load.Completed();
            return load;
        }
        fetched
            .then((build) => {
                this._sdk = build();
            })
            .catch((error) => LogError('The services of the platform', error))
            .finally(() => load.Completed());
        return load;
    }

    /** Whether the platform has services; without them the game plays by itself. */
    get Enable() {
        return this._sdk !== undefined;
    }

    get HasInit() {
        return this.SDKChannel.HasInit;
    }

    get SDKChannel() {
        return this.Slots.SDKChannel;
    }

    get SDKAd() {
        return this.Slots.SDKAd;
    }

    get SDKRanklist() {
        return this.Slots.SDKRanklist;
    }

    get SDKShare() {
        return this.Slots.SDKShare;
    }

    get SDKAuthorize() {
        return this.Slots.SDKAuthorize;
    }

    get SDKAlbum() {
        return this.Slots.SDKAlbum;
    }

    get SDKDevice() {
        return this.Slots.SDKDevice;
    }

    get SDKAppSystem() {
        return this.Slots.SDKAppSystem;
    }

    get SDKLog() {
        return this.Slots.SDKLog;
    }

    get SDKNavigate() {
        return this.Slots.SDKNavigate;
    }

    get SDKStorage() {
        return this.Slots.SDKStorage;
    }

    get SDKSplash() {
        return this.Slots.SDKSplash;
    }

    get SDKScreen() {
        return this.Slots.SDKScreen;
    }

    get SDKNotify() {
        return this.Slots.SDKNotify;
    }

    get SDKGateway() {
        return this.Slots.SDKGateway;
    }

    get SDKRecorder() {
        return this.Slots.SDKRecorder;
    }

    get FileSystem() {
        return this.Slots.FileSystem;
    }

    private get Slots(): SDK {
        if (!this._sdk) throw new Error('This platform has no services; ask Enable first');
        return this._sdk;
    }
}
