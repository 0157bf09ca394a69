import { uuid } from '../utils/RandomIds';
import { SDKCodes } from './SDKCodes';

/** An error with a code: the outside world's, or the SDK's own. */
export class ABSBusinessError extends Error {
    readonly code: string;
    override readonly cause: unknown;

    constructor(code: number | string, message: string, cause?: unknown) {
        super(message);
        this.code = String(code);
        this.cause = cause;
    }
}

/** What the callers of the SDK get: which area failed, what lay beneath it, and an id by which logs find it. */
export class SDKError extends ABSBusinessError {
    /** More about it, from the native SDK. */
    payload: unknown;
    readonly subCode: string;
    readonly subMessage: string;
    readonly traceId: string;

    constructor(
        code: number | string,
        message: string,
        cause?: unknown,
        traceId?: string,
        subCode?: string,
        subMessage?: string,
    ) {
        super(code, message, cause);
        const beneath = Innermost(cause);
        this.subCode = subCode || beneath.code;
        this.subMessage = subMessage || beneath.message;
        this.traceId = traceId || uuid();
    }

    getStack() {
        return [
            `main code: ${this.code}`,
            `main message: ${this.message}`,
            `sub code: ${this.subCode}`,
            `sub message: ${this.subMessage}`,
            `trace id: ${this.traceId}`,
        ].join('\n');
    }

    /** With all that caused it. */
    getStackTrace() {
        let text = this.getStack();
        let cause = this.cause;
        for (; cause instanceof SDKError; cause = cause.cause) {
            text += `${causeLine}code: ${cause.code}\n${cause.message}`;
        }
        return cause === undefined || cause === null ? text : text + causeLine + Describe(cause);
    }
}

const causeLine = '\n---------------\ncause:\n';

/** The code and the message of the last business error in a chain of causes. */
function Innermost(cause: unknown) {
    let code = '';
    let message = '';
    for (; cause instanceof ABSBusinessError; cause = cause.cause) ({ code, message } = cause);
    if (!message && cause !== undefined && cause !== null) message = Describe(cause);
    return { code, message };
}

function Describe(cause: unknown) {
    if (cause instanceof Error) return cause.stack || cause.message;
    return typeof cause === 'string' ? cause : ToText(cause);
}

/** A fault of the framework: its configuration, its services, its bridge. */
export function knowingFault(code: number, message: string, cause?: unknown) {
    return new SDKError(code, message, cause);
}

export function fault(message: string, cause?: unknown) {
    return knowingFault(SDKCodes.main.common.unknown_error, message, cause);
}

/** Whatever was thrown or received, as an `SDKError`. */
export function convert(thrown: unknown): SDKError {
    if (thrown instanceof SDKError) return thrown;
    if (thrown instanceof Error) return fault(thrown.message, thrown);
    if (!IsRecord(thrown)) return fault(typeof thrown === 'string' ? thrown : ToText(thrown));
    const trace = thrown.trace_id ?? thrown.trace_ID;
    if (!('code' in thrown) || trace === undefined) return fault(String(thrown.message ?? ToText(thrown)));
    const { code, message, sub_code, sub_message, payload } = thrown;
    const texts = [trace, sub_code, sub_message].map((value) => String(value ?? ''));
    const error = new SDKError(String(code), String(message ?? ''), undefined, ...texts);
    error.payload = payload;
    return error;
}

export function errMsg(thrown: unknown) {
    return thrown instanceof Error ? thrown.message : String(thrown);
}

export function IsRecord(value: unknown): value is Readonly<Record<string, unknown>> {
    return typeof value === 'object' && value !== null;
}

/** JSON, if it can be written so: what was thrown may lead back to itself. */
function ToText(value: unknown) {
    try {
        return JSON.stringify(value) ?? String(value);
    } catch {
        return String(value);
    }
}
