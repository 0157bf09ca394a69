import { AsyncResult } from '../core/async/AsyncResult';
import { FrameworkEventDefine } from '../core/events/FrameworkEventDefine';
import { FrameworkEventSingle } from '../core/events/FrameworkEventSingle';
import { Log } from '../core/Log';
import { EParamKeys } from '../data/remote/RemoteConfigKeys';
import { RemoteConfigMgr } from '../data/remote/RemoteConfigMgr';
import { LikeSample } from '../data/save/LikeSample';
import { host } from '../engine/Engine';
import type { HttpReply, HttpRequest } from '../engine/Host';

export interface HttpOptions {
    /** Milliseconds; 10 seconds when absent. */
    readonly timeout?: number;
    readonly headers?: Readonly<Record<string, string>>;
    /** The player need not wait for it. */
    readonly freed?: boolean;
    /** The caller's own; whoever hears of the request finds it there. */
    readonly state?: unknown;
    /** The reply is no text, and no longer than that. */
    readonly maxBytes?: number;
}

/** A request under way; the same record announces its beginning and its end. */
export interface HttpContext {
    readonly type: HttpRequest['method'];
    readonly url: string;
    readonly freed: boolean;
    readonly state?: unknown;
}

/** Asks for `url`. The names of the reply's headers are in small letters; any status but 200 is an error. */
export function HTTP_GET(url: string, options?: HttpOptions) {
    return Send('GET', url, undefined, options);
}

export function HTTP_HEAD(url: string, options?: HttpOptions) {
    return Send('HEAD', url, undefined, options);
}

export function HTTP_POST(url: string, body: string, options?: HttpOptions) {
    return Send('POST', url, body, options);
}

/** Asks the gateway, with the key that the remote configuration has brought; without one there is no header. */
export function GatewayGet(url: string, state?: unknown, timeout?: number) {
    return HTTP_GET(url, { headers: gatewayHeaders(), state, timeout });
}

export function GatewayPost(url: string, body: string, state?: unknown, timeout?: number) {
    return HTTP_POST(url, body, { headers: gatewayHeaders(), state, timeout });
}

function gatewayHeaders() {
    return LikeSample(RemoteConfigMgr.Instance.GetParsedParamValue(EParamKeys.GW_HEADER), { 'Gw-Key': '' });
}

function Send(
    method: HttpRequest['method'],
    url: string,
    body: string | undefined,
    { timeout, headers, freed = false, state, maxBytes }: HttpOptions = {},
) {
    const answer = new AsyncResult<HttpReply>();
    const context: HttpContext = { type: method, url, freed, state };
    host.http.Send({ method, url, headers, body, maxBytes, timeout: timeout || 10_000 }, (error, reply) => {
        Log.Debug(`${method} ${url.split('?')[0]}: ${reply?.status ?? error}`);
        FrameworkEventSingle.Instance.Dispatch(FrameworkEventDefine.HTTP_RESPONSE, context);
        answer.Run(() => {
            if (!reply) return error ?? new Error('no reply');
            if (reply.status !== 200) return new Error(`HTTP ${reply.status}`);
            const small = Object.entries(reply.headers).map(([name, value]) => [name.toLowerCase(), value]);
            return { ...reply, headers: Object.fromEntries(small) };
        });
    });
    FrameworkEventSingle.Instance.Dispatch(FrameworkEventDefine.HTTP_REQUEST, context);
    return answer;
}
