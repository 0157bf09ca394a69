/*
 * Finds a gateway host by pinging all configured ones at once, then posts requests to the winner.
 * `distribute` starts such a race only when no host is chosen, and a request that gets no reply
 * clears the choice, so the next one races again. `request` does the sending for both and fills
 * the caller's `trace` on the way, which is logged once the outcome is known.
 */
import { host } from '../../engine/Engine';
import { SDKCodes } from '../errors/SDKCodes';
import { IsRecord } from '../errors/SDKError';
import { GatewayServiceError } from '../errors/ServiceErrors';
import { NetLog } from '../log/AKLogger';
import { StubAwait, Tasker } from '../Tasker';
import { GatewayRequestInfo, type GatewayRespondInfo } from './GatewayRequests';
import { HidePrivate, type Trace, WriteHeaders } from './Trace';

const { gateway_connect_failed, gateway_request_failed, gateway_respond_error } = SDKCodes.main.business.network;
const TIMEOUT = 15_000;

/** Sends requests to whichever of the gateway's hosts answers first. */
export class NetworkRequestHelper {
    /** The chosen one, until it fails us. */
    private _host = '';
    /**
     * Without duplicates, in the order of the configuration; fixed once the helper is built.
     */
    private readonly _hosts: readonly string[];
    private _clientIp = '';

    constructor(gateway_config: unknown) {
        this._hosts = ReadHosts(gateway_config);
    }

    getHost() {
        return this._host;
    }

    /** Our own address, as the gateway has last seen it. */
    getClientIp() {
        return this._clientIp;
    }

    /** Asks all hosts at once; the first to answer is chosen. */
    routeManage(): Tasker<string> {
        return Tasker.empty().hookMap<string>((_, resolve, reject) => {
            // Both belong to this one race: `failed` counts the hosts that are out, `open` turns
            // false once the result is settled.
            let failed = 0;
            let open = true;
            const end = (chosen: string, trace: Trace) => {
                // A slower host may still answer after the winner; without this check it would
                // replace the chosen host.
                if (!open) return;
                open = false;
                this._host = chosen;
                NetLog.connectLog({ requestHost: chosen, ...trace });
                if (chosen) resolve(chosen);
                else reject(GatewayServiceError.netServiceError(gateway_connect_failed));
            };
            const ping = new GatewayRequestInfo({ httpPath: 'ping' });
            for (const name of this._hosts) {
                // One trace for each host, so that the log shows the exchange that settled the
                // race and no mixture of several.
                const trace: Trace = {};
                this.request(ping, name, trace).await(
                    new StubAwait({
                        onSuccess: () => end(name, trace),
                        onError: () => {
                            // Only the last failure ends the race: with three hosts, two may fail
                            // while the third is still awaited.
                            if (++failed === this._hosts.length) end('', trace);
                        },
                    }),
                );
            }
            // With no hosts the loop starts nothing, so without this line the task would never
            // settle.
            if (!this._hosts.length) end('', {});
        });
    }

    distribute(request: GatewayRequestInfo): Tasker<GatewayRespondInfo> {
        const trace: Trace = this._host ? { requestHost: this._host } : {};
        const log = () => NetLog.distributeLog(trace);
        // The host is looked up when the task runs, so a choice lost since the call leads to a new
        // race.
        return Tasker.from2(() => (this._host ? Tasker.just(this._host) : this.routeManage()))
            .flatMap((name) => this.request(request, name, trace))
            .map((body) => {
                log();
                return { body };
            })
            .whenError((error) => {
                log();
                return error;
            });
    }

    private request({ httpPath, header, body = '' }: GatewayRequestInfo, name: string, trace: Trace): Tasker<string> {
        return Tasker.empty().hookMap<string>((_, resolve, reject) => {
            const fail = (code: number, cause?: unknown) => {
                const error = GatewayServiceError.netServiceError(code, cause);
                const { code: errorCode, message: errorMessage, stack: errStack = '' } = error;
                // The trace is completed before `reject`, because the callers log it as soon as
                // they learn of the failure.
                Object.assign(trace, { requestResult: 'failed', errStack, errorCode, errorMessage });
                reject(error);
            };
            Object.assign(trace, { requestHeader: WriteHeaders(header), startTime: `${host.clock.Now}` });
            const url = `https://${name}/${httpPath.replace(/^\//, '')}`;
            host.http.Send({ method: 'POST', url, headers: header, body, timeout: TIMEOUT }, (error, reply) => {
                trace.endTime = `${host.clock.Now}`;
                if (!reply) {
                    // Another host may still answer: the next request looks for one.
                    if (this._host === name) this._host = '';
                    return fail(gateway_request_failed, error);
                }
                // Here the host did answer, so it stays chosen although the request fails.
                // Statuses from 200 to 399 count as success.
                if (reply.status < 200 || reply.status >= 400) return fail(gateway_respond_error);
                // Taken from each successful reply, pings included; a reply without this header
                // empties it.
                this._clientIp = Header(reply.headers, 'Client-Ip');
                trace.respondHeader = WriteHeaders(reply.headers);
                // Only the log gets the masked text; the caller receives the reply untouched.
                trace.respondText = HidePrivate(reply.text);
                trace.requestResult = 'success';
                resolve(reply.text);
            });
        });
    }
}

/** Every host with its port, but for those of accelerated lines. */
function ReadHosts(config: unknown): string[] {
    const regions = List(config);
    const routes = regions.flatMap(({ routeList }) => List(routeList)).filter(({ protocol }) => protocol !== 'DCDN');
    const hosts = routes
        .flatMap(({ hostList }) => List(hostList))
        .map(({ default_host, default_port }) => {
            const name = String(default_host);
            // A port within the name wins over `default_port`: `fast.test:2` stays as it is, while
            // `slow.test` with port 1 becomes `slow.test:1`.
            return name.includes(':') ? name : `${name}:${default_port}`;
        });
    // A host listed under several routes is pinged once, and the first mention sets its place.
    return [...new Set(hosts)];
}

function List(value: unknown): readonly Readonly<Record<string, unknown>>[] {
    // The configuration is unchecked data: what is no array counts as empty, and entries that are
    // no objects are dropped, so the destructuring above cannot fail on null.
    return Array.isArray(value) ? value.filter(IsRecord) : [];
}

export function Header(headers: Readonly<Record<string, string>>, name: string) {
    // Header names are case-insensitive in HTTP, so `client-ip` is found as `Client-Ip`; a missing
    // header gives an empty text.
    const found = Object.keys(headers).find((one) => one.toLowerCase() === name.toLowerCase());
    return found ? headers[found] : '';
}
