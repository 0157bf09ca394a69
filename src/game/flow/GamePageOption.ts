import { Async } from '../../core/async/Async';
import { AsyncGroup } from '../../core/async/AsyncGroup';
import type { Context } from '../../core/Context';
import { EventDefine } from '../../core/events/EventDefine';
import { EventSingle } from '../../core/events/EventSingle';
import { Log } from '../../core/Log';
import { host } from '../../engine/Engine';
import { AppDataMgr } from '../../state/AppDataMgr';
import { PassWalls } from '../../view/ComeAndGo';
import type { PageKeys } from '../../view/PageKeys';
import type { UIKey } from '../../view/UIKey';
import { FindUIKey } from '../../view/UIKeys';
import { UIButton } from '../../widgets/buttons/UIButton';
import { SlideFars } from './SlideFars';

/** Milliseconds after which a wall that has just been reached stands still. */
const TurnTime = 300;

/**
 * The running page: its walls, of which one fills the screen, and the close-ups that lie open over that wall. A wall is
 * saved as the player's place once it is there, a close-up as soon as it is asked for.
 */
export class GamePageOption {
    private _index = 0;
    /** The names of the open close-ups, the oldest first. */
    private _nears: readonly string[] = [];
    /** While a wall is on its way, in the beginning the saved one: turns are refused, jumps wait. */
    private _moving?: Async = new Async();
    private _isReleased = false;

    /** `_fars`: the walls as the player sees them when turning to the right. */
    constructor(
        readonly Key: PageKeys,
        private readonly _context: Context,
        private readonly _fars: readonly UIKey[],
    ) {}

    get FarsCount() {
        return this._fars.length;
    }

    /** The page ends: what is still on its way must not touch the saved place any more. */
    Release() {
        this._isReleased = true;
        this.Arrive();
    }

    /** Loads what the player will see first. */
    PreloadDefaultFar() {
        const { UI } = this._context;
        const group = new AsyncGroup();
        for (const near of SavedNears()) group.AddAsync(UI.PreloadAsync(near));
        const far = this.FindSavedFar();
        if (far) group.AddAsync(UI.PreloadAsync(far));
        group.End();
        return group;
    }

    /** Opens the saved wall, and then the saved close-ups over it. */
    RunDefaultFar() {
        const opening = this.Open(this.FindSavedFar());
        return opening.On(() => {
            if (this._isReleased) return;
            if (opening.Error) {
                LogFailure(opening.Error);
                // A fresh start is better than darkness.
                host.system.missing.Add(this.Key);
            } else {
                const nears = SavedNears();
                // Without those that are gone: the display takes its cue from this list.
                AppDataMgr.Instance.Nears = nears.map(({ name }) => name);
                EventSingle.Instance.Dispatch(EventDefine.COMMON_VIEW_UPDATE);
                for (const near of nears) this.OpenNear(near);
            }
            this.Arrive();
        });
    }

    OpenNear(near: UIKey, data?: unknown) {
        if (this._nears.includes(near.name)) return;
        this.SetNears([...this._nears, near.name]);
        const opening = this.Open(near, data);
        opening.On(() => {
            if (this._isReleased || !this._nears.includes(near.name)) return;
            if (opening.Error) this.CloseNear(near);
            else EventSingle.Instance.Dispatch(EventDefine.NEAR_VIEW_OPENED, near);
        });
    }

    /** A screen that belongs to the room and is no close-up: nobody goes on with it after a restart. */
    OpenOver(screen: UIKey) {
        this._context.UI.OpenAsync(screen);
    }

    /** Close-ups that lie over it stay open. */
    CloseNear(near: UIKey) {
        if (!this._nears.includes(near.name)) return;
        this.SetNears(this._nears.filter((name) => name !== near.name));
        this._context.UI.Close(near);
        EventSingle.Instance.Dispatch(EventDefine.NEAR_VIEW_CLOSED, near);
    }

    CloseLastNear() {
        const [last] = KeysOf(this._nears.slice(-1));
        if (last) this.CloseNear(last);
    }

    StepBack() {
        const [last] = KeysOf(this._nears.slice(-1));
        const buttons = last && this._context.UI.GetOpenedNode(last)?.GetComponentsInChildren(UIButton);
        const sheet = buttons?.findLast(
            ({ IsWayBack, Interactable, Node }) => IsWayBack && Interactable && Node.IsShown,
        );
        if (sheet) sheet.Click();
        else this.CloseLastNear();
    }

    /** Also those that a saved game is about to open again. */
    CloseAllNear() {
        if (AppDataMgr.Instance.Nears.length === 0) return;
        this.HideNears();
        EventSingle.Instance.Dispatch(EventDefine.NEAR_VIEW_CLOSED);
    }

    PreloadLeftFar() {
        const far = this._fars.at(this._index - 1);
        return far && this._context.UI.PreloadAsync(far);
    }

