import { afterEach, expect, test, vi } from 'vitest';
import { StartEngine } from '../../engine/Engine';
import { HeadlessHost, MemoryStore } from '../../engine/headless/HeadlessHost';
import { UseBuild } from '../Build';
import { ImplType, ServiceType } from '../Kinds';
import { AKLogger, type LogRecord } from '../log/AKLogger';
import { exploreServices } from '../NativeLaunch';
import { serviceManager } from '../ServiceManager';
import { ServiceSDK } from '../ServiceSDK';
import { Tasker } from '../Tasker';
import { WebSystem } from '../utils/SystemFacts';

const told: LogRecord[] = [];
AKLogger.replaceLogService({ event: (_, step) => told.push({ step }), doMonitor: (record) => told.push(record) });
afterEach(() => {
    told.length = 0;
    vi.unstubAllGlobals();
});

const loads: [url: string, done: (error: Error | null) => void][] = [];

function start(host: HeadlessHost, settings: object, ...services: string[]) {
    StartEngine(host);
    UseBuild({
        system: WebSystem({ userAgent: '', platform: '', language: '' }),
        callNative: () => Tasker.error('not started'),
        loadScript: (_id, url, done) => loads.push([url, done]),
    });
    const builtin = ['iDeviceService', 'iPackageService', 'iGatewayService', ...services];
    exploreServices(JSON.stringify({ modules: { builtin: settings }, service: { builtin } }));
}

test.each([
    [{}, '1', 1],
    [{ _big_data_open_times: '7' }, '8', 8],
    [{ _big_data_open_times: 'abc' }, '0', -1],
])('openings are counted: %j', (stored, kept, times) => {
    const store = new MemoryStore(stored);
    const host = new HeadlessHost(store);
    const gateway_config = [{ routeList: [{ hostList: [{ default_host: 'gateway.test:1' }] }] }];
    start(host, { gateway_config }, 'iBigDataMonitorService');
    // A gateway that never answers keeps nobody waiting.
    host.http.Send = () => ({ Abort: () => undefined });
    ServiceSDK.eventBus.Emit('INITIALIZED');
    ServiceSDK.eventBus.Emit('INITIALIZED');
    expect(told).toEqual([]);
    host.clock.Step(1000);
    const reserve = expect.stringContaining(`{"open_times":${times},`);
    const opening = { msg_tag: 'client_open', install_type: times === 1, reserve };
    expect([store.Get('_big_data_open_times'), told]).toEqual([kept, [expect.objectContaining(opening)]]);
});

test('vendors hear what happens once their scripts are there', () => {
    const settings = { script_url: 'https://vendor.test/x', media_id: 'M', dev_key: 'D' };
    start(new HeadlessHost(), settings, 'iGoogleAnalyticsService', 'iAppsflyerService', 'iBigDataMonitorService');
    const google = serviceManager.getService(ServiceType.GoogleAnalyticsService, ImplType.Default);
    const flyer = serviceManager.getService(ServiceType.AppsFlyer, ImplType.Default);
    const speak = () => {
        google.track('open', { door: 1 });
        flyer.trackForWeb('open');
        flyer.trackForWeb('buy', 2, 'EUR', 'door');
    };
    speak();
    expect(loads.map(([url]) => url)).toEqual(['https://vendor.test/x?id=M', 'https://vendor.test/x?st=pba&']);
    for (const [, done] of loads) done(null);
    speak();

    const { dataLayer, AF } = globalThis as unknown as {
        dataLayer: IArguments[];
        AF: { q: unknown[][]; id: object };
    };
    const calls = dataLayer.map((call) => [...call]);
    expect(calls.map(([what]) => what)).toEqual(['js', 'config', 'get', 'event']);
    expect(calls[3]).toEqual(['event', 'open', { door: 1 }]);
    (calls[2][3] as (id: string) => void)('client');
    expect(told.at(-1)).toMatchObject({
        msg_tag: 'client_sdk_event',
        data: new Map([
            ['event_name', 'get_google_client_info'],
            ['event_payload', '{"google_client_id":"client"}'],
        ]),
    });
    expect(AF.id).toEqual({ pba: { webAppId: 'D' } });
    expect(AF.q.map((call) => call.slice(2))).toEqual([
        ['event', { eventType: 'EVENT', eventName: 'open' }],
        [
            'event',
            {
                eventType: 'EVENT',
                eventName: 'buy',
                eventRevenue: 2,
                eventRevenueCurrency: 'EUR',
                eventValue: 'door',
            },
        ],
    ]);
});
