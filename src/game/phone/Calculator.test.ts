import { expect, test } from 'vitest';
import { Calculator } from './Calculator';
import { CalcKeyCode } from './UICalcKey';

const signs = '0123456789C~%.+-x÷=';

/** Presses the keys of a text and gives what stands there after each. */
function show(calculator: Calculator, keys: string) {
    return [...keys].map((key) => {
        calculator.Press(CalcKeyCode.Key0 + signs.indexOf(key));
        return calculator.Display;
    });
}

test.each([
    ['053', ['0', '05', '53']],
    ['.5.1', ['0.', '0.5', '0.5', '0.51']],
    ['0.1+.2=', '0.3'],
    ['5+3==', '11'],
    ['5+3=4', '34'],
    ['5+3=+2=', '10'],
    ['2+3x4=', '20'],
    ['7++3=', '10'],
    ['9~+2=', '-7'],
    ['~', '0'],
    ['%', '0'],
    ['50%+1=', '1.5'],
    ['5+8%', '0.05'],
    ['1÷0=', '错误'],
    ['1÷0=5+1=', '错误'],
    ['1÷0=C8=', '8'],
    ['9007199254740991+1=', '错误'],
    ['1÷10000000=', '0.0000001'],
])('the calculator answers %s', (keys, shown) => {
    const seen = show(new Calculator(), keys);
    expect(Array.isArray(shown) ? seen : seen.at(-1)).toEqual(shown);
});

test('put away, it keeps nothing but the operation', () => {
    const calculator = new Calculator();
    show(calculator, '5x3');
    calculator.Reset();
    expect([calculator.Display, ...show(calculator, '4=2=')].at(-1)).toBe('8');
});
