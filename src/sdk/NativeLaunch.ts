import type { Launched } from './Build';
import { SDKCodes } from './errors/SDKCodes';
import { knowingFault } from './errors/SDKError';
import { ReadMiniGameConfig } from './ServiceConfig';
import { type ScriptService, ServiceDefiner } from './ServiceDefiner';
import { serviceManager } from './ServiceManager';
import { services } from './Services';
import { type SDKVoid, Tasker } from './Tasker';
import { GatherChance } from './utils/RandomIds';

/**
 * In web pages and mini-games the services are scripts. `data` holds the configuration that the build has chosen, as
 * a text within JSON.
 */
export function nativeLaunch(data: string): Tasker<Launched> {
    // First of all, for the services make the ids by which players are told apart.
    const gather = Tasker.empty().hookMap<SDKVoid>((nothing, resolve) => GatherChance(() => resolve(nothing)));
    return gather.map(() => {
        exploreServices(JSON.parse(data).cfg[0][0]);
        return {
            start: (deviceId) => {
                if (deviceId) services.device.tryUseExternalDeviceId(deviceId);
                return services.gateway.init();
            },
        };
    });
}

/** Makes the configured services, and starts them when all are there. */
export function exploreServices(config: string) {
    const made = ReadMiniGameConfig(config).map(({ kind, impl, settings }) => {
        const Service = ServiceDefiner[kind]?.[impl];
        if (!Service) {
            const message = `explorer service failed, serviceType [${kind}] instanceType [${impl}] not defined, please check!`;
            throw knowingFault(SDKCodes.main.common.service_undefined, message);
        }
        const service: ScriptService = new Service(settings);
        serviceManager.registerService(kind, impl, service);
        return service;
    });
    for (const service of made) service.onServiceStart?.();
}
