import { beforeEach, expect, test } from 'vitest';
import { ForgetSingletons } from '../../core/Singleton';
import { StartEngine } from '../../engine/Engine';
import { HeadlessHost } from '../../engine/headless/HeadlessHost';
import { EProtocolType, LinkSelector } from './LinkSelector';
import { EModuleKeys, EParamKeys } from './RemoteConfigKeys';
import { EGatewayType, RemoteConfigMgr } from './RemoteConfigMgr';

beforeEach(() => {
    ForgetSingletons();
    StartEngine(new HeadlessHost());
});

test('an answer replaces what it brings, and everything else keeps its value or its default', () => {
    const config = RemoteConfigMgr.Instance;
    const Read = () => [config.IsModuleEnable(EModuleKeys.NO_AD, false), config.GetParamValue(EParamKeys.QLM1_URL)];
    expect(Read()).toEqual([false, null]);
    config.Refresh({ module_infos: [{ name: 'NoAd', enable: true }], param_infos: [{ name: 'QLM1Url', value: 'k' }] });
    expect(Read()).toEqual([true, 'k']);
    config.Refresh({ param_infos: [] });
    expect(Read()).toEqual([true, null]);
    config.Refresh({ module_infos: [] });
    expect(Read()).toEqual([false, null]);
});

test('servers are tried by priority, each once, and only those that speak the wanted protocol', () => {
    const server = (protocol: EProtocolType, priority: number, type = EGatewayType.CDN) => {
        return { type, protocol, priority, address: `s${priority}.test`, port: 8 };
    };
    RemoteConfigMgr.Instance.Refresh({
        gateways: [
            server(EProtocolType.HTTPS, 2),
            server(EProtocolType.TCP, 0),
            server(EProtocolType.HTTP, 1),
            server(EProtocolType.HTTPS, 0, EGatewayType.LOG),
        ],
    });
    const links = new LinkSelector(RemoteConfigMgr.Instance.GetCDNs(), EProtocolType.HTTP, EProtocolType.HTTPS);
    const Next = () => links.GetBestLink();
    expect([Next().Result, Next().Result]).toEqual(['http://s1.test:8', 'https://s2.test:8']);
    expect(Next().Error?.message).toBe('index outof range.');
    links.Reset();
    expect(Next().Result).toBe('http://s1.test:8');
});
