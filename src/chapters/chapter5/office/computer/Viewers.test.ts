import { expect, test } from 'vitest';
import { Grouped, NextCount } from './Viewers';

test('viewers come and go, more and more of them, until the counter is full', () => {
    const few = NextCount(1000, 1, () => 0.59);
    expect(few).toBeGreaterThan(1000 + 2000);
    expect(NextCount(10_000, 1, () => 0.6)).toBeLessThan(10_000);
    expect(NextCount(499_999_998, 1, () => 0)).toBe(499_999_999);
    expect([1, 1234, 18_230_185].map(Grouped)).toEqual(['1', '1,234', '18,230,185']);
});
