import { expect, test } from 'vitest';
import { getTimeZone, WebSystem } from './SystemFacts';

const windows = 'Mozilla/5.0 (Windows NT 10.0; Win64; x64) AppleWebKit/537.36 (KHTML, like Gecko)';

test.each([
    [`${windows} Chrome/120.0.0.0 Safari/537.36`, 'Windows 10', 'Google Chrome', 'Chrome 120'],
    [`${windows} Chrome/118.0.0.0 Safari/537.36 OPR/104.0.0.0`, 'Windows 10', 'Opera', 'Opera 104'],
    ['Mozilla/5.0 (Macintosh) AppleWebKit/605.1 Version/16.1 Safari/605.1', 'Mac/iOS', 'Apple Safari', 'Safari 16'],
    ['Mozilla/5.0 (Windows NT 6.1; Trident/7.0; rv:11.0)', 'Windows 7', 'Microsoft Internet Explorer', 'IE 11'],
    ['a fridge', 'Unknown', 'Unknown', 'Unknown'],
])('%s', (userAgent, osVersion, browserType, browserVersion) => {
    const facts = WebSystem({ userAgent, platform: '', language: '' });
    expect(facts).toMatchObject({ osVersion, browserType, browserVersion });
});

test('a zone is told as its distance from Greenwich', () => {
    expect([0, -480, 570].map(getTimeZone)).toEqual(['GMT-00:00', 'GMT+08:00', 'GMT-09:30']);
});
