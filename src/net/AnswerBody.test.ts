import { expect, test } from 'vitest';
import { DecodeAnswer } from './AnswerBody';

test.each<[string, string, object | string]>([
    ['nothing is success', '', { code: 0, info: '' }],
    ['a code and a text', '08 ac02 12 06 e5a5bde79a84', { code: 300, info: '好的' }],
    ['a negative code has ten bytes', '08 ffffffffffffffffff01', { code: -1, info: '' }],
    [
        'what is not known is passed over',
        '18 07 21 0102030405060708 2a 02 0801 35 01020304 08 05',
        { code: 5, info: '' },
    ],
    ['a text that is cut short', '12 05 41', 'too early'],
    ['a number without end', `08 ${'ff'.repeat(11)}`, 'without end'],
    ['a field of no kind', '0b', 'wire type 3'],
])('%s', (_, hex, answer) => {
    const decode = () => DecodeAnswer(Uint8Array.from(Buffer.from(hex.replaceAll(' ', ''), 'hex')));
    if (typeof answer === 'string') expect(decode).toThrow(answer);
    else expect(decode()).toEqual(answer);
});
