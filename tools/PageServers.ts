import { loadEnv, type Plugin } from 'vite';
import type { GatewayInfo } from '../src/data/remote/LinkSelector';
import type { PackageConfig } from '../src/data/remote/PackageConfigMgr';
import { Servers } from '../tests/Servers';

/** The numbers under which a package names the protocols of its servers. */
const Http = 200;
const Https = 201;

/** Lets the page speak with the servers of its deployment, if it has any. */
export function AllowServers(mode: string): Plugin {
    const { VITE_GATEWAY_URL, VITE_TIME_SERVICE_URL, VITE_PACKAGE_CONFIG = '{}' } = loadEnv(mode, process.cwd());
    const { RemoteConfig }: Partial<PackageConfig> = JSON.parse(VITE_PACKAGE_CONFIG);
    const single = [VITE_GATEWAY_URL, VITE_TIME_SERVICE_URL].filter((url) => url);
    const allowed = [
        "'self'",
        ...single.map((url) => new URL(url).origin),
        ...(RemoteConfig?.Gateways ?? []).map(Origin),
    ];
    return {
        name: 'servers',
        transformIndexHtml: (html) => html.replace("connect-src 'self'", `connect-src ${allowed.join(' ')}`),
    };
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
