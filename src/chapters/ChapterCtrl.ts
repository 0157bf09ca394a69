import { Items, type Sounds, type Tips } from '#names';
import type { EventArguments } from '../core/events/EventArguments';
import { EventDefine } from '../core/events/EventDefine';
import type { ArgumentsOf } from '../core/events/EventDispatcher';
import { KeyValue } from '../core/KeyValue';
import type { PasswordDefine } from '../data/PasswordDefine';
import type { Component } from '../engine/Component';
import { Nudge } from '../engine/Guise';
import type { Tween } from '../engine/Tween';
import { CloseNear } from '../game/flow/Navigation';
import { ItemState } from '../game/systems/items/ItemService';
import { AppDataMgr } from '../state/AppDataMgr';
import type { GameProgress } from '../state/GameProgress';
import { SavedData } from '../state/SavedData';
import { UIBaseCtrl } from '../view/UIBaseCtrl';
import { UIIndexButtonGroup } from '../widgets/buttons/UIIndexButtonGroup';
import type { UIClickLockCmp } from '../widgets/locks/UIClickLockCmp';
import type { ChapterWords, EventName, ItemName } from './ChapterWords';

/** Seconds from a lock's last change to the look at it, and until what it has locked opens. */
export const LockTime = KeyValue.UnlockInterval / 1000;

/** Each pause between a lock's keys is a try; after so many the player hears what its signs are. */
const TriesToRemark = 8;

/** What opens a lock, and what comes of it. */
interface Code<Flags> {
    readonly answer: keyof typeof PasswordDefine;
    /** What the record remembers from then on. */
    readonly opens: keyof Flags;
    readonly sound: keyof typeof Sounds;
    /** For whoever has tried another one. */
    readonly wrong?: () => void;
}

/** A wall or a close-up of a chapter; `Flags` are the names of what its record remembers. */
export abstract class ChapterCtrl<
    Model extends object,
    Flags extends Record<string, string>,
> extends UIBaseCtrl<Model> {
    protected abstract readonly Words: ChapterWords<Flags, GameProgress<Flags[keyof Flags]>>;
    private readonly _checks = new Map<unknown, Tween>();
    /** Those whose keys the player has touched since they were last looked at. */
    private readonly _tried = new Set<UIClickLockCmp>();
    private _tries = 0;
    private _draw?: (this: this) => void;
    private _drawn = 0;
    private _movement?: Tween;
    private _moved = false;

    /** Draws now, and in every frame in which anything has changed that is saved: a picture has no memory of its own. */
    protected Draw(refresh: (this: this) => void) {
        this._draw = refresh;
        this._drawn = -1;
        this.OnLateUpdate();
    }

    OnLateUpdate() {
        if (this._drawn === SavedData.Changes && this._moved === this.IsMoving) return;
        this._drawn = SavedData.Changes;
        this._moved = this.IsMoving;
        this._draw?.();
    }

    /**
     * The record has its outcome at once; the picture shows it when the movement is over, or when it is shown again.
     *
     *     BoxSwitch.State = C2.Has('W1_BOX_OPEN') && !this.IsMoving;
     */
    protected Perform(movement: Tween = this.After(LockTime)) {
        this._movement = movement.Start();
    }

    protected get IsMoving() {
        return this._movement?.IsRunning ?? false;
    }

    /** A thing with which there is nothing to do now answers the touch all the same. */
    protected GiveWay({ Node: node }: Component, sound: keyof typeof Sounds, remark?: keyof typeof Tips) {
        this.Words.Sound(sound);
        if (remark) this.Words.Tip(remark);
        Nudge(node, { Scale: 0.96 });
    }

    /** A close-up is also taken out of the player's saved place. */
    protected override Close() {
        const { Key } = this;
        if (Key && AppDataMgr.Instance.Nears.includes(Key.name)) CloseNear(Key);
        else super.Close();
    }

    /** For what moves or sounds once, at the moment when it happens. */
    protected OnFlag(flag: keyof Flags, handler: (this: this) => void) {
        this.Listen(this.Words.ChangeEvent, (...[changed]) => {
            if (changed === this.Words.Flags[flag] && this.Words.Has(flag)) handler.call(this);
        });
    }

    /** As `OnFlag`, for the moment when a thing is used. */
    protected OnUsed(item: ItemName, handler: (this: this) => void) {
        this.Listen(EventDefine.ITEMS_CHANGED, (changed, state) => {
            if (changed === Items[item] && state === ItemState.USED) handler.call(this);
        });
    }

    /** When the player has looked at a thing that they have just picked up, and puts its card away. */
    protected OnSeen(item: ItemName, handler: (this: this) => void) {
        this.Listen(EventDefine.ITEM_DETAIL_CLOSE, (seen, isPicked) => {
            if (seen === Items[item] && isPicked) handler.call(this);
        });
    }

    /**
     * Looks at a lock half a second after its last change: each call begins the wait anew, hiding ends it. Where a
     * screen has several locks, `lock` says which.
     */
    protected CheckSoon(check: (this: this) => void, lock: unknown = this) {
        this._checks.get(lock)?.Stop();
        this._checks.set(lock, this.After(LockTime, check));
    }

    /**
     * A lock that stands as the player has left it. It is also looked at when it is shown: who turned the last key and
     * went away at once finds it open.
     */
    protected OnLock(
        lock: UIClickLockCmp,
        positions: readonly number[],
        handler: (this: this, result: string, positions: readonly number[]) => void,
    ) {
        lock.Init(positions);
        this._tried.delete(lock);
        this.OnSignal(lock.OnKeysChanged, () => this._tried.add(lock));
        this.OnSignal(lock.OnKeysChanged, handler);
        handler.call(this, lock.Result, lock.IndexArray);
    }

    /** A lock that a code opens for good. `record` keeps in `field` where its keys stand. */
    protected OnCode<Field extends string>(
        lock: UIClickLockCmp,
        record: Record<Field, readonly number[]>,
        field: Field,
        { answer, opens, sound, wrong = () => {} }: Code<Flags>,
    ) {
        const check = () => {
            if (this.Words.Has(opens)) return;
            if (!this.Words.Fits(answer, lock.Result)) {
                wrong();
                return;
            }
            lock.Interactive = false;
            this.Words.Sound(sound);
            this.Words.Add(opens);
        };
        lock.Interactive = !this.Words.Has(opens);
        this.OnLock(lock, record[field], (_, positions) => {
            record[field] = positions;
            this.CheckSoon(check);
        });
    }

    /** A wrong answer is felt, unless the lock was only looked at. `remark`: for whoever keeps trying. */
    protected StaysShut(lock: UIClickLockCmp, remark?: keyof typeof Tips) {
        if (!this._tried.delete(lock)) return;
        Nudge(lock.Node, { X: 14 });
        this.Words.Sound('MetalIsTouched');
        if (remark && ++this._tries % TriesToRemark === 0) this.Words.Tip(remark);
    }

    /** One handler for a row of buttons: it hears the place of the one that was pressed. */
    protected OnRow(buttons: readonly Component[], handler: (this: this, place: number) => void) {
        const row = new UIIndexButtonGroup(buttons);
        this.OnSignal({ on: (call) => row.AddListener(call), off: () => row.RemoveListener() }, handler);
    }

    protected OnEvent<Name extends EventName>(
        event: Name,
        handler: (this: this, ...args: ArgumentsOf<EventArguments, (typeof EventDefine)[Name]>) => void,
    ) {
        this.Listen(EventDefine[event], handler);
    }
}
