import { host } from '../engine/Engine';

/** Which of its builds the game runs as. */
export class Platform {
    static get Current() {
        return host.system.name;
    }

    /** A web page; tests play the same build. */
    static get IsBrowser() {
        return Platform.Current === 'browser' || Platform.Current === 'test';
    }

    /** A build for developers, who may skip what players must see. */
    static get IsEditorPage() {
        return host.system.isDevelopment;
    }

    static get IsAndroid() {
        return Platform.Current === 'android';
    }

    static get IsiOS() {
        return Platform.Current === 'ios';
    }

    static get IsNative() {
        return Platform.IsAndroid || Platform.IsiOS;
    }

    static get IsWeChat() {
        return Platform.Current === 'wechat';
    }

    static get IsBytedance() {
        return Platform.Current === 'bytedance';
    }

    static get IsMiniGame() {
        return Platform.IsWeChat || Platform.IsBytedance;
    }

    /** The desktop shell. Its page is no browser to the game. */
    static get IsSteam() {
        return Platform.Current === 'steam';
    }
}
