import { AsyncResult } from '../../core/async/AsyncResult';
import { EProtocolType, LinkSelector } from '../../data/remote/LinkSelector';
import type { RemoteConfigSettings } from '../../data/remote/PackageConfigMgr';
import { KindOf, ParseJson } from '../../data/save/Kind';
import { HTTP_POST } from '../../net/Http';

/** The service has understood, and refuses. */
export class RemoteConfigError extends Error {
    constructor(
        readonly code: number,
        info: string,
    ) {
        super(info);
    }
}

/** No server of the service can be reached. */
export class UnreachableError extends Error {}

/**
 * Asks the service that configures the game from afar; the result is the record that it answers with. A server that
 * does not answer is followed by the next.
 */
export function AskRemoteConfig(
    { AccessKey, Gateways }: RemoteConfigSettings,
    question: 'GetPhaseConfig' | 'VersionCheck',
    about: Readonly<Record<string, unknown>>,
) {
    const answer = new AsyncResult<object>();
    const servers = new LinkSelector(Gateways, EProtocolType.HTTP, EProtocolType.HTTPS);
    const askNext = (failure: Error) => {
        const server = servers.GetBestLink().Result;
        if (typeof server !== 'string') return answer.Run(() => failure);
        const url = `${server}/remote-config/config/${question}`;
        HTTP_POST(url, JSON.stringify(about), { headers: { 'Gw-key': AccessKey } }).On((reply) => {
            const { Result } = reply;
            if (Result) answer.Run(() => Read(Result.text));
            else askNext(reply.Error ?? failure);
        });
    };
    askNext(new UnreachableError('Not found any available uri to request remote config.'));
    return answer;
}

function Read(text: string) {
    const { code, info, data } = (ParseJson(text) ?? {}) as { code?: unknown; info?: unknown; data?: unknown };
    if (typeof code === 'number' && code !== 0) return new RemoteConfigError(code, String(info));
    if (code === 0 && KindOf(data) === 'record') return data as object;
    return new Error('The answer cannot be read');
}
