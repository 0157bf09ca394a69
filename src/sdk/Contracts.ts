import type { DefaultAccountService } from './account/AccountService';
import type { iAdManagerService, iAdService } from './ads/AdTypes';
import type { WechatMiniGameAdService } from './ads/WechatMiniGameAdService';
import type { NativeContracts } from './bridge/NativeContracts';
import type { iDeviceService } from './device/DeviceService';
import type { iPackageService } from './device/PackageService';
import type { iGatewayService } from './gateway/GatewayService';
import type { InnerType, ServiceType } from './Kinds';
import type { iLogService } from './log/AKLogger';
import type { iLoginService } from './login/LoginService';

import type { AppsflyerMonitorService } from './monitor/AppsflyerMonitorService';
import type { iBigDataMonitorService } from './monitor/DefaultBigDataMonitorService';
import type { GoogleAnalyticsMonitorService } from './monitor/GoogleAnalyticsMonitorService';
import type { TrackingIOMonitorService } from './monitor/TrackingIOMonitorService';
import type { iCloudStorageService } from './storage/CloudStorageService';

/** What callers may ask of a kind of service, be it a script or native code. A kind gets its row with its first caller. */
interface Known extends NativeContracts {
    [ServiceType.LoginService]: iLoginService;
    [ServiceType.AccountService]: DefaultAccountService;
    [ServiceType.DeviceService]: iDeviceService;
    [ServiceType.GatewayService]: iGatewayService;
    [ServiceType.BigDataMonitorService]: iBigDataMonitorService;
    [ServiceType.PackageService]: iPackageService;
    [ServiceType.AppsFlyer]: AppsflyerMonitorService;
    [ServiceType.TrackingIO]: TrackingIOMonitorService;
    [ServiceType.GoogleAnalyticsService]: GoogleAnalyticsMonitorService;
    [ServiceType.AdService]: iAdService;
    [ServiceType.AdManagerService]: iAdManagerService;
    [ServiceType.AdMiniGameService]: WechatMiniGameAdService;
    [ServiceType.CloudStorageService]: iCloudStorageService;
    [InnerType.LogService]: iLogService;
}

export type Contracts = {
    [Kind in ServiceType | InnerType]: Kind extends keyof Known ? Known[Kind] : unknown;
};
