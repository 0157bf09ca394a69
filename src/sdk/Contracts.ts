import type { DefaultAccountService } from './account/AccountService';
import type { iDeviceService } from './device/DeviceService';
import type { iPackageService } from './device/PackageService';
import type { iGatewayService } from './gateway/GatewayService';
import type { InnerType, ServiceType } from './Kinds';
import type { iLogService } from './log/AKLogger';
import type { iLoginService } from './login/LoginService';
import type { Awaitable } from './Tasker';

export interface iBigDataMonitorService {
    doMonitor(tag: string, data: ReadonlyMap<string, string>): void;
}

/** Who somebody is by law, as the native SDK knows it. */
export interface RealNameInfo {
    readonly isVerify?: boolean;
    readonly realNameType?: number;
    readonly age?: number;
    readonly birthday?: string;
    readonly genderType?: number;
}

export interface iAuthenticateService {
    queryAuthenticateState(): Awaitable<RealNameInfo>;
}

/** What callers may ask of a kind of service, be it a script or native code. A kind gets its row with its first caller. */
interface Known {
    [ServiceType.LoginService]: iLoginService;
    [ServiceType.AccountService]: DefaultAccountService;
    [ServiceType.DeviceService]: iDeviceService;
    [ServiceType.GatewayService]: iGatewayService;
    [ServiceType.BigDataMonitorService]: iBigDataMonitorService;
    [ServiceType.PackageService]: iPackageService;
    [ServiceType.AuthenticateService]: iAuthenticateService;
    [InnerType.LogService]: iLogService;
}

export type Contracts = {
    [Kind in ServiceType | InnerType]: Kind extends keyof Known ? Known[Kind] : unknown;
};
