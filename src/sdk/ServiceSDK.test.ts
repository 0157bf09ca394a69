import { constants, generateKeyPairSync, privateDecrypt } from 'node:crypto';
import { afterAll, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { Outcome } from '../../tests/Outcome';
import { Servers } from '../../tests/outside/Servers';
import { FetchHttp } from '../browser/FetchHttp';
import { StartEngine } from '../engine/Engine';
import type { HttpPort } from '../engine/Host';
import { HeadlessHost, MemoryStore } from '../engine/headless/HeadlessHost';
import { ImplType, ServiceType, ServiceTypeOption } from './Kinds';
import { AKLogger } from './log/AKLogger';
import type { AbsLoginService } from './login/LoginService';
import { nativeLaunch } from './NativeLaunch';
import { ServiceSDK } from './ServiceSDK';
import { services } from './Services';
import { WebSystem } from './utils/SystemFacts';

/** The stand-ins have no certificates. */
const http: HttpPort = {
    Send: (request, done) => new FetchHttp().Send({ ...request, url: request.url.replace('https:', 'http:') }, done),
};
const dead = new Servers();
const servers = new Servers();
const { users } = servers;
const store = new MemoryStore();
const host = Object.assign(new HeadlessHost(store), { http });
const logServers = new Servers();
const logPath = '/adtrace.v2/client_event_multiple';
const { publicKey, privateKey } = generateKeyPairSync('rsa', { modulusLength: 1024 });

beforeAll(async () => {
    StartEngine(host);
    const [deadHost, logHost, liveHost] = (
        await Promise.all([dead, logServers, servers].map((one) => one.Start()))
    ).map((address) => new URL(address).host);
    dead.ill.set(logPath, 'status 500');
    dead.ill.set('/ping', 'refuses');
    servers.ill.set('/ping', 'refuses');
    const config = {
        modules: {
            builtin: {
                app_key: 'key',
                '@game_id': 'game',
                is_event_payload_header: true,
                is_chinese_mainland: true,
                log_access_key: 'log key',
                log_gateways: { mainland: [[deadHost], [logHost]] },
            },
            module_network_any_default: {
                authorization: 'bearer secret',
                gateway_config: [
                    { routeList: [{ protocol: 'DCDN', hostList: [{ default_host: 'nowhere:1' }] }] },
                    {
                        routeList: [
                            {
                                protocol: 'HTTPS',
                                hostList: [deadHost, liveHost].map((default_host) => ({ default_host })),
                            },
                        ],
                    },
                ],
            },
            module_login_any_device: {},
            module_login_any_default: { public_key: publicKey.export({ type: 'spki', format: 'pem' }) },
        },
        service: {
            builtin: ['iDeviceService', 'iPackageService', 'iLogService', 'iBigDataMonitorService'],
            module_network_any_default: ['iGatewayService', 'iCloudStorageService'],
            module_login_any_device: ['iLoginService'],
            module_login_any_default: ['iAccountService'],
        },
    };
    const data = JSON.stringify({ cfg: { 0: { 0: JSON.stringify(config) } } });
    const system = WebSystem({ userAgent: 'Chrome/120 Safari/537', platform: 'Café', language: 'zh-CN' });
    // Told before there are services, and before the host has said who the device is.
    AKLogger.event('early', 'bird', {});
    const start = () =>
        Outcome(ServiceSDK.init({ deviceId: 'me', build: { system, callNative: () => nativeLaunch(data) } }));
    await expect(start()).rejects.toMatchObject({ code: '905003', subCode: '904002' });
    servers.ill.clear();
    await start();
    // The statistics hear of it, too, by way of a third ping.
    await vi.waitFor(() => expect(servers.asked).toHaveLength(3));
});
afterAll(() => {
    for (const one of [dead, logServers, servers]) one.Stop();
});
beforeEach(() => {
    servers.asked.length = 0;
});

const paths = () => servers.asked.map(({ path }) => path.split('/').pop());
const login = () => ServiceSDK.getService(new ServiceTypeOption(ServiceType.LoginService, ImplType.Device));
const account = () => ServiceSDK.getService(ServiceType.AccountService);

test('a tourist enters, and the server says how long they may play', async () => {
    users.playTime = [{ code: 221, data: { can_still_play: false, identity_type: 2 } }];
    const user = await Outcome(login().login());
    expect(user).toMatchObject({ uid: 'player of mereth of me', isTourist: true, isPlayable: false, userType: 2 });
    expect(paths()).toEqual(['LoginDevice', 'ThirdLogin', 'IsUserAllowToPlay']);
    expect(servers.asked[1]).toMatchObject({
        body: { third_uid: 'mereth of me', login_type_id: '100', login_channel_id: '', device_id: 'me' },
        headers: { authorization: 'Bearer bearer secret', 'api-gateway-path': 'user_center_v4', 'app-id': 'game' },
    });
    expect(servers.asked[1].headers['event-payload']).toContain('"device_os":"Caf\\ue9"');
});

test('abroad nobody counts the minutes', async () => {
    vi.spyOn(services.device, 'isChineseMainland').mockReturnValueOnce(false);
    expect(await Outcome(login().login())).toMatchObject({ isPlayable: true, userType: 1 });
    expect(paths()).toEqual(['LoginDevice', 'ThirdLogin']);
});

test('a token that has grown old is refreshed once', async () => {
    users.tokens.clear();
    expect(await Outcome(account().getBindingList())).toEqual(['Google', 'Default']);
    expect(paths()).toEqual(['GetUserInfo', 'FastLogin', 'GetUserInfo']);
    expect(await Outcome(account().queryUserInfo())).toMatchObject({ email: 'anna@game.test', isAdult: true });
    vi.spyOn(users.tokens, 'has').mockReturnValue(false);
    await expect(Outcome(account().queryUserInfo())).rejects.toMatchObject({ code: '902002', subCode: '342' });
    vi.restoreAllMocks();
    servers.ill.set('/usercenter/bwsdk/GetUserInfo', 'code 7');
    await expect(Outcome(account().queryUserInfo())).rejects.toMatchObject({ code: '902002', subCode: '7' });
    servers.ill.clear();
});

test('an address leaves the device for the user centre only; one that is too long does not leave it', async () => {
    await Outcome(account().emailLogin('乐@game.test', 'password'));
    const mail = Buffer.from(String(servers.asked[0].body.mail), 'base64');
    const padded = privateDecrypt({ key: privateKey, padding: constants.RSA_NO_PADDING }, mail);
    expect(padded.subarray(padded.indexOf(0, 2) + 1).toString()).toBe('乐@game.test');
    servers.asked.length = 0;
    await expect(Outcome(account().emailLogin('x'.repeat(200), 'password'))).rejects.toMatchObject({ code: '902020' });
    expect(paths()).toEqual([]);
});

test('a name needs its password', async () => {
    const user = await Outcome(account().accountLogin('anna', 'password'));
    expect(user.uid).toBe('player of mereth of anna');
    await expect(Outcome(account().accountLogin('anna', 'guess'))).rejects.toMatchObject({
        code: '902002',
        subCode: '5',
    });
});

test('play time is asked for each minute until it has run out, whatever fails between', async () => {
    const told: unknown[] = [];
    account().registerAccountEventListener({ onAccountEvent: (_, { left_time }) => told.push(left_time) });
    const data = { can_still_play: true };
    const badAnswer = {};
    const quietEnd = { code: 222, data: { can_still_play: false, left_time: 1 } };
    const end = { code: 218, data: { can_still_play: false, left_time: 0 } };
    const minute = () => host.clock.Step(60_000);
    users.playTime = [{ code: 0, data }, quietEnd];
    await Outcome(login().login());
    minute();
    await expect.poll(paths).toEqual(['LoginDevice', 'ThirdLogin', 'IsUserAllowToPlay', 'IsUserAllowToPlay']);
    users.playTime = [{ code: 0, data }, { code: 0, data }, badAnswer, end];
    await Outcome(login().login());
    servers.asked.length = 0;
    await expect.poll(() => minute() ?? told.length).toBe(1);
    minute();
    expect(told).toEqual([0]);
    expect(paths()).toEqual(['IsUserAllowToPlay', 'IsUserAllowToPlay', 'IsUserAllowToPlay']);
});

test('who leaves takes their tokens along', async () => {
    users.playTime = [{ code: 0, data: {} }];
    await Outcome(login().login());
    expect(JSON.stringify(store.Texts)).toContain('secret');
    (login() as AbsLoginService).logout();
    servers.asked.length = 0;
    const send = vi.spyOn(http, 'Send');
    host.clock.Step(60_000);
    expect(send.mock.calls.filter(([{ url }]) => url.endsWith('IsUserAllowToPlay'))).toEqual([]);
    send.mockRestore();
    expect(JSON.stringify(store.Texts)).not.toContain('secret');
    await expect(Outcome(account().getBindingList())).rejects.toMatchObject({ code: '902001' });
    await expect(Outcome(account().tokenLogin())).rejects.toMatchObject({ code: '902003' });
    expect(paths()).toEqual([]);
});

test('a save lies in the cloud until it is deleted', async () => {
    const cloud = ServiceSDK.getService(ServiceType.CloudStorageService);
    await Outcome(cloud.saveData('me', '{"乐":1}'));
    expect(await Outcome(cloud.getData('me'))).toBe('{"乐":1}');
    await Outcome(cloud.deleteData('me'));
    expect(await Outcome(cloud.getData('me'))).toBe('');
    await expect(Outcome(cloud.deleteData('me')), 'nothing there').rejects.toMatchObject({ code: '0' });
    servers.ill.set('/user/PutObject', 'code 7');
    await expect(Outcome(cloud.saveData('me', ''))).rejects.toMatchObject({ code: '7', message: 'closed' });
    servers.ill.clear();
});

test('a host that breaks down is left for another', async () => {
    dead.ill.delete('/ping');
    servers.ill.set('/ping', 'refuses').set('/usercenter/client/LoginDevice', 'refuses');
    await expect(Outcome(login().login())).rejects.toMatchObject({ code: '901004', subCode: '904003' });
    expect(await Outcome(login().login())).toMatchObject({ isTourist: true });
});

test('the log servers are told of all this, but no secrets, and nothing that they refuse', async () => {
    const refused = new Map([['refuse', 'me']]);
    for (const tag of ['before', 'odd', 'after']) {
        ServiceSDK.getService(ServiceType.BigDataMonitorService).doMonitor(tag, tag === 'odd' ? refused : new Map());
    }
    const waiting = () => ['tundra_event', 'big_data'].map((tag) => store.Get(`_log_repository_${tag}`));
    await expect.poll(() => host.clock.Step(30_000) ?? waiting()).toEqual(['[]', '[]']);
    const [{ headers }] = logServers.asked;
    expect([headers['gw-key'], dead.asked.filter(({ path }) => path === logPath).length]).toEqual(['log key', 4]);
    const { logs } = logServers.users;
    expect(logs.find(({ msg_tag }) => msg_tag === 'big_data')).toMatchObject({
        client_info: { app_key: 'key', device_id: 'me', log_env: 'PRO' },
        data_array: [{ msg_tag: 'client_open', ip: '127.0.0.1', install_type: true }],
    });
    const text = JSON.stringify(logs);
    const told = ['distributeLog', 'UCENTER_THIRD_LOGIN_START', 'bird', '"before"', '"after"'];
    const untold = ['secret', 'refresh mereth', '5f4dcc3b', 'anna@game', '13800', '乐', '"odd"'];
    expect([...told, ...untold].filter((word) => text.includes(word))).toEqual(told);
});
