import { beforeAll, expect, test } from 'vitest';
import { StartEngine } from '../../engine/Engine';
import { HeadlessHost } from '../../engine/headless/HeadlessHost';
import type { SDKError } from '../errors/SDKError';
import { ImplType, ServiceType, ServiceTypeOption } from '../Kinds';
import { ServiceSDK } from '../ServiceSDK';
import { StubAwait } from '../Tasker';
import { WebSystem } from '../utils/SystemFacts';
import { mobileLaunch } from './MobileLaunch';

/** A native SDK of a few lines, which writes down what it is asked. */
class FakeNative {
    readonly asked: string[] = [];
    /** Answers as [result, error] to "method" of any service. */
    readonly answers: Record<string, [unknown, unknown]> = {
        findService: ['{"__ref":5}', null],
        getPackageConfig: [
            JSON.stringify('{"IPackageService":[],"IDeviceService":null,"ILoginService":["GOOGLE","weixin"]}'),
            '',
        ],
        initializeSDK: ['{"__ref":7}', 'null'],
        await: [null, null],
        odd: [null, null],
    };

    readonly Call = (_class: string, entry: string, _signature: unknown, ...values: unknown[]) => {
        this.asked.push([entry, ...values].join(' '));
        return entry === 'invoke' ? JSON.stringify(this.answers[String(values[1])]) : undefined;
    };

    /** As native code calls what it was lent. */
    Tell(handle: number, method: string, ...values: unknown[]) {
        const { znq_android } = globalThis as unknown as {
            znq_android: { invoke(...all: unknown[]): unknown; deference(handle: number): void };
        };
        const texts = values.map((value) => JSON.stringify(value));
        znq_android.invoke(handle, method, JSON.stringify(texts));
        znq_android.deference(handle);
    }
}

const native = new FakeNative();
beforeAll(() => StartEngine(new HeadlessHost()));

test('a phone starts, fails, starts again, and finds its services in native code', () => {
    const system = { ...WebSystem({ userAgent: '', platform: '', language: '' }), platform: 'ANDROID' };
    const build = { system, callNative: () => mobileLaunch({ system }, native.Call) };
    const told: unknown[] = [];
    const start = () =>
        ServiceSDK.init({ build }).await(
            new StubAwait({
                onSuccess: () => told.push('started'),
                onError: (error) => told.push(`${(error as SDKError).code}-${(error as SDKError).subCode}`),
            }),
        );
    const device = () => ServiceSDK.getService(ServiceType.DeviceService);

    start();
    expect(native.asked).toEqual([
        'invoke -1 findService ["\\"PackageService\\"","null"]',
        'invoke 5 getPackageConfig []',
        'invoke 5 initializeSDK []',
        'invoke 7 await ["{\\"__cross_identity\\":\\"_Proxy\\",\\"__ref\\":0}"]',
        'deference 7',
    ]);
    native.Tell(0, 'onError', { code: 800, sub_code: 3, trace_id: 'T', message: 'not today' });
    expect(device).toThrow('未初始化sdk');
    start();
    native.Tell(1, 'onSuccess', {});
    expect(told).toEqual(['905999-800', 'started']);

    native.asked.length = 0;
    native.answers.getBwDeviceId = ['"me"', null];
    expect(device().getBwDeviceId()).toBe('me');
    (device() as unknown as { odd(...values: unknown[]): void }).odd('abc', 0, true, new Map([['a', 1]]));
    expect(native.asked.slice(-1)[0]).toBe(
        String.raw`invoke 5 odd ["\"abc\"","null","true","{\"__cross_identity\":\"_Map\",\"data\":{\"a\":1}}"]`,
    );
    native.answers.getBwDeviceId = ['', '{"code":9,"sub_code":"8","trace_id":"T"}'];
    expect(() => device().getBwDeviceId()).toThrow(expect.objectContaining({ code: '9', subCode: '8', traceId: 'T' }));

    expect(() => ServiceSDK.getService(ServiceType.LoginService)).toThrow('multiple');
    const login = new ServiceTypeOption(ServiceType.LoginService, ImplType.WeChat);
    expect(ServiceSDK.getService(login)).toBeTruthy();
    expect(ServiceSDK.getServiceInstances(ServiceType.LoginService)).toEqual([ImplType.Google, ImplType.WeChat]);
    expect(() => native.Tell(1, 'onSuccess'), 'it has let go of that').toThrow('handle: 1');
});
