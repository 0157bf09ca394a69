import { host } from '../../engine/Engine';
import { errMsg, IsRecord } from '../errors/SDKError';
import { Header } from '../gateway/NetworkRequestHelper';
import type { Settings } from '../ServiceConfig';
import { services } from '../Services';
import { SDKVoid, Tasker } from '../Tasker';
import { toJson } from '../utils/Json';
import type { LogRecord } from './AKLogger';

const PATH = '/adtrace.v2/client_event_multiple';
const TIMEOUT = 10_000;

/** Hosts by region, in lists of which a later one serves when those before it have failed. */
type Gateways = Readonly<Partial<Record<'overseas' | 'mainland', readonly (readonly string[])[]>>>;

/** The server has read the records, and does not want them. */
export class Refusal extends Error {}

/** HTTP's words for that: they make no sense, or are too many. */
const refusals: readonly number[] = [400, 413, 422];

/** Posts batches of records to whichever log server answers. */
export class LogUploader {
    private readonly _key: string;
    /** All servers in the order in which they are tried, over and over. Each has two chances in a round. */
    private readonly _hosts: readonly string[];
    private _turn = 0;

    constructor({ log_gateways, log_access_key }: Settings) {
        const region = services.device.isChineseMainland() ? 'mainland' : 'overseas';
        const lists = (log_gateways as Gateways | undefined)?.[region] ?? [];
        this._hosts = lists.flatMap((list) => {
            const first = Math.floor(host.clock.Random() * list.length);
            const turned = [...list.slice(first), ...list.slice(0, first)];
            return [...turned, ...turned];
        });
        this._key = String(log_access_key ?? '');
    }

    upload(msg_tag: string, data_array: readonly LogRecord[]): Tasker<SDKVoid> {
        return Tasker.from2(() => this.post(toJson({ msg_tag, client_info: describeClient(), data_array }))).map(
            (text) => {
                const reply: unknown = JSON.parse(text);
                if (IsRecord(reply) && reply.status === 1) return SDKVoid.INSTANCE;
                throw new Refusal(`Unexpected response: ${toJson(reply)}`);
            },
        );
    }

    private post(body: string): Tasker<string> {
        return Tasker.empty().hookMap<string>((_, resolve, reject) => {
            const turn = this._turn;
            const name = this._hosts[turn];
            if (!name) throw new Error('No log gateway address is configured.');
            const fail = (why: string, status = 0) => {
                const Reason = refusals.includes(status) ? Refusal : Error;
                reject(new Reason(`Log upload failed: ${why}`));
            };
            const headers = { 'Gw-Key': this._key, 'Gw-Compress-Type': 'NONE' };
            const url = `https://${name}${PATH}`;
            host.http.Send({ method: 'POST', url, headers, body, timeout: TIMEOUT }, (error, reply) => {
                // The other queue may have gone on to the next one already.
                if ((!reply || reply.status >= 500) && turn === this._turn) {
                    this._turn = (turn + 1) % this._hosts.length;
                }
                if (!reply) return fail(errMsg(error));
                if (reply.status < 200 || reply.status >= 400) {
                    return fail(`HTTP status code ${reply.status}`, reply.status);
                }
                const code = Header(reply.headers, 'Gw-Code');
                if (code !== '1') return fail(`Gw-Code ${code}`);
                resolve(reply.text);
            });
        });
    }
}

function describeClient() {
    const { device, pack } = services;
    return {
        app_key: pack.getAppKey(),
        device_id: device.getBwDeviceId(),
        sdk_version: pack.getSdkVersion(),
        log_env: pack.getLogEnv(),
    };
}
