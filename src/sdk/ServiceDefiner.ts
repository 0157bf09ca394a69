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

/** A service that is a script. First all are made, then all are started. */
export interface ScriptService {
    onServiceStart?(): void;
}

type Services = Readonly<Partial<Record<ImplType, new (settings: Settings) => object>>>;

/** Every script service that a build may configure. */
export const ServiceDefiner: Readonly<Partial<Record<Kind, Services>>> = {
    [ServiceType.DeviceService]: { [ImplType.Default]: DefaultDeviceService },
    [ServiceType.PackageService]: { [ImplType.Default]: DefaultPackageService },
    [ServiceType.GatewayService]: { [ImplType.Default]: DefaultGatewayService },
    [ServiceType.AccountService]: { [ImplType.Default]: DefaultAccountService },
    [ServiceType.LoginService]: {
        [ImplType.Device]: DeviceWebLoginService,
        [ImplType.Google]: GoogleWebLoginService,
        [ImplType.Facebook]: FacebookWebLoginService,
        [ImplType.WeChat]: WeChatLoginService,
        [ImplType.Tiktok]: TiktokWebLoginService,
    },
    [InnerType.LogService]: { [ImplType.Default]: DefaultLogService },
    [ServiceType.BigDataMonitorService]: { [ImplType.Default]: DefaultBigDataMonitorService },
    [ServiceType.GoogleAnalyticsService]: { [ImplType.Default]: GoogleAnalyticsMonitorService },
    [ServiceType.AppsFlyer]: { [ImplType.Default]: AppsflyerMonitorService },
    [ServiceType.TrackingIO]: { [ImplType.Default]: TrackingIOMonitorService },
    [ServiceType.CloudStorageService]: { [ImplType.Default]: CloudStorageService },
    [ServiceType.AdService]: { [ImplType.Default]: AdService },
    [ServiceType.AdManagerService]: {
        [ImplType.WeChat]: WechatAdService,
        [ImplType.Douyin]: DouyinAdService,
    },
    [ServiceType.AdMiniGameService]: { [ImplType.Default]: WechatMiniGameAdService },
};
