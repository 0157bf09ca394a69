import { Singleton } from '../core/Singleton';
import type { Contracts } from './Contracts';
import { SDKCodes } from './errors/SDKCodes';
import { knowingFault } from './errors/SDKError';
import type { ImplType, InnerType, ServiceType } from './Kinds';

export type Kind = ServiceType | InnerType;

export enum SStatus {
    ACTIVE = 0,
    DISABLE = 1,
    NONE = 2,
}

export interface SDKServiceStatus {
    readonly status: SStatus;
    readonly reason: string;
}

/** All services of a run by kind and implementation: scripts in a web page, forwarders to native code on a phone. */
class Registered extends Singleton {
    readonly services = new Map<Kind, Map<ImplType, unknown>>();
}

class ServiceManager {
    private get _services() {
        return Singleton.Of(Registered).services;
    }

    registerService(kind: Kind, impl: ImplType, service: unknown) {
        const known = this._services.get(kind);
        if (known) known.set(impl, service);
        else this._services.set(kind, new Map([[impl, service]]));
    }

    getService<K extends Kind>(kind: K, impl: ImplType): Contracts[K] {
        const service = this._services.get(kind)?.get(impl);
        if (service) return service as Contracts[K];
        const message = `find registered service failed, serviceType: ${kind}, instanceType: ${impl}`;
        throw knowingFault(SDKCodes.main.common.service_undefined, message);
    }

    getServiceInstances(kind: Kind): ImplType[] {
        return [...(this._services.get(kind)?.keys() ?? [])];
    }

    getServiceStatus(kind: Kind): SDKServiceStatus {
        return this._services.has(kind)
            ? { status: SStatus.ACTIVE, reason: 'registered' }
            : { status: SStatus.NONE, reason: 'unregistered' };
    }
}

export const serviceManager = new ServiceManager();
