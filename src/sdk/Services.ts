import type { DefaultDeviceService } from './device/DeviceService';
import type { DefaultPackageService } from './device/PackageService';
import type { DefaultGatewayService } from './gateway/GatewayService';
import { ImplType, ServiceType } from './Kinds';
import { serviceManager } from './ServiceManager';

/** The script services on which others lean. Each is looked up when it is needed, for all are made before any starts. */
export const services = {
    get device() {
        return serviceManager.getService(ServiceType.DeviceService, ImplType.Default) as DefaultDeviceService;
    },
    get pack() {
        return serviceManager.getService(ServiceType.PackageService, ImplType.Default) as DefaultPackageService;
    },
    get gateway() {
        return serviceManager.getService(ServiceType.GatewayService, ImplType.Default) as DefaultGatewayService;
    },
};
