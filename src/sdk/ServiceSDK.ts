import { Singleton } from '../core/Singleton';
import { Emitter } from '../engine/Emitter';
import { type Build, type Launched, UseBuild } from './Build';
import type { Contracts } from './Contracts';
import { SDKCodes } from './errors/SDKCodes';
import { knowingFault } from './errors/SDKError';
import { GatewayServiceError, SDKInitError } from './errors/ServiceErrors';
import { type ServiceType, ServiceTypeOption } from './Kinds';
import { errstatis } from './log/Statistics';
import { serviceManager } from './ServiceManager';
import { Tasker } from './Tasker';

export interface Options {
    readonly build: Build;
    /** The id by which the host knows the device; serves only a device that has none yet. */
    readonly deviceId?: string;
}

class Run extends Singleton {
    static get Instance() {
        return Singleton.Of(Run);
    }

    /** Laid once; what comes after it may fail and be tried again. */
    ground: Launched | null = null;
    isZnqSdkInitialized = false;
    readonly eventBus = new Emitter<{ INITIALIZED: [] }>();
}

/** The one door to the services: logins, ads, cloud saves and the rest. */
export class ServiceSDK {
    static get isZnqSdkInitialized() {
        return Run.Instance.isZnqSdkInitialized;
    }

    /** What the SDK tells everybody. */
    static get eventBus() {
        return Run.Instance.eventBus;
    }

    /** May be called again after a failure. */
    static init({ build, deviceId }: Options) {
        UseBuild(build);
        const run = Run.Instance;
        return Tasker.from2(() => (run.ground ? Tasker.just(run.ground) : build.callNative()))
            .whenError(SDKInitError.prepareEnvironmentFailed)
            .flatMap((ground) => {
                run.ground = ground;
                return ground.start(deviceId);
            })
            .map((value) => {
                run.isZnqSdkInitialized = true;
                run.eventBus.Emit('INITIALIZED');
                return value;
            })
            .whenError((error) => errstatis.dump(AsInitError(error)));
    }

    /** By its kind alone, if the build has exactly one of it. */
    static getService<Kind extends ServiceType>(option: Kind | ServiceTypeOption<Kind>): Contracts[Kind] {
        CheckReady();
        if (option instanceof ServiceTypeOption) {
            return serviceManager.getService(option.serviceType, option.instanceType);
        }
        const [impl, ...others] = serviceManager.getServiceInstances(option);
        if (impl !== undefined && !others.length) return serviceManager.getService(option, impl);
        const message = `service type ${option} has multiple instance types.`;
        throw knowingFault(SDKCodes.main.common.service_has_multiple_instances, message);
    }

    static getServiceStatus(kind: ServiceType) {
        CheckReady();
        return serviceManager.getServiceStatus(kind);
    }

    static getServiceInstances(kind: ServiceType) {
        CheckReady();
        return serviceManager.getServiceInstances(kind);
    }
}

function CheckReady() {
    if (!Run.Instance.isZnqSdkInitialized) throw SDKInitError.sdkNotReady();
}

function AsInitError(error: unknown) {
    if (error instanceof SDKInitError) return error;
    return error instanceof GatewayServiceError ? SDKInitError.gatewayError(error) : SDKInitError.unknownError(error);
}
