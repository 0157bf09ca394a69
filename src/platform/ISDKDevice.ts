import type { AsyncResult } from '../core/async/AsyncResult';

export enum ENetworkType {
    UNKNOWN = 0,
    NONE = 1,
    WIFI = 2,
    OTHER = 3,
}

export enum SDKVibrateType {
    Short = 0,
    Long = 1,
}

export interface SDKKeyboardData {
    readonly DefaultValue?: string;
    readonly MaxLength?: number;
    readonly Multiple?: boolean;
    readonly ConfirmType?: string;
}

export interface SDKWindowInfo {
    readonly pixelRatio: number;
    readonly screenWidth: number;
    readonly screenHeight: number;
    readonly windowWidth: number;
    readonly windowHeight: number;
    readonly statusBarHeight: number;
    readonly safeArea: SDKSafeArea;
    readonly screenTop: number;
}

export interface SDKSafeArea {
    readonly left: number;
    readonly right: number;
    readonly top: number;
    readonly bottom: number;
    readonly width: number;
    readonly height: number;
}

export interface ISDKDevice {
    /** Names the device; a tablet of one maker has "iPad" in it. */
    getDeviceType(): string;
    GetDeviceId(): string;
    /** The text that the player entered; an error when there is none. */
    ShowKeyboard(options: SDKKeyboardData): AsyncResult<string>;
    Vibrate(type: SDKVibrateType, style?: string): void;
    GetWindowInfo(): SDKWindowInfo;
    GetNetworkType(): AsyncResult<ENetworkType>;
    CopyToClipboard(text: string): void;
    PasteFromClipboard(): string;
}
