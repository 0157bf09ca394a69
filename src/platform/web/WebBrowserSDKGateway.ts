import { AsyncResult } from '../../core/AsyncResult';
import { host } from '../../engine/Engine';
import type { ISDKGateway, SDKGatewayParam } from '../SDK';

/** Asks the studio's gateway, if this deployment has one. */
export class WebBrowserSDKGateway implements ISDKGateway {
    get Enable() {
        return host.system.settings.gatewayUrl !== '';
    }

    Distribute({ httpPath, data }: SDKGatewayParam) {
        const answer = new AsyncResult<string>();
        const { gatewayUrl, gatewayProduct, gatewayToken } = host.system.settings;
        if (!this.Enable) {
            answer.Run(() => new Error('This game has no gateway'));
            return answer;
        }
        const headers = {
            'Game-Id': gatewayProduct,
            'App-Id': gatewayProduct,
            'Api-Gateway-Path': 'leaderboard',
            Authorization: `Bearer ${gatewayToken}`,
        };
        const request = { method: 'POST', url: gatewayUrl + httpPath, headers, body: data, timeout: 10000 } as const;
        host.http.Send(request, (error, reply) => {
            answer.Run(() => {
                if (!reply) return error ?? new Error('no reply');
                return reply.status === 200 ? reply.text : new Error(`The gateway answers ${reply.status}`);
            });
        });
        return answer;
    }
}
