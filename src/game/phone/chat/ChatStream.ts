import { AudioDefine } from '#numbers';
import { GameAudioMgr } from '../../../audio/GameAudioMgr';
import type { Timer } from '../../../core/time/Timer';
import { TimerMgr } from '../../../core/time/TimerMgr';
import { CloneBranch } from '../../../engine/assets/Build';
import type { TouchEvent } from '../../../engine/TouchEvent';
import type { AssetModule } from '../../../res/AssetModule';
import { UIScrollView } from '../../../widgets/lists/UIScrollView';
import type { ChatLine } from './ChatLine';
import { UIChatItem } from './UIChatItem';

/** Milliseconds for which a comment has the player's eye before the next one comes, and for each of its characters. */
const Glance = 600;
const TimeToRead = 85;
/** Seconds in which the list makes room for it. */
const FollowSeconds = 0.3;
/** Who has scrolled further up than this reads there, and is left alone. */
const Reading = 130;
/** A finger that moves farther than this scrolls. */
const Tremble = 16;

/** The comments of a chat room. They arrive one by one, and the list goes along with them. */
export class ChatStream {
    /** Kept for the next talk; the first `_count` of them are in use. */
    private readonly _items: UIChatItem[] = [];
    private _count = 0;
    private _spoken = 0;
    private _timer?: Timer;
    /** Folded texts that the player has read: they stay open. */
    private readonly _unfolded = new Set<string>();

    /** `onSpoken` is called after each line that arrives by itself. */
    constructor(
        private readonly _scroll: UIScrollView,
        private readonly _template: UIChatItem,
        private readonly _res: AssetModule,
        private readonly _onSpoken: () => void,
    ) {
        _scroll.Node.On(UIScrollView.EventScrolling, this.Paint, this);
        _scroll.Node.On('touch-end', this.OnTouchEnd, this, true);
    }

    get Count() {
        return this._count;
    }

    /** Whether lines are still arriving. */
    get IsSpeaking() {
        return this._timer !== undefined;
    }

    /** The part of the talk that has been spoken, 0 to 1, as long as it is on the screen. */
    get Progress() {
        return this.HeightOf(this._spoken) / (this.HeightOf(this._count) || 1);
    }

    /** Puts lines below those that are there; they wait unseen until they are spoken. */
    Add(lines: readonly ChatLine[]) {
        for (const line of lines) {
            const item = this._items[this._count] ?? this.Copy();
            const isFolded = line.isFolded && !this._unfolded.has(line.text);
            item.Preset(this._count, { ...line, isFolded }, this._res);
            item.Node.Active = true;
            item.Node.Y = -this.HeightOf(this._count);
            this._count++;
        }
    }

    /** Lets the waiting lines arrive. */
    Speak() {
        this._timer ??= TimerMgr.Instance.AddDelayTimer(Glance, this.SpeakNext, this);
    }

    /** Shows all lines at once, and the end of the list. */
    SpeakAll(seconds = 0) {
        this.Stop();
        for (; this._spoken < this._count; this._spoken++) this._items[this._spoken]?.Show(false);
        this.Measure();
        this._scroll.ScrollToBottom(seconds);
    }

    /** Takes back the last lines, so that `count` stay. */
    Keep(count: number) {
        while (this._count > count) {
            const item = this._items[--this._count];
            item?.Recycle(this._res);
            if (item) item.Node.Active = false;
        }
        this._spoken = Math.min(this._spoken, count);
        this.Measure();
    }

    /** Ends the talk, however far it has come. */
    Clear() {
        this.Stop();
        this.Keep(0);
    }

    /** Who reads faster taps the next line in. */
    private OnTouchEnd({ Y, StartY }: TouchEvent) {
        if (!this._timer || Math.abs(Y - StartY) > Tremble) return;
        this._timer.Cancel();
        this.SpeakNext();
    }

    private Stop() {
        this._timer?.Cancel();
        this._timer = undefined;
    }

    /** The last line, too, is read before the talk is over. */
    private SpeakNext() {
        const item = this._items[this._spoken];
        if (this._spoken === this._count || !item) {
            this.Stop();
            this._onSpoken();
            return;
        }
        GameAudioMgr.Instance.PlaySound(AudioDefine.AUDIO_138);
        const { Content, View, OffsetY, IsHeld } = this._scroll;
        const isReading = IsHeld || Content.Height - View.Height - OffsetY > Reading;
        item.Show(true);
        this._spoken++;
        this.Measure();
        if (!isReading) this._scroll.ScrollToBottom(FollowSeconds);
        this._timer = TimerMgr.Instance.AddDelayTimer(Glance + TimeToRead * item.Length, this.SpeakNext, this);
        this._onSpoken();
    }

    /** The sheet ends where the talk has got to: nobody scrolls ahead of it. */
    private Measure() {
        this._scroll.Content.Height = this.HeightOf(this._spoken);
        this.Paint();
    }

    /** Only what stands in the window is painted: a hundred texts at once would be felt. */
    private Paint() {
        const top = -this._scroll.OffsetY;
        const bottom = top - this._scroll.View.Height;
        for (const { Node: node } of this._items.slice(0, this._count)) {
            node.Opacity = node.Y > bottom && node.Y - node.Height < top ? 255 : 0;
        }
    }

    private HeightOf(count: number) {
        const last = this._items[count - 1];
        return last ? last.Height - last.Node.Y : 0;
    }

    private Copy() {
        const node = CloneBranch(this._template.Node);
        node.Parent = this._scroll.Content;
        const item = node.GetComponent(UIChatItem);
        if (!item) throw new Error(`${node.Name} is no line of a chat`);
        item.OnUnfolded.on((text) => this._unfolded.add(text));
        this._items.push(item);
        return item;
    }
}
