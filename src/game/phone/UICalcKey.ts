import { UIButton } from '../../widgets/buttons/UIButton';

/** What a key of the calculator stands for; drawings name it by its number. */
export enum CalcKeyCode {
    None = 0,
    Key0 = 1,
    Key1 = 2,
    Key2 = 3,
    Key3 = 4,
    Key4 = 5,
    Key5 = 6,
    Key6 = 7,
    Key7 = 8,
    Key8 = 9,
    Key9 = 10,
    KeyAC = 11,
    KeyNot = 12,
    KeyPercent = 13,
    KeyPoint = 14,
    KeyPlus = 15,
    KeySubstract = 16,
    KeyMult = 17,
    KeyDivide = 18,
    KeyEquals = 19,
}

export class UICalcKey extends UIButton {
    protected _key: CalcKeyCode = CalcKeyCode.None;

    get KeyCode() {
        return this._key;
    }
}
