import { EventDefine } from '../core/events/EventDefine';
import { EventSingle } from '../core/events/EventSingle';
import { Log } from '../core/Log';
import { Singleton } from '../core/Singleton';
import { PersistenceKeys } from '../data/save/PersistenceKeys';
import { ArchivedData } from './ArchivedData';

/** The groups of the heads-up display. */
export enum CommonBit {
    /** Back button and items. */
    LEFT_GROUP = 1,
    /** The current target. */
    TASK = 2,
    HEART = 4,
    TOP = TASK | HEART,
    PHONE = 8,
    MAP = 16,
    RIGHT_GROUP = PHONE | MAP,
    SYSTEM = 32,
    /** The arrows that turn to the next wall. */
    LEFT_RIGHT = 64,
    ALL = 127,
}

/** What a screen wants shown or hidden as long as it is open. */
interface Overlay {
    readonly owner: object;
    readonly isShowing: boolean;
    readonly bits: number;
}

/**
 * Which groups of the heads-up display are seen. The story introduces them one by one, for good; on top of that, open
 * screens show and hide what they like, each until it calls `Recover`.
 */
export class CommonBitMgr extends ArchivedData<number> {
    static get Instance() {
        return Singleton.Of(CommonBitMgr);
    }

    /** What the story has introduced; only this is saved. */
    private _base = 0;
    private _visible = 0;
    private _overlays: readonly Overlay[] = [];

    constructor() {
        super(PersistenceKeys.COMMMON_BIT, 0);
    }

    /** Whether any of these groups is seen. */
    Has(...bits: readonly CommonBit[]) {
        return (this._visible & Union(bits)) !== 0;
    }

    Set(owner: object, ...bits: readonly CommonBit[]) {
        this.Push({ owner, isShowing: true, bits: Union(bits) });
    }

    Clear(owner: object, ...bits: readonly CommonBit[]) {
        this.Push({ owner, isShowing: false, bits: Union(bits) });
    }

    /** Takes back the owner's last `Set` or `Clear`. */
    Recover(owner: object) {
        const last = this._overlays.findLast((overlay) => overlay.owner === owner);
        if (!last) return;
        this._overlays = this._overlays.filter((overlay) => overlay !== last);
        this.Show(this._overlays.reduce(Apply, this._base));
    }

    /** Introduces groups. They are seen at once, also under a screen that hides them. */
    UnLock(...bits: readonly CommonBit[]): this {
        return this.ChangeBase(true, Union(bits));
    }

    Lock(...bits: readonly CommonBit[]): this {
        return this.ChangeBase(false, Union(bits));
    }

    /** Forgets what screens wanted. Nobody is told. */
    Clean() {
        this._overlays = [];
        this._visible = this._base;
    }

    Reset() {
        this._base = 0;
        this.Clean();
        this.Dirty = false;
    }

    /** For the developer panel: how the display came to look as it does. */
    Debug() {
        let bits = this._base;
        Log.Debug(Describe('基础Bit', bits));
        for (const overlay of this._overlays) {
            bits = Apply(bits, overlay);
            Log.Debug(Describe(overlay.owner.constructor.name, bits));
        }
    }

    protected override Load(bits: number) {
        this._base = bits;
        this.Clean();
    }

    protected override Save() {
        return this._base;
    }

    private Push(overlay: Overlay) {
        this._overlays = [...this._overlays, overlay];
        this.Show(Apply(this._visible, overlay));
    }

    private Show(bits: number) {
        if (bits === this._visible) return;
        this._visible = bits;
        EventSingle.Instance.Dispatch(EventDefine.COMMON_VIEW_UPDATE);
    }

    private ChangeBase(isShowing: boolean, bits: number) {
        const change = { owner: this, isShowing, bits };
        const base = Apply(this._base, change);
        this._visible = Apply(this._visible, change);
        if (base !== this._base) {
            this._base = base;
            this.Dirty = true;
            EventSingle.Instance.Dispatch(EventDefine.COMMON_VIEW_UPDATE);
        }
        return this;
    }
}

function Union(bits: readonly CommonBit[]) {
    return bits.reduce((union, bit) => union | bit, 0);
}

function Apply(visible: number, { isShowing, bits }: Overlay) {
    return isShowing ? visible | bits : visible & ~bits;
}

function Describe(title: string, bits: number) {
    const { LEFT_GROUP, TASK, HEART, PHONE, MAP, SYSTEM, LEFT_RIGHT } = CommonBit;
    const groups = [LEFT_GROUP, TASK, HEART, PHONE, MAP, SYSTEM, LEFT_RIGHT];
    return [`【${title}】`, ...groups.map((bit) => `    ${CommonBit[bit]} : ${(bits & bit) !== 0}`)].join('\n');
}
