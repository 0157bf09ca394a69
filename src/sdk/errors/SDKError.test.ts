import { beforeAll, expect, test } from 'vitest';
import { StartEngine } from '../../engine/Engine';
import { HeadlessHost } from '../../engine/headless/HeadlessHost';
import { CloudStorageError, SocialError, UCenterError } from './BusinessErrors';
import { convert, SDKError } from './SDKError';
import { AccountServiceError, AdMiniGameServiceError, GatewayServiceError, SDKInitError } from './ServiceErrors';

beforeAll(() => StartEngine(new HeadlessHost()));

const plain = Object.assign(new Error('broken'), { stack: 'broken at 1' });
const unknown = 'SDK发生了未知异常';
const round: Record<string, unknown> = {};
round.round = round;

/** Main code and message, then what lay beneath. */
test.each<[string, () => SDKError, [string, string, string, string]]>([
    ['without a cause', () => SDKInitError.sdkNotReady(), ['905004', '未初始化sdk', '', '']],
    [
        'the innermost business error gives the sub code',
        () => AccountServiceError.userCenterError(new UCenterError(7, 'x', new SocialError(10002, 'left', plain))),
        ['902002', '向用户中心请求用户信息或者请求登录时，用户中心返回了失败的结果', '10002', 'left'],
    ],
    ['a plain error has no code', () => new SDKError(1, 'm', plain), ['1', 'm', '', 'broken at 1']],
    [
        'a business error without words takes those of its cause',
        () => new SDKError(1, 'm', new CloudStorageError('5', '', { why: 1 })),
        ['1', 'm', '5', '{"why":1}'],
    ],
    [
        'what is given counts more than what is found',
        () => AdMiniGameServiceError.adLoadFailed({ e: plain, subCode: '1004', subMessage: 'no ad' }),
        ['903006', '广告加载失败了', '1004', 'no ad'],
    ],
    [
        'a gateway code that nobody knows',
        () => GatewayServiceError.netServiceError(1, plain),
        ['2199999', unknown, '', 'broken at 1'],
    ],
    ['a text', () => convert('oh'), ['2199999', 'oh', '', '']],
    ['a record with words', () => convert({ code: 3, message: 'oh' }), ['2199999', 'oh', '', '']],
    ['a record without', () => convert({ code: 3 }), ['2199999', '{"code":3}', '', '']],
    ['a record that leads back to itself', () => convert(round), ['2199999', '[object Object]', '', '']],
    ['an error', () => convert(plain), ['2199999', 'broken', '', 'broken at 1']],
    [
        "native code's own form",
        () => convert({ code: 903004, sub_code: 402, sub_message: 'sub', trace_ID: 'T', message: 'main' }),
        ['903004', 'main', '402', 'sub'],
    ],
])('%s', (_, make, expected) => {
    const { code, message, subCode, subMessage, traceId } = make();
    expect([code, message, subCode, subMessage]).toEqual(expected);
    expect(traceId).toMatch(/^(T|[\da-f]{8}-[\da-f]{4}-4[\da-f]{3}-[89ab][\da-f]{3}-[\da-f]{12})$/);
});
