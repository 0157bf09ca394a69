import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { type Illness, Servers } from '../../../tests/outside/Servers';
import { FetchHttp } from '../../browser/FetchHttp';
import { EventDefine } from '../../core/events/EventDefine';
import { EventSingle } from '../../core/events/EventSingle';
import { ForgetSingletons } from '../../core/Singleton';
import { EProtocolType } from '../../data/remote/LinkSelector';
import { PackageConfigMgr } from '../../data/remote/PackageConfigMgr';
import { EModuleKeys } from '../../data/remote/RemoteConfigKeys';
import { RemoteConfigMgr } from '../../data/remote/RemoteConfigMgr';
import { UpdateDataMgr } from '../../data/remote/UpdateDataMgr';
import { host, StartEngine } from '../../engine/Engine';
import type { HttpReply } from '../../engine/Host';
import { FakeHttp, HeadlessHost } from '../../engine/headless/HeadlessHost';
import { GatewayPost } from '../../net/Http';
import type { AlertOptions } from '../../view/AlertMgr';
import { RemoteConfigBusiness } from './RemoteConfigBusiness';

const question = '/remote-config/config/GetPhaseConfig';
let servers: Servers;
let alerts: AlertOptions[];
let completed: number;

beforeEach(async () => {
    ForgetSingletons();
    servers = new Servers();
    StartEngine(Object.assign(new HeadlessHost(), { http: new FetchHttp() }));
    Object.assign(host.system, { name: 'android' });
    alerts = [];
    completed = 0;
    EventSingle.Instance.On(EventDefine.ALERT_OPEN, null, (alert) => alerts.push(alert));
    EventSingle.Instance.On(EventDefine.REFRESH_REMOTE_CONFIG_COMPLETED, null, () => completed++);
    EventSingle.Instance.On(EventDefine.UPDATE_VERSION_CHECK_COMPLETED, null, () => completed++);
    new RemoteConfigBusiness().OnEnable();
});
afterEach(() => {
    servers.Stop();
    vi.restoreAllMocks();
});

/** A package whose service has these servers, the preferred one first. */
function install(...addresses: string[]) {
    const Gateways = addresses.map((address, Priority) => {
        const { hostname: Address, port } = new URL(address);
        return { ProtocolType: EProtocolType.HTTP, Address, Port: Number(port), Priority };
    });
    const RemoteConfig = { AccessKey: 'the key', Gateways };
    PackageConfigMgr.Instance.Refresh({
        ProjectId: 'p',
        PackageId: 'k',
        VersionCode: 7,
        VersionName: '1',
        RemoteConfig,
    });
}

test('a package without a service goes on at once, and nobody is told', () => {
    EventSingle.Instance.Dispatch(EventDefine.REFRESH_REMOTE_CONFIG);
    EventSingle.Instance.Dispatch(EventDefine.UPDATE_VERSION_CHECK);
    expect([completed, alerts]).toEqual([2, []]);
});

test('the configuration replaces the defaults, as far as it can be read; its key opens the gateway', async () => {
    const address = await servers.Start();
    install(address);
    const module_infos = [{ name: 'NoAd', enable: true }, { name: 3 }];
    servers.config = { module_infos, param_infos: [{ name: 'GwKey', value: 'k' }] };
    EventSingle.Instance.Dispatch(EventDefine.REFRESH_REMOTE_CONFIG);
    await vi.waitFor(() => expect(completed).toBe(1));
    expect(servers.asked[0]).toMatchObject({
        headers: { 'gw-key': 'the key' },
        body: { project_id: 'p', version_code: 7 },
    });
    expect(RemoteConfigMgr.Instance.IsModuleEnable(EModuleKeys.NO_AD, false)).toBe(true);
    const keyOf = async () => {
        const asked = GatewayPost(`${address}/game/queue/up`, '{}');
        await vi.waitFor(() => expect(asked.IsCompleted).toBe(true));
        return servers.asked.at(-1)?.headers['gw-key'];
    };
    expect(await keyOf()).toBe('k');

    servers.config = { param_infos: [] };
    EventSingle.Instance.Dispatch(EventDefine.REFRESH_REMOTE_CONFIG);
    await vi.waitFor(() => expect(completed).toBe(2));
    expect(await keyOf()).toBeUndefined();
});

test('the newer version is known by its kind', async () => {
    install(await servers.Start());
    const jump_update_data = { new_app_version: '2.0', jump_url: 'https://store.test' };
    servers.version = { update_type: 3, must_update: true, need_apply: true, notice: '!', jump_update_data };
    EventSingle.Instance.Dispatch(EventDefine.UPDATE_VERSION_CHECK);
    await vi.waitFor(() => expect(completed).toBe(1));
    const { UpdateType, MustUpdate, NewVersion, JumpUrl } = UpdateDataMgr.Instance;
    expect([UpdateType, MustUpdate, NewVersion, JumpUrl]).toEqual(['jump-update', true, '2.0', 'https://store.test']);
});

test.each<[Illness, string]>([
    ['refuses', '未知错误'],
    ['breaks off', '未知错误'],
    ['status 500', '未知错误'],
    ['no JSON', '未知错误'],
    ['code 7', '获取远端配置错误：7'],
])('a server that is ill (%s) is asked again when the player says so', async (illness, said) => {
    install(await servers.Start());
    servers.ill.set(question, illness);
    EventSingle.Instance.Dispatch(EventDefine.REFRESH_REMOTE_CONFIG);
    await vi.waitFor(() => expect(alerts).toHaveLength(1));
    expect(alerts[0]?.Content).toContain(said);
    expect(completed).toBe(0);
    servers.ill.clear();
    alerts[0]?.LeftOption?.Callback?.call(alerts[0].Caller);
    await vi.waitFor(() => expect(completed).toBe(1));
});

test('a page is played without its configuration, and says nothing', async () => {
    Object.assign(host.system, { name: 'browser' });
    install(await servers.Start());
    servers.ill.set(question, 'refuses');
    EventSingle.Instance.Dispatch(EventDefine.REFRESH_REMOTE_CONFIG);
    await vi.waitFor(() => expect(completed).toBe(1));
    expect(alerts).toEqual([]);
});

test('a page waits a moment for servers that are silent, goes on once, and reads what comes later', async () => {
    Object.assign(host.system, { name: 'browser' });
    const http = new FakeHttp(host.clock);
    Object.assign(host, { http });
    install('http://one.test:1', 'http://two.test:2');
    let answer = (_error: Error | null, _reply: HttpReply | null) => {};
    http.Send = (_request, done) => {
        answer = done;
        return { Abort() {} };
    };
    EventSingle.Instance.Dispatch(EventDefine.REFRESH_REMOTE_CONFIG);
    host.clock.Step(2000);
    expect(completed).toBe(0);
    host.clock.Step(1000);
    expect(completed).toBe(1);
    const data = { module_infos: [{ name: 'NoAd', enable: true }] };
    answer(null, { status: 200, headers: {}, text: JSON.stringify({ code: 0, data }) } as unknown as HttpReply);
    expect([completed, RemoteConfigMgr.Instance.IsModuleEnable(EModuleKeys.NO_AD, false)]).toEqual([1, true]);
});

test('a dead server is followed by the next', async () => {
    const dead = new Servers();
    const address = await dead.Start();
    dead.Stop();
    install(address, await servers.Start());
    EventSingle.Instance.Dispatch(EventDefine.REFRESH_REMOTE_CONFIG);
    await vi.waitFor(() => expect(completed).toBe(1));
    expect(alerts).toEqual([]);
});
