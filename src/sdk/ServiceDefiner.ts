import { DefaultAccountService } from './account/AccountService';
import { AdService } from './ads/AdService';
import { DouyinAdService, WechatAdService } from './ads/MiniGameAds';
import { WechatMiniGameAdService } from './ads/WechatMiniGameAdService';
import { DefaultDeviceService } from './device/DeviceService';
import { DefaultPackageService } from './device/PackageService';
import { DefaultGatewayService } from './gateway/GatewayService';
import { ImplType, InnerType, ServiceType } from './Kinds';
import { DefaultLogService } from './log/LogService';
import { DeviceWebLoginService } from './login/DeviceWebLoginService';
import { FacebookWebLoginService } from './login/FacebookWebLoginService';
import { GoogleWebLoginService } from './login/GoogleWebLoginService';
import { TiktokWebLoginService, WeChatLoginService } from './login/MiniGameLogins';
import { AppsflyerMonitorService } from './monitor/AppsflyerMonitorService';
import { DefaultBigDataMonitorService } from './monitor/DefaultBigDataMonitorService';
import { GoogleAnalyticsMonitorService } from './monitor/GoogleAnalyticsMonitorService';
import { TrackingIOMonitorService } from './monitor/TrackingIOMonitorService';
import type { Settings } from './ServiceConfig';
import type { Kind } from './ServiceManager';
import { CloudStorageService } from './storage/CloudStorageService';

/** What a service that is a script may wish to hear. First all are made and told their settings, then all are started. */
export interface ScriptService {
    onServiceLoad?(settings: Settings): void;
    onServiceStart?(): void;
}

/** Every script service that a build may configure. */
export const ServiceDefiner: Readonly<Partial<Record<Kind, Readonly<Partial<Record<ImplType, () => object>>>>>> = {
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
    [InnerType.LogService]: { [ImplType.Default]: () => new DefaultLogService() },
    [ServiceType.BigDataMonitorService]: { [ImplType.Default]: () => new DefaultBigDataMonitorService() },
    [ServiceType.GoogleAnalyticsService]: { [ImplType.Default]: () => new GoogleAnalyticsMonitorService() },
    [ServiceType.AppsFlyer]: { [ImplType.Default]: () => new AppsflyerMonitorService() },
    [ServiceType.TrackingIO]: { [ImplType.Default]: () => new TrackingIOMonitorService() },
    [ServiceType.CloudStorageService]: { [ImplType.Default]: () => new CloudStorageService() },
    [ServiceType.AdService]: { [ImplType.Default]: () => new AdService() },
    [ServiceType.AdManagerService]: {
        [ImplType.WeChat]: () => new WechatAdService(),
        [ImplType.Douyin]: () => new DouyinAdService(),
    },
    [ServiceType.AdMiniGameService]: { [ImplType.Default]: () => new WechatMiniGameAdService() },
};
