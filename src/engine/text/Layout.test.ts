import { expect, test } from 'vitest';
import { FirstOf, LayoutText } from './Layout';
import { TextWidth } from './Metrics';

function linesOf(text: string, width: number, size = 10) {
    const { runs } = LayoutText([{ text, size, color: '#fff' }], width, 'left');
    return runs.map((run) => run.text);
}

test.each([
    ['between Chinese characters', '筱圆的房间', 30, ['筱圆的', '房间']],
    ['a comma never begins a line', '筱圆的，房间', 30, ['筱圆', '的，房', '间']],
    ['an opening bracket never ends one', '筱圆（房间', 30, ['筱圆', '（房间']],
    ['between words', 'open the door', TextWidth('open the ', 10), ['open the ', 'door']],
    ['a word that is too long is cut', 'aaaa', TextWidth('aa', 10), ['aa', 'aa']],
    ['so that no last character stands alone', '筱圆住的房间里', 60, ['筱圆住的', '房间里']],
    ['where the text says so', '门\n\n窗', 100, ['门', '窗']],
])('breaks lines %s', (_, text, width, lines) => {
    expect(linesOf(text, width)).toEqual(lines);
});

test('runs keep their styles across a line and tell their places', () => {
    const layout = LayoutText(
        [
            { text: '找到', size: 20, color: '#fff' },
            { text: '钥匙串儿', size: 20, color: '#f00', bold: true },
        ],
        60,
        'right',
        1,
    );
    expect(layout.runs.map(({ text, x, y, color }) => [text, x, y, color])).toEqual([
        ['找到', 0, 10, '#fff'],
        ['钥', 40, 10, '#f00'],
        ['匙串儿', 0, 30, '#f00'],
    ]);
    expect([layout.width, layout.height, layout.lines]).toEqual([60, 40, 2]);
});

test('a text that is uncovered bit by bit keeps its lines', () => {
    const whole = LayoutText([{ text: '筱圆的房间', size: 10, color: '#fff' }], 30, 'center');
    const some = FirstOf(whole, 4);
    expect(some.runs.map(({ text, x }) => [text, x])).toEqual([
        ['筱圆的', 0],
        ['房', 5],
    ]);
    expect([some.width, some.height]).toEqual([whole.width, whole.height]);
});
