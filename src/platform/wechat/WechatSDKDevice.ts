import { Answer } from '../../core/async/Answers';
import { AsyncResult } from '../../core/async/AsyncResult';
import { host } from '../../engine/Engine';
import { type ISDKDevice, type SDKKeyboardData, SDKVibrateType } from '../ISDKDevice';
import { MiniGameDevice } from '../minigame/MiniGameDevice';
import type { WechatApi } from './WechatApi';

/** Milliseconds after a keyboard has gone until the next may come. */
const INTERVAL_KEYBOARD = 200;

export class WechatSDKDevice extends MiniGameDevice implements ISDKDevice {
    private _isTyping = false;
    private _lastTyped = Number.NEGATIVE_INFINITY;

    constructor(private readonly _wx: WechatApi) {
        super(_wx);
    }

    getDeviceType() {
        return 'Wechat';
    }

    protected ReadWindow() {
        return this._wx.getWindowInfo();
    }

    Vibrate(type: SDKVibrateType, style?: string) {
        if (type === SDKVibrateType.Long) this._wx.vibrateLong();
        else this._wx.vibrateShort({ type: style, fail() {} });
    }

    /** A touch beside the keyboard puts it away. */
    ShowKeyboard({ DefaultValue, MaxLength, Multiple, ConfirmType }: SDKKeyboardData) {
        if (this._isTyping || host.clock.Now - this._lastTyped <= INTERVAL_KEYBOARD) {
            return Answer<string>(new Error('The keyboard is open'));
        }
        const text = new AsyncResult<string>();
        const wx = this._wx;
        const hide = () => wx.hideKeyboard();
        const confirm = ({ value }: { readonly value: string }) => {
            if (text.IsCompleted) return;
            text.Run(() => value || new Error('Nothing was written'));
            hide();
        };
        const complete = () => {
            wx.offKeyboardConfirm(confirm);
            wx.offKeyboardComplete(complete);
            wx.offTouchStart(hide);
            this._isTyping = false;
            this._lastTyped = host.clock.Now;
            if (!text.IsCompleted) text.Run(() => new Error('The keyboard was put away'));
        };
        this._isTyping = true;
        wx.showKeyboard({
            defaultValue: DefaultValue,
            maxLength: MaxLength,
            multiple: Multiple,
            confirmType: ConfirmType,
            success: () => {
                wx.onKeyboardConfirm(confirm);
                wx.onKeyboardComplete(complete);
                wx.onTouchStart(hide);
            },
            fail: ({ errMsg }) => {
                this._isTyping = false;
                text.Run(() => new Error(errMsg));
            },
        });
        return text;
    }
}
