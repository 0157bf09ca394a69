import type { Point } from '../../engine/DisplayNode';
import type { UILabel } from '../texts/UILabel';
import { UIClickLockKey } from './UIClickLockKey';

/** A key that shows its value as it is written. */
export class UIClickLockChatKey extends UIClickLockKey {
    protected _content: UILabel | null = null;
    /** On a wheel, what a pull downwards brings, and what a pull upwards does. */
    protected _above: UILabel | null = null;
    protected _below: UILabel | null = null;

    /** Whoever touches the value that peeks in from above wants that one. */
    protected override StepAt({ y }: Point) {
        const awayFrom = (label: UILabel | null) => Math.abs((label?.Node.ToWorld({ x: 0, y: 0 }).y ?? Infinity) - y);
        return awayFrom(this._above) < awayFrom(this._content) ? -1 : 1;
    }

    protected ShowStep(index: number) {
        const count = this._chats.length;
        if (this._content) this._content.Text = this.Result;
        if (this._above) this._above.Text = this._chats[(index + count - 1) % count] ?? '';
        if (this._below) this._below.Text = this._chats[(index + 1) % count] ?? '';
    }
}