    LeftFar(data?: unknown) {
        this.Turn(-1, data);
    }

    RightFar(data?: unknown) {
        this.Turn(1, data);
    }

    /** Jumps to a wall, as soon as the player stands still. */
    OpenFar(far: UIKey, data?: unknown) {
        const jump = new AsyncGroup();
        this.WhenStill(() => {
            const index = this._fars.indexOf(far);
            const isAway = !this._isReleased && index >= 0 && index !== this._index;
            if (isAway) jump.AddAsync(this.SwitchFar(index, data));
            jump.End();
        });
        return jump;
    }

    /** Slides to a wall past those between. */
    TransitionFar(far: UIKey) {
        const target = this._fars.indexOf(far);
        if (target >= 0) this.WhenStill(() => this.Slide(target));
    }

    private Turn(step: number, data: unknown) {
        const count = this.FarsCount;
        if (this._moving) Log.Warning('正在加载远景中');
        else if (count > 1) this.SwitchFar((this._index + step + count) % count, data, step);
    }

    /** A wall that fails to open leaves the player where they are. */
    private SwitchFar(index: number, data: unknown, step = 0) {
        this._moving = new Async();
        const opening = this.Open(this._fars[index], data);
        return opening.On(() => this.EndMove(index, opening.Error, step));
    }

    /** Nothing can be touched until its end. */
    private Slide(target: number) {
        if (this._isReleased) return;
        EventSingle.Instance.Dispatch(EventDefine.TRANSITION_START);
        this._moving = new Async();
        const [first, last] = [Math.min(this._index, target), Math.max(this._index, target)];
        const strip = this._fars.slice(first, last + 1);
        const slide = SlideFars(this._context.UI, strip, target > this._index);
        slide.On(() => {
            this.EndMove(target, slide.Error);
            EventSingle.Instance.Dispatch(EventDefine.TRANSITION_END);
        });
    }

    private EndMove(index: number, error?: Error, step = 0) {
        if (this._isReleased) return;
        if (error) LogFailure(error);
        else this.OnFarViewChanged(index, step);
        this.Arrive();
    }

    /** `step`: the side to which the player has turned, 0 for a jump. */
    private OnFarViewChanged(index: number, step: number) {
        const [before, now] = [this._fars[this._index], this._fars[index]];
        this._index = index;
        AppDataMgr.Instance.Far = now?.name;
        const walls = [before, now].map((far) => far && this._context.UI.GetOpenedNode(far));
        if (before && before !== now) this._context.UI.Close(before);
        if (step && walls[0] && walls[1]) PassWalls(walls[0], walls[1], step);
        this.HideNears();
        EventSingle.Instance.Dispatch(EventDefine.NEAR_VIEW_CHANGED);
    }

    private Arrive() {
        const move = this._moving;
        this._moving = undefined;
        move?.Completed();
        host.clock.After(TurnTime, () => this.DrawAhead());
    }

    /** The walls to both sides are painted while the player looks at this one: a turn should wait for nothing. */
    private DrawAhead() {
        if (this._isReleased || this._moving) return;
        for (const step of [1, -1]) {
            const far = this._fars.at((this._index + step) % this.FarsCount);
            if (far) this._context.UI.DrawAhead(far);
        }
    }

    private WhenStill(act: () => void) {
        if (this._moving) this._moving.On(() => this.WhenStill(act));
        else act();
    }

    /** The first wall takes the place of one that the page does not have. */
    private FindSavedFar() {
        const saved = AppDataMgr.Instance.Far;
        const index = this._fars.findIndex((far) => far.name === saved);
        if (index < 0 && saved) Log.Error(`Error: ${saved} 不存在此Page内, 默认加载当前Page的首个远景。`);
        this._index = Math.max(index, 0);
        const far = this._fars[this._index];
        AppDataMgr.Instance.Far = far?.name;
        return far;
    }

    private Open(view: UIKey | undefined, data?: unknown) {
        const opening = new AsyncGroup();
        if (view) opening.AddAsync(this._context.UI.OpenAsync(view, data));
        opening.End();
        return opening;
    }

    private HideNears() {
        const nears = KeysOf(this._nears);
        this.SetNears([]);
        for (const near of nears) this._context.UI.Close(near);
    }

    private SetNears(nears: readonly string[]) {
        this._nears = nears;
        AppDataMgr.Instance.Nears = nears;
    }
}

function SavedNears() {
    return KeysOf(AppDataMgr.Instance.Nears);
}

/** A close-up that this version of the game does not have any more is left out. */
function KeysOf(names: readonly string[]) {
    return names.flatMap((name) => FindUIKey(name) ?? []);
}

function LogFailure(error: Error) {
    Log.Error(`GamePageOption: ${error.message}`);
}
