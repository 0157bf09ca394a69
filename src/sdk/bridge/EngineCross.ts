import { SDKCodes } from '../errors/SDKCodes';
import { knowingFault } from '../errors/SDKError';
import { EngineRefMgr } from './EngineRefMgr';
import { Uncaught } from './NativeCross';
import { type Handles, transFrom } from './Transformers';

/** The way from native code to the objects that were lent to it. */
export class EngineCross {
    constructor(private readonly _native: Handles) {}

    /** `values` is a list of JSON texts; the answer is JSON, too. */
    invoke(handle: number, method: string, values: string): string | undefined {
        try {
            const texts: string[] = JSON.parse(values);
            const object = EngineRefMgr.Instance.get(handle) as
                | Record<string, (...values: unknown[]) => unknown>
                | undefined;
            if (!object) {
                const message = `engine proxy object not exist, handle: ${handle}, method: ${method}`;
                throw knowingFault(SDKCodes.main.common.engine_proxy_not_found, message);
            }
            return JSON.stringify(object[method](...texts.map((text) => transFrom(text, this._native))));
        } catch (error) {
            throw Uncaught(error);
        }
    }

    deference(handle: number) {
        EngineRefMgr.Instance.unRef(handle);
    }
}
