import type { AsyncResult } from '../core/async/AsyncResult';
import type { EventDefine } from '../core/events/EventDefine';
import type { AdIntent, AdType } from './ISDKAd';
import type { SDKLoginInfo, SDKUserInfo } from './ISDKChannel';
import type { SDKKeyboardData } from './ISDKDevice';
import type { SDKLaunchOption } from './SDK';

// What the platform and its services tell.
declare module '../core/events/EventArguments' {
    interface EventArguments {
        /** 0 is success; `info` is the server's word for what went wrong. */
        [EventDefine.USER_LOGIN_RESULT]: [isIn: boolean, code: number, info: string];
        [EventDefine.APP_SHOW]: [launch?: SDKLaunchOption];
        [EventDefine.SDK_INIT_RESULT]: [success: boolean, error?: Error];
        [EventDefine.SDK_LOGIN_RESULT]: [success: true, info: SDKLoginInfo] | [success: false, error?: Error];
        /** Whoever asks the player finishes the request. */
        [EventDefine.SDK_GET_USER_INFO]: [request: AsyncResult<SDKUserInfo>];
        [EventDefine.SDK_SHOW_KEYBOARD]: [request: AsyncResult<string>, options: SDKKeyboardData];
        [EventDefine.SHOW_AD]: [ad: AdIntent];
        [EventDefine.PRELOAD_AD]: [type: AdType];
    }
}
