import { loadEnv, type Plugin } from 'vite';
import type { GatewayInfo } from '../src/data/remote/LinkSelector';
import type { PackageConfig } from '../src/data/remote/PackageConfigMgr';
import { Servers } from '../tests/outside/Servers';

/** The numbers under which a package names the protocols of its servers. */
const Http = 200;
const Https = 201;

/** Lets the page speak with the servers of its deployment, if it has any. */
export function AllowServers(mode: string): Plugin {
    const { VITE_GATEWAY_URL, VITE_TIME_SERVICE_URL, VITE_ENDING_FILMS_URL, ...others } = loadEnv(mode, process.cwd());
    const { RemoteConfig }: Partial<PackageConfig> = JSON.parse(others.VITE_PACKAGE_CONFIG ?? '{}');
    const films = OriginsOf(VITE_ENDING_FILMS_URL);
    const servers = [
        ...OriginsOf(VITE_GATEWAY_URL, VITE_TIME_SERVICE_URL),
        ...(RemoteConfig?.Gateways ?? []).map(Origin),
        // Whether a film is there is asked before it is played.
        ...films,
    ];
    return {
        name: 'servers',
        transformIndexHtml: (html) =>
            html
                .replace("connect-src 'self'", ["connect-src 'self'", ...servers].join(' '))
                .replace("media-src 'self'", ["media-src 'self'", ...films].join(' ')),
    };
}

/** What lies beside the page needs no word. */
function OriginsOf(...urls: readonly (string | undefined)[]) {
    return urls.flatMap((url) => (url && URL.canParse(url) ? [new URL(url).origin] : []));
}

function Origin({ ProtocolType, Address, Port }: GatewayInfo) {
    return `${ProtocolType === Https ? 'https' : 'http'}://${Address}:${Port}`;
}

/** For `npm start -- --servers`: the page speaks with stand-ins on this machine. */
export async function StartServers(servers = new Servers()) {
    const url = await servers.Start();
    const Gateways = [{ ProtocolType: Http, Address: '127.0.0.1', Port: Number(new URL(url).port), Priority: 0 }];
    const RemoteConfig = { AccessKey: 'test', Gateways };
    const page: PackageConfig = {
        ProjectId: 'test',
        PackageId: 'page',
        VersionCode: 1,
        VersionName: '1',
        RemoteConfig,
    };
    process.env.VITE_GATEWAY_URL = url;
    process.env.VITE_TEST_LEADERBOARD = 'test';
    process.env.VITE_TIME_SERVICE_URL = `${url}/time`;
    process.env.VITE_PACKAGE_CONFIG = JSON.stringify(page);
}
