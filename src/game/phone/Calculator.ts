import { CalcKeyCode } from './UICalcKey';

const Wrong = '错误';
const { Key0, Key9, KeyAC, KeyNot, KeyPercent, KeyPoint, KeyPlus, KeySubstract, KeyMult, KeyDivide, KeyEquals } =
    CalcKeyCode;

const operations: Readonly<Partial<Record<CalcKeyCode, (a: number, b: number) => number>>> = {
    [KeyPlus]: (a, b) => a + b,
    [KeySubstract]: (a, b) => a - b,
    [KeyMult]: (a, b) => a * b,
    [KeyDivide]: (a, b) => a / b,
};

/**
 * A pocket calculator with all its habits: "=" again repeats the last step, and figures typed after it go on with the
 * number before. What it shows is `Display`.
 */
export class Calculator {
    Display = '0';
    /** The number that is being typed. */
    private _input = '';
    /** The left operand, or the last result. */
    private _left = '';
    private _right = '';
    private _operator = CalcKeyCode.None;
    private _isEquals = false;
    private _isPercent = false;

    Press(key: CalcKeyCode) {
        if (key >= Key0 && key <= Key9) this.Type(`${key - Key0}`);
        else if (key === KeyPoint) this.Point();
        else if (key === KeyAC) this.Clear();
        else if (key === KeyNot) this.Negate();
        else if (key === KeyPercent) this.Percent();
        else if (key === KeyEquals) this.Equals();
        else if (operations[key]) this.Operate(key);
    }

    /** Put away, it forgets all but the operation that it was in. */
    Reset() {
        const operator = this._operator;
        this.Clear();
        this._isPercent = false;
        this._operator = operator;
    }

    private Type(digit: string) {
        if (/^0[^.]/.test(this._input)) this._input = this._input.slice(1);
        this._input += digit;
        this.Display = this._input;
    }

    private Point() {
        if (this._input.includes('.')) return;
        this._input = `${this._input || '0'}.`;
        this.Display = this._input;
    }

    private Clear() {
        this._left = '';
        this._right = '';
        this._input = '';
        this._isEquals = false;
        this._operator = CalcKeyCode.None;
        this.Display = '0';
    }

    private Negate() {
        if (this._left === Wrong) {
            this.Display = Wrong;
        } else if (this._input) {
            this._input = textOf(-this._input);
            this.Display = this._input;
        } else {
            this._left = textOf(-this._left);
            this.Display = this._left;
        }
    }

    private Percent() {
        this._isPercent = true;
        if (this._left === Wrong) {
            this.Display = Wrong;
            return;
        }
        this._input = textOf(Number(this._left || this._input) / 100);
        this._left = '';
        this.Display = isShowable(Number(this._input)) ? this._input : Wrong;
    }

    private Operate(operator: CalcKeyCode) {
        this.TakeOperand();
        if (this._right && !this._isEquals && !this._isPercent) this.Calculate();
        this._operator = operator;
        this._input = '';
        this._isEquals = false;
        this._isPercent = false;
    }

    private Equals() {
        if (this.TakeOperand()) this._input = '';
        this._isEquals = true;
        if (!this._right) return;
        if (this._left === Wrong) this._input = '';
        this.Calculate();
    }

    /** What was typed becomes the left operand, or the right one where there is a left; true for the left. */
    private TakeOperand() {
        const isLeft = !this._left;
        if (isLeft) this._left = this._input || '0';
        else this._right = this._input;
        return isLeft;
    }

    private Calculate() {
        const operation = operations[this._operator];
        if (this._left !== Wrong && !operation) return;
        if (operation && this._left !== Wrong) {
            const result = operation(Number(this._left), Number(this._right));
            this._left = isShowable(result) ? textOf(result) : Wrong;
        }
        this.Display = this._left;
    }
}

function isShowable(result: number) {
    return Math.abs(result) <= Number.MAX_SAFE_INTEGER;
}

/** Twelve figures hide that 0.1 + 0.2 is not quite 0.3. */
function textOf(value: string | number) {
    const text = `${Number(Number(value).toPrecision(12))}`;
    return text.includes('e-')
        ? Number(text)
              .toFixed(20)
              .replace(/\.?0+$/, '')
        : text;
}
