import { expect, test } from 'vitest';
import { TimeSpan } from '../core/time/TimeSpan';
import { DateUtil } from './DateUtil';

const t = new Date(2024, 2, 5, 9, 7, 3, 45).getTime();

test.each([
    [DateUtil.mm(t), '07'],
    [DateUtil.hhmmss(t), '09:07:03'],
    [DateUtil.yymmdd_hhmmss(t), '2024年03月05日09:07:03.045'],
    [DateUtil.mmssfff(30000), '00:30.000'],
    [DateUtil.countdown_hhmmss(0), '0:00:00'],
    [DateUtil.countdown_hhmmss(25 * 3600000 + 61999), '25:01:01'],
    [DateUtil.ssffBySec(5.123), '05.13'],
    [DateUtil.ssffBySec(5.13), '05.13'],
    [DateUtil.ssffBySec(12.996), '13.00'],
    [DateUtil.ssffBySec(123.5), '123.50'],
])('%s', (text, expected) => {
    expect(text).toBe(expected);
});

test('a span carries what is too much for one unit', () => {
    const span = new TimeSpan(5000);
    span.hours = 30;
    span.seconds = 65;
    expect([span.days, span.hours, span.minutes, span.seconds]).toEqual([1, 6, 1, 5]);
    expect(span.totalMilliSeconds).toBe(30 * 3600000 + 65000);
});
