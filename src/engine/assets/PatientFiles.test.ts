import { expect, test } from 'vitest';
import { Clock } from '../Clock';
import { Missing } from '../Missing';
import { PatientFiles } from './PatientFiles';

test.each([
    ['a word about trouble', '{"error":"rate limited","code":429}', 2],
    ['a page', '<html>', 2],
    ['a table', '{"1":{"Id":1}}', 1],
    ['an empty table', '{}', 1],
    ['a list of texts', '["1. 本游戏"]', 1],
])('%s in place of a file is asked for as often as it takes', (_, first, asks) => {
    const clock = new Clock();
    const answers = [first, '{"1":{"Id":2}}'];
    let asked = 0;
    const source = {
        Fetch: (_path: string, done: (error: Error | null, text: string) => void) =>
            clock.After(10, () => done(null, answers[asked++] ?? '')),
    };
    let text = '';
    new PatientFiles(clock, source, new Missing(), ['Policy']).ReadText('Policy/a.json', (_error, found) => {
        text = found;
    });
    for (let step = 0; step < 200; step++) clock.Step(16);
    expect([asked, text]).toEqual([asks, answers[asks - 1]]);
});
