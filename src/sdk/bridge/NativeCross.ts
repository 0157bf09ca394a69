import { SDKCodes } from '../errors/SDKCodes';
import { convert, fault, IsRecord, knowingFault } from '../errors/SDKError';
import { getMobileImplName, type ImplType, ServiceType } from '../Kinds';
import { logger } from '../log/Logger';
import { Forward, type Handles, transFrom, transTo } from './Transformers';

/** Calls a static method of a native class; on Android the signature comes before the values. */
export type CallStaticMethod = (className: string, method: string, ...values: (string | number)[]) => unknown;

/** The raw calls of one system: `reply` is the text of [result, error]. */
interface NativeEntry {
    invoke(call: CallStaticMethod, handle: number, method: string, values: string): unknown;
    deference(call: CallStaticMethod, handle: number): void;
}

const androidClass = 'com/bw/tundra/cross/engine2/Engine2CrossAdapter';
const entries: Readonly<Record<string, NativeEntry>> = {
    ANDROID: {
        invoke: (call, handle, method, values) =>
            call(
                androidClass,
                'invoke',
                '(ILjava/lang/String;Ljava/lang/String;)Ljava/lang/String;',
                handle,
                method,
                values,
            ),
        deference: (call, handle) => call(androidClass, 'deference', '(I)V', handle),
    },
    IOS: {
        invoke: (call, handle, method, values) =>
            call('EngineExtern2', 'invoke:methodName:args:', String(handle), method, values),
        deference: (call, handle) => call('EngineExtern2', 'unref:', String(handle)),
    },
};

/** The handle of the native SDK itself, and of nothing. */
const UNDEFINED_HANDLE = -1;

/** The way from here to the services of the native SDK. */
export class NativeCross implements Handles {
    private readonly _entry: NativeEntry;
    private readonly _services = new Map<string, object>();

    constructor(
        platform: string,
        private readonly _call: CallStaticMethod,
    ) {
        const entry = entries[platform];
        if (!entry)
            throw fault(`native platform "MOBILE" with "${platform}" is unsupported, please contact developer!`);
        this._entry = entry;
    }

    /** Has every method of the native service, which is looked for at the first call. */
    findService(kind: ServiceType, impl: ImplType): object {
        const key = `${kind}/${impl}`;
        let handle = UNDEFINED_HANDLE;
        const service =
            this._services.get(key) ??
            Forward((method, values) => {
                if (handle === UNDEFINED_HANDLE) handle = this.findHandle(kind, impl);
                return this.invoke(handle, method, ...values);
            });
        this._services.set(key, service);
        return service;
    }

    /** Throws what native code reports as an error. */
    invoke(handle: number, method: string, ...values: unknown[]) {
        try {
            return transFrom(this.ask(handle, method, values), this);
        } catch (error) {
            throw Uncaught(error);
        }
    }

    deference(handle: number) {
        try {
            this._entry.deference(this._call, handle);
        } catch (error) {
            logger.e('deference error:', convert(error).getStackTrace());
        }
    }

    /** The text of the result; empty when there is none. */
    private ask(handle: number, method: string, values: readonly unknown[]): string {
        const texts = JSON.stringify(values.map(transTo));
        const [result, error] = JSON.parse(String(this._entry.invoke(this._call, handle, method, texts)));
        if (IsPresent(result)) return result;
        if (IsPresent(error)) throw transFrom(error, this);
        return '';
    }

    private findHandle(kind: ServiceType, impl: ImplType) {
        const name = getMobileImplName(impl);
        try {
            const found: unknown = JSON.parse(this.ask(UNDEFINED_HANDLE, 'findService', [ServiceType[kind], name]));
            if (IsRecord(found) && typeof found.__ref === 'number' && found.__ref !== UNDEFINED_HANDLE) {
                return found.__ref;
            }
        } catch (error) {
            logger.e('findService error:', convert(error).getStackTrace());
        }
        const message = `find native service failed, serviceType:${ServiceType[kind]}, instanceType:${name}`;
        throw knowingFault(SDKCodes.main.common.service_undefined, message);
    }
}

function IsPresent(text: unknown): text is string {
    return typeof text === 'string' && text !== '' && text !== 'null';
}

/** Nobody on this side may catch it, so it is told once, and goes on its way. */
export function Uncaught(error: unknown) {
    logger.e(convert(error).getStackTrace());
    return error;
}
