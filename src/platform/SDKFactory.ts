import { Platform } from '../core/Platform';
import { ChannelType } from './ISDKChannel';
import type { SDK } from './SDK';

export type SDKBuilder = () => SDK;

/** Who makes the services of each platform but the browser, whose own come with the game. */
export const builders: { readonly [Type in ChannelType]?: () => Promise<SDKBuilder> } = {
    [ChannelType.Wechat]: async () => (await import('./wechat/WechatSDKBuilder')).BuildWechatSDK,
    [ChannelType.Bytedance]: async () => (await import('./bytedance/BytedanceSDKBuilder')).BuildBytedanceSDK,
    [ChannelType.Native]: async () => (await import('./native/NativeSDKBuilder')).BuildNativeSDK,
    [ChannelType.Steam]: async () => (await import('./desktop/SteamSDKBuilder')).BuildSteamSDK,
};

/** Whatever is nothing else counts as a browser. */
export function GetSDKType() {
    if (Platform.IsWeChat) return ChannelType.Wechat;
    if (Platform.IsBytedance) return ChannelType.Bytedance;
    if (Platform.IsNative) return ChannelType.Native;
    if (Platform.IsSteam) return ChannelType.Steam;
    return ChannelType.WebBrowser;
}
