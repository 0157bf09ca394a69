import { DefaultAccountService } from './account/AccountService';
import { DefaultDeviceService } from './device/DeviceService';
import { DefaultPackageService } from './device/PackageService';
import { DefaultGatewayService } from './gateway/GatewayService';
import { ImplType, ServiceType } from './Kinds';
import { DeviceWebLoginService } from './login/DeviceWebLoginService';
import { FacebookWebLoginService } from './login/FacebookWebLoginService';
import { GoogleWebLoginService } from './login/GoogleWebLoginService';
import { TiktokWebLoginService, WeChatLoginService } from './login/MiniGameLogins';
import type { Settings } from './ServiceConfig';
import type { Kind } from './ServiceManager';

/** A service that is a script. First all are made and told their settings, then all are started. */
export interface ScriptService {
    onServiceLoad?(settings: Settings): void;
    onServiceStart?(): void;
}

/** Every script service that a build may configure. */
export const ServiceDefiner: Readonly<Partial<Record<Kind, Readonly<Partial<Record<ImplType, () => ScriptService>>>>>> =
    {
        [ServiceType.DeviceService]: { [ImplType.Default]: () => new DefaultDeviceService() },
        [ServiceType.PackageService]: { [ImplType.Default]: () => new DefaultPackageService() },
        [ServiceType.GatewayService]: { [ImplType.Default]: () => new DefaultGatewayService() },
        [ServiceType.AccountService]: { [ImplType.Default]: () => new DefaultAccountService() },
        [ServiceType.LoginService]: {
            [ImplType.Device]: () => new DeviceWebLoginService(),
            [ImplType.Google]: () => new GoogleWebLoginService(),
            [ImplType.Facebook]: () => new FacebookWebLoginService(),
            [ImplType.WeChat]: () => new WeChatLoginService(),
            [ImplType.Tiktok]: () => new TiktokWebLoginService(),
        },
    };
