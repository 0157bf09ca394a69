import { Answer } from '../../core/async/Answers';
import { AsyncResult } from '../../core/async/AsyncResult';
import { EventDefine } from '../../core/events/EventDefine';
import { EventSingle } from '../../core/events/EventSingle';
import { Log } from '../../core/Log';
import { DesignHeight, DesignWidth } from '../../engine/Stage';
import { ENetworkType, type ISDKDevice, type SDKKeyboardData } from '../ISDKDevice';
import { NotImplemented } from '../NotImplemented';

/** One browser is like another to the game. */
export class WebBrowserSDKDevice implements ISDKDevice {
    getDeviceType() {
        return 'WebBrowser';
    }

    GetDeviceId() {
        return '93d3168ef85d85fe';
    }

    /** The game has a field to write in. */
    ShowKeyboard(options: SDKKeyboardData) {
        const request = new AsyncResult<string>();
        EventSingle.Instance.Dispatch(EventDefine.SDK_SHOW_KEYBOARD, request, options);
        return request;
    }

    Vibrate() {
        Log.Debug('WebBrowser不支持振动');
    }

    GetWindowInfo() {
        return {
            pixelRatio: 1,
            screenWidth: DesignWidth,
            screenHeight: DesignHeight,
            windowWidth: DesignWidth,
            windowHeight: DesignHeight,
            statusBarHeight: 0,
            safeArea: { left: 0, right: 0, top: 0, bottom: 0, width: 0, height: 0 },
            screenTop: 0,
        };
    }

    GetNetworkType() {
        return Answer(ENetworkType.WIFI);
    }

    CopyToClipboard = NotImplemented;
    PasteFromClipboard = NotImplemented;
}
