import type { Build, Launched } from '../Build';
import { ImplType, ServiceType } from '../Kinds';
import { ReadMobileConfig } from '../ServiceConfig';
import { serviceManager } from '../ServiceManager';
import { type Awaitable, type SDKVoid, Tasker } from '../Tasker';
import { EngineCross } from './EngineCross';
import { type CallStaticMethod, NativeCross } from './NativeCross';

/** The names under which native code finds us. */
const entryNames: Readonly<Record<string, string>> = { ANDROID: 'znq_android', IOS: 'znq_ios' };

/** What the start-up itself asks of native code. */
interface NativePackage {
    /** Which services there are. */
    getPackageConfig(): string;
    initializeSDK(): Awaitable<SDKVoid>;
}

/** On a phone every service lives in the native SDK, and scripts reach it over the bridge. */
export function mobileLaunch({ system }: Pick<Build, 'system'>, call: CallStaticMethod): Tasker<Launched> {
    return Tasker.just2(() => {
        const native = new NativeCross(system.platform, call);
        Object.assign(globalThis, { [entryNames[system.platform]]: new EngineCross(native) });
        const pack = native.findService(ServiceType.PackageService, ImplType.Default) as NativePackage;
        return {
            start: () =>
                Tasker.from2(() => {
                    for (const { kind, impl } of ReadMobileConfig(pack.getPackageConfig())) {
                        serviceManager.registerService(kind, impl, native.findService(kind as ServiceType, impl));
                    }
                    return pack.initializeSDK();
                }),
        };
    });
}
