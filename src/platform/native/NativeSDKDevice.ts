import { Answer } from '../../core/async/Answers';
import type { PhonePort } from '../../engine/PhonePort';
import { ServiceType } from '../../sdk/Kinds';
import { ServiceSDK } from '../../sdk/ServiceSDK';
import { ENetworkType, type ISDKDevice } from '../ISDKDevice';
import { GetDeviceId } from '../maker/ServiceChannel';
import { NotImplemented } from '../NotImplemented';

const networks: Readonly<Record<string, ENetworkType>> = {
    NETWORK_UNKNOWN: ENetworkType.UNKNOWN,
    NETWORK_NO: ENetworkType.NONE,
    NETWORK_WIFI: ENetworkType.WIFI,
};

export class NativeSDKDevice implements ISDKDevice {
    private _type = '';

    constructor(private readonly _phone: PhonePort) {}

    getDeviceType() {
        this._type ||= Device().getDeviceType();
        return this._type;
    }

    GetDeviceId() {
        return GetDeviceId();
    }

    GetNetworkType() {
        return Answer(networks[Device().getNetworkType()] ?? ENetworkType.OTHER);
    }

    GetWindowInfo() {
        const { width, height, top, bottom, left, right } = this._phone.glass;
        const safeArea = { top, bottom, left, right, width: width - left - right, height: height - top - bottom };
        return {
            pixelRatio: 1,
            screenWidth: width,
            screenHeight: height,
            windowWidth: width,
            windowHeight: height,
            statusBarHeight: 0,
            safeArea,
            screenTop: 0,
        };
    }

    CopyToClipboard(text: string) {
        Device().copyClipboard(text);
    }

    PasteFromClipboard() {
        return Device().pasteClipboard();
    }

    ShowKeyboard = NotImplemented;
    Vibrate = NotImplemented;
}

function Device() {
    return ServiceSDK.getService(ServiceType.DeviceService);
}
