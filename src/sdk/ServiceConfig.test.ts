import { beforeAll, expect, test } from 'vitest';
import { StartEngine } from '../engine/Engine';
import { HeadlessHost } from '../engine/headless/HeadlessHost';
import { ImplType, InnerType, ServiceType } from './Kinds';
import { ReadMiniGameConfig, ReadMobileConfig } from './ServiceConfig';

beforeAll(() => StartEngine(new HeadlessHost()));

test('a mini-game lists its services by modules', () => {
    const config = {
        modules: { module_ad_x_WECHAT: { a: 1 }, builtin: { b: 2 }, module_ad_y_douyin: { c: 3 }, unused: undefined },
        service: {
            module_ad_x_WECHAT: ['iAdManagerService'],
            builtin: ['log_logservice'],
            module_ad_y_douyin: ['ADMANAGERSERVICE'],
        },
    };
    const services = ReadMiniGameConfig(JSON.stringify(config));
    expect(services.map(({ kind, impl, settings }) => [kind, impl, settings])).toEqual([
        [ServiceType.AdManagerService, ImplType.WeChat, { a: 1 }],
        [ServiceType.AdManagerService, ImplType.Douyin, { c: 3 }],
        [InnerType.LogService, ImplType.Default, { b: 2 }],
    ]);
});

test.each([
    [
        'a module of three parts',
        () => ReadMiniGameConfig('{"modules":{"module_ad_wechat":{}},"service":{}}'),
        'module_ad_wechat',
    ],
    [
        'a service that nobody knows',
        () => ReadMiniGameConfig('{"modules":{"builtin":{}},"service":{"builtin":["odd"]}}'),
        'odd',
    ],
    [
        'a phone with an implementation that phones have not',
        () => ReadMobileConfig('{"ILoginService":["douyin"]}'),
        'douyin',
    ],
])('%s is refused by name', (_, read, name) => expect(read).toThrow(name));
