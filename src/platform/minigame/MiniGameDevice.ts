import { ServiceType } from '../../sdk/Kinds';
import { ServiceSDK } from '../../sdk/ServiceSDK';
import { ENetworkType } from '../ISDKDevice';
import { GetDeviceId } from '../maker/ServiceChannel';
import { AskPlatform } from './AskPlatform';
import type { MiniGameApi, PlatformWindow } from './MiniGameApi';

const networks: Readonly<Record<string, ENetworkType>> = {
    unknown: ENetworkType.UNKNOWN,
    none: ENetworkType.NONE,
    wifi: ENetworkType.WIFI,
};

/** The device as far as the platform lets the game see it. */
export abstract class MiniGameDevice {
    constructor(private readonly _api: MiniGameApi) {}

    protected abstract ReadWindow(): PlatformWindow;

    GetDeviceId() {
        return GetDeviceId();
    }

    /** The platform tells where the safe area lies; the game wants to know how far it is from each edge. */
    GetWindowInfo() {
        const { pixelRatio, screenWidth, screenHeight, windowWidth, windowHeight, safeArea, ...rest } =
            this.ReadWindow();
        const { left, top, width, height } = safeArea;
        return {
            pixelRatio,
            screenWidth,
            screenHeight,
            windowWidth,
            windowHeight,
            statusBarHeight: rest.statusBarHeight ?? 0,
            safeArea: {
                left,
                right: screenWidth - left - width,
                top,
                bottom: screenHeight - top - height,
                width,
                height,
            },
            screenTop: rest.screenTop ?? 0,
        };
    }

    GetNetworkType() {
        return AskPlatform(
            (answers: Parameters<MiniGameApi['getNetworkType']>[0]) => this._api.getNetworkType(answers),
            ({ networkType }) => networks[networkType] ?? ENetworkType.OTHER,
            () => ENetworkType.UNKNOWN,
        );
    }

    CopyToClipboard(text: string) {
        ServiceSDK.getService(ServiceType.DeviceService).copyClipboard(text);
    }

    PasteFromClipboard() {
        return ServiceSDK.getService(ServiceType.DeviceService).pasteClipboard();
    }
}
