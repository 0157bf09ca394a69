import { IsRecord } from '../errors/SDKError';
import { services } from '../Services';
import { Tasker } from '../Tasker';
import type { Reply } from '../utils/Fields';
import { toJson } from '../utils/Json';
import { GatewayRequestInfo, type HttpPath, type ServicePath } from './GatewayRequests';

/** Asks a server behind the gateway, anew in every run; gives the whole reply {code, info, data}. */
export function ask(servicePath: ServicePath, httpPath: HttpPath, body: () => object): Tasker<Reply> {
    return Tasker.from2(() =>
        services.gateway.distribute(new GatewayRequestInfo({ servicePath, httpPath, body: toJson(body()) })),
    ).map(({ body: text }) => {
        const reply: unknown = JSON.parse(text);
        if (!IsRecord(reply)) throw new Error(`${httpPath}: the reply is no record`);
        return reply;
    });
}
