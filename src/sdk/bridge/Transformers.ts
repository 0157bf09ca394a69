import { convert, IsRecord, SDKError } from '../errors/SDKError';
import { toJson } from '../utils/Json';
import { EngineRefMgr } from './EngineRefMgr';

/** Calls an object of the other side by its handle, and lets go of one. */
export interface Handles {
    invoke(handle: number, method: string, ...values: unknown[]): unknown;
    deference(handle: number): void;
}

interface Transformer {
    handled(value: object): boolean;
    transTo(value: object): string;
    transFrom(record: Readonly<Record<string, unknown>>, native: Handles): unknown;
}

const errors: Transformer = {
    handled: (value) =>
        value instanceof SDKError ||
        ('code' in value && 'sub_code' in value && ('trace_id' in value || 'trace_ID' in value)),
    transTo: (value) => {
        const { code, cause, payload, subCode, subMessage, traceId } = convert(value);
        return toJson({ code, cause, payload, subCode, subMessage, traceId });
    },
    transFrom: convert,
};

const maps: Transformer = {
    handled: (value) => value instanceof Map || ('__cross_identity' in value && value.__cross_identity === '_Map'),
    transTo: (value) => toJson(value instanceof Map ? { __cross_identity: '_Map', data: value } : value),
    transFrom: ({ data }) => new Map(Object.entries(data ?? {})),
};

/** Objects that stay where they are: the other side gets a handle, and calls them by it. */
const lent: Transformer = {
    handled: (value) => '__ref' in value || ('__cross_identity' in value && value.__cross_identity === '_Proxy'),
    transTo: (value) => toJson(Object.assign(value, { __ref: EngineRefMgr.Instance.ref(value) })),
    transFrom: ({ __ref }, native) => NativeObject(Number(__ref), native),
};

const chain = [errors, maps, lent];

/** A value as JSON for native code; what is nothing, zero, false or empty arrives there as null. */
export function transTo(value: unknown): string {
    if (!value) return 'null';
    const found = typeof value === 'object' ? chain.find((one) => one.handled(value)) : null;
    return found ? found.transTo(value) : toJson(value);
}

/** What native code has written. */
export function transFrom(text: string | undefined, native: Handles): unknown {
    if (!text?.trim()) return undefined;
    const value: unknown = JSON.parse(text);
    if (!IsRecord(value)) return value;
    const found = chain.find((one) => one.handled(value));
    return found ? found.transFrom(value, native) : value;
}

/** Any method can be called on it, once: then native code may forget the object. */
function NativeObject(handle: number, native: Handles) {
    return Forward((method, values) => {
        try {
            return native.invoke(handle, method, ...values);
        } finally {
            native.deference(handle);
        }
    });
}

/** An object whose every member is a method that others carry out. */
export function Forward(call: (method: string, values: unknown[]) => unknown): object {
    return new Proxy<Record<string | symbol, unknown>>(
        {},
        {
            get(own, member) {
                // The language itself asks for these, to await or print an object.
                if (typeof member === 'symbol' || member === 'then' || member === 'toJSON' || member in own) {
                    return own[member];
                }
                return (...values: unknown[]) => call(member, values);
            },
        },
    );
}
