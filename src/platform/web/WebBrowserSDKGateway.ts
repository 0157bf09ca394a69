import { Answer } from '../../core/async/Answers';
import { AsyncResult } from '../../core/async/AsyncResult';
import { host } from '../../engine/Engine';
import { HTTP_POST } from '../../net/Http';
import type { ISDKGateway, SDKGatewayParam } from '../SDK';

/** Asks the studio's gateway, if this deployment has one. */
export class WebBrowserSDKGateway implements ISDKGateway {
    get Enable() {
        return host.system.settings.gatewayUrl !== '';
    }

    Distribute({ httpPath, data }: SDKGatewayParam) {
        const { gatewayUrl, gatewayProduct, gatewayToken } = host.system.settings;
        if (!this.Enable) return Answer<string>(new Error('This game has no gateway'));
        const headers = {
            'Game-Id': gatewayProduct,
            'App-Id': gatewayProduct,
            'Api-Gateway-Path': 'leaderboard',
            Authorization: `Bearer ${gatewayToken}`,
        };
        const answer = new AsyncResult<string>();
        HTTP_POST(gatewayUrl + httpPath, data, { headers }).On((reply) => {
            answer.Run(() => reply.Result?.text ?? reply.Error);
        });
        return answer;
    }
}
