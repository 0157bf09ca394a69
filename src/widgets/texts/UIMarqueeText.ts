import { ClockType } from '../../core/time/Clock';
import { TimerMgr } from '../../core/time/TimerMgr';
import { Component } from '../../engine/Component';
import type { DisplayNode } from '../../engine/DisplayNode';
import type { UILabel } from './UILabel';

/** Where the text goes. */
export enum UIMarqueeDirection {
    Left = 0,
    Right = 1,
    Up = 2,
    Down = 3,
}

/** Shown so many times; with -1 until the server's clock has reached `endTimeMS`. */
export interface Announcement {
    readonly content: string;
    readonly totalTimes: number;
    readonly endTimeMS: number;
}

export interface MarqueeListener {
    /** Nothing is left to show: asked in each frame until there is. */
    OnEmpty(): void;
    /** It has run through; `isLast`: and does not come again. */
    OnShown(content: string, isLast: boolean): void;
}

interface Entry {
    readonly what: Announcement;
    shown: number;
}

/**
 * Announcements run through a window one after another, each once in a round. What comes during a round waits for the
 * next one. The label stands in the window's middle.
 */
export class UIMarqueeText extends Component {
    /** Units a second. */
    protected _speed = 100;
    protected _label: UILabel | null = null;
    protected _viewPort: DisplayNode | null = null;
    protected _direction = UIMarqueeDirection.Left;
    private _listener: MarqueeListener | null = null;
    private _round: Entry[] = [];
    private _waiting: Entry[] = [];
    private _current: { entry: Entry; isLast: boolean } | null = null;

    /** Nothing is shown before somebody listens; the first who does stays. */
    SetListener(listener: MarqueeListener) {
        this._listener ??= listener;
    }

    Append(items: readonly Announcement[]) {
        if (this._listener) this._waiting.push(...items.map((what) => ({ what, shown: 0 })));
    }

    override Update(seconds: number) {
        if (!this._listener) return;
        if (!this._current && this._round.length === 0) this.BeginRound();
        if (this._current) this.Run(seconds);
        else this._listener.OnEmpty();
    }

    /** What has no number of times goes first. */
    private BeginRound() {
        const isEndless = ({ what }: Entry) => what.totalTimes === -1;
        this._round = [...this._waiting.filter(isEndless), ...this._waiting.filter((entry) => !isEndless(entry))];
        this._waiting = [];
        this.ShowNext();
    }

    private ShowNext() {
        const entry = this._round.shift();
        this._current = null;
        if (!entry || !this._label) return;
        entry.shown++;
        const isLast = hasEnded(entry);
        if (!isLast) this._waiting.push(entry);
        this._label.Text = entry.what.content;
        this._current = { entry, isLast };
        this.Place(-this.HalfWay);
    }

    private Run(seconds: number) {
        const way = this.Way + this._speed * seconds;
        if (way < this.HalfWay) {
            this.Place(way);
            return;
        }
        this.Place(-this.HalfWay);
        const { entry, isLast } = this._current ?? {};
        if (entry) this._listener?.OnShown(entry.what.content, isLast === true);
        this.ShowNext();
    }

    private get IsUpright() {
        return this._direction === UIMarqueeDirection.Up || this._direction === UIMarqueeDirection.Down;
    }

    /** 1 where the text goes to the right or up. */
    private get Sign() {
        return this._direction === UIMarqueeDirection.Right || this._direction === UIMarqueeDirection.Up ? 1 : -1;
    }

    /** From the window's middle to where the text is out of sight. */
    private get HalfWay() {
        const size = this.IsUpright ? 'Height' : 'Width';
        return ((this._viewPort?.[size] ?? 0) + (this._label?.Node[size] ?? 0)) / 2;
    }

    /** How far the text has come, seen from the middle. */
    private get Way() {
        return (this._label?.Node[this.IsUpright ? 'Y' : 'X'] ?? 0) * this.Sign;
    }

    private Place(way: number) {
        if (this._label) this._label.Node[this.IsUpright ? 'Y' : 'X'] = way * this.Sign;
    }
}

function hasEnded({ what, shown }: Entry) {
    if (what.totalTimes !== -1) return shown >= what.totalTimes;
    return TimerMgr.Instance.GetNowTime(ClockType.Server) >= what.endTimeMS;
}
