import { Component } from '../../engine/Component';
import type { Point } from '../../engine/DisplayNode';
import type { TouchEvent } from '../../engine/TouchEvent';
import { UIButton } from '../buttons/UIButton';
import { ClampIndex } from '../Choice';
import { KGUIEvent } from '../KGUIEvent';
import { Pull } from './Pull';

/** How far a finger pulls for each step. */
const Notch = 36;

/**
 * One wheel, tile or light of a lock. Each click takes it to its next value, and from the last to the first; a finger
 * that pulls turns it as a wheel, upwards to the next and downwards to the one before.
 */
export abstract class UIClickLockKey extends Component {
    protected _target: UIButton | null = null;
    /** What each step adds to the lock's result. */
    protected _chats: readonly string[] = [];
    /** Raised after each click that counts. */
    readonly Events = new KGUIEvent();
    /** Whether clicks count; the button looks and sounds the same. */
    Interactive = true;
    private _index = 0;
    private _touched: Point = { x: 0, y: 0 };
    private readonly _pull = new Pull(
        ({ Y }) => Y / Notch,
        (steps) => this.Turn(steps),
    );

    get Index() {
        return this._index;
    }

    get Result() {
        return this._chats[this._index] ?? '';
    }

    /** Shows a step, or the nearest that there is; nobody is told. */
    Init(index: number) {
        this._index = ClampIndex(index, this._chats.length, false);
        this.ShowStep(this._index);
    }

    override OnEnable() {
        this._target?.Node.On(UIButton.EventClick, this.OnClick, this);
        this._target?.Node.On('touch-start', this.OnTouch, this);
        this._target?.Node.On('touch-move', (event) => this._pull.Move(event), this);
    }

    override OnDisable() {
        this._target?.Node.OffOwner(this);
    }

    protected abstract ShowStep(index: number): void;

    /** What a click there does, in steps. */
    protected StepAt(_place: Point) {
        return 1;
    }

    private OnTouch(event: TouchEvent) {
        this._touched = event.Place;
        this._pull.Start(event);
    }

    private OnClick() {
        if (!this._pull.HasTurned) this.Turn(this.StepAt(this._touched));
    }

    private Turn(steps: number) {
        if (!this.Interactive) return;
        const count = this._chats.length;
        this.Init((((this._index + steps) % count) + count) % count);
        this.Events.dispatch();
    }
}
