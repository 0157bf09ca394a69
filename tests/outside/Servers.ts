import { createServer, type IncomingMessage, type ServerResponse } from 'node:http';
import type { AddressInfo } from 'node:net';
import { UserCentre } from './UserCentre';

/** How a server answers that is not well. */
export type Illness = 'silent' | 'refuses' | 'no JSON' | 'code 7' | 'status 204' | 'status 500' | 'breaks off';

type Handler = (body: Readonly<Record<string, unknown>>) => object;

/**
 * Small stand-ins for the servers that a deployment may have: remote configuration, the gateway with its leaderboard
 * and with accounts, and the time. For tests, and for `npm start -- --servers`.
 */
export class Servers {
    /** By path; absent ones are well. */
    readonly ill = new Map<string, Illness>();
    /** What has been asked, with the headers that came along. */
    readonly asked: { path: string; headers: IncomingMessage['headers']; body: Readonly<Record<string, unknown>> }[] =
        [];
    /** What the remote configuration says. */
    config: object = { phase_flag: 1, module_infos: [], param_infos: [], gateways: [] };
    version: object = { update_type: 0, must_update: false, need_apply: false, notice: '' };
    readonly users = new UserCentre();
    private readonly _ranking: unknown[] = [];
    private readonly _handlers: Readonly<Record<string, Handler>> = {
        ...this.users.handlers,
        '/remote-config/config/GetPhaseConfig': () => ({ code: 0, info: '', data: this.config }),
        '/remote-config/config/VersionCheck': () => ({ code: 0, info: '', data: this.version }),
        '/game/queue/up': ({ target_id }) => {
            if (!this._ranking.includes(target_id)) this._ranking.push(target_id);
            return { code: 0, info: '' };
        },
        '/game/GetSomeOneByIdAndServerId': ({ target_id }) => ({
            code: 0,
            info: '',
            data: { item: target_id, ranking: this._ranking.indexOf(target_id) + 1 },
        }),
        '/game/AccountLogin': ({ account }) =>
            account === '陌生人' ? { code: 5, info: 'unknown' } : { code: 0, info: '' },
        '/time': () => ({ data: { t: `${Date.now()}` } }),
    };
    private readonly _server = createServer((request, response) => this.Answer(request, response));

    /** Their common address. */
    async Start() {
        await new Promise<void>((listening) => this._server.listen(0, '127.0.0.1', listening));
        return `http://127.0.0.1:${(this._server.address() as AddressInfo).port}`;
    }

    Stop() {
        this._server.closeAllConnections();
        this._server.close();
    }

    private async Answer(request: IncomingMessage, response: ServerResponse) {
        let text = '';
        for await (const piece of request) text += piece;
        const path = request.url ?? '';
        const body = JSON.parse(text || '{}');
        // The page comes from another port, and asks first whether it may.
        response.setHeader('Access-Control-Allow-Origin', '*');
        response.setHeader('Access-Control-Allow-Headers', '*, Authorization');
        if (request.method === 'OPTIONS') return response.end();
        response.setHeader('Client-Ip', '127.0.0.1');
        response.setHeader('Gw-Code', '1');
        this.asked.push({ path, headers: request.headers, body });
        const illness = this.ill.get(path);
        if (illness === 'silent') return undefined;
        if (illness === 'refuses') return request.socket.destroy();
        if (illness === 'breaks off') {
            response.writeHead(200, { 'Content-Length': 100 }).write('{"code":');
            return setTimeout(() => request.socket.destroy(), 20);
        }
        if (illness === 'no JSON') return response.end('<html>');
        if (illness === 'code 7') return response.end('{"code":7,"info":"closed"}');
        const handler = this._handlers[path];
        if (illness || !handler) return response.writeHead(Number(illness?.slice(-3) ?? 404)).end('{"code":0}');
        return response.end(JSON.stringify(handler(body)));
    }
}
