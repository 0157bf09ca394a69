import { LDirection, LEnemy, LPlayer, LState, WayTo } from './LActor';

export enum LResult {
    None = 0,
    Pass = 1,
    Over = 2,
}

/** Why somebody was caught. */
export enum LFault {
    /** The time was over. */
    Slow = 0,
    /** The last spray was for nobody. */
    Early = 1,
    /** Into the arms of a guard. */
    Headlong = 2,
    Idle = 3,
}

/** Seconds, and how many guards come, one after the other. */
export const LWorldConfig = { Time: 30, SpawnInterval: 2, Count: 2 };

/** How far behind the player a guard begins. */
const Lead = 875;

/** How far a spray reaches, and for how many seconds it hangs in the air. */
const Fog = { reach: 400, life: 0.5 };

/** A guard who is no further away runs into a spray while it hangs there. */
const HitRange = 800;

/** Time goes by in steps so small that nobody runs through anybody. */
const Step = 1 / 60;

/** A cloud of pepper in front of where the player stood. */
export class LFog {
    private _life = Fog.life;

    constructor(
        readonly X: number,
        readonly Direction: LDirection,
    ) {}

    /** False when it is gone. */
    Step(seconds: number) {
        this._life -= seconds;
        return this._life > 0;
    }

    /** What is just where the player stood is only hurt by a spray to the right. */
    Covers(x: number) {
        const low = this.Direction === LDirection.Right ? this.X : this.X - Fog.reach;
        return x >= low && x < low + Fog.reach;
    }
}

/**
 * The chase: a corridor without end, a player who runs, a can of pepper spray, and two guards who each want three
 * sprays. It knows only the time that it is given, so who stops calling `Update` stops all of it.
 */
export class LWorld {
    /** Seconds left. */
    Time = LWorldConfig.Time;
    Result = LResult.None;
    readonly Player = new LPlayer();
    /** In the order in which they come, the beaten ones too. */
    readonly Enemies = [new LEnemy(-Lead, LDirection.Right)];
    Fog: LFog | null = null;
    /** The last spray began too far from anybody. */
    IsWasted = false;
    private _spawn = LWorldConfig.SpawnInterval;

    Update(seconds: number) {
        for (let left = seconds; left > 0 && this.Result !== LResult.Over; left -= Step)
            this.Step(Math.min(left, Step));
    }

    /** Sprays at the nearest guard, whichever way the player runs; false while there is nothing to spray with. */
    UseSkill() {
        const { Player, Nearest } = this;
        if (this.Result !== LResult.None || !Player.CanSpray) return false;
        this.IsWasted = !this.CanHit;
        const direction = Nearest ? WayTo(Player, Nearest) : Player.Direction;
        Player.Spray(direction);
        this.Fog = new LFog(Player.X, direction);
        return true;
    }

    /** Whether a spray would meet somebody now. */
    get CanHit() {
        return this.Player.CanSpray && this.Nearest !== undefined && this.DistanceTo(this.Nearest) <= HitRange;
    }

    /** The first has given up, and the second runs towards the player's left side. */
    get IsNextComing() {
        return this.Living.length === 0 && this.Enemies.length < LWorldConfig.Count;
    }

    get Fault() {
        if (this.Time === 0) return LFault.Slow;
        if (this.IsWasted) return LFault.Early;
        const { Player, Nearest } = this;
        return Nearest && WayTo(Player, Nearest) === Player.Direction ? LFault.Headlong : LFault.Idle;
    }

    private get Nearest() {
        const [nearest] = this.Living.sort((one, other) => this.DistanceTo(one) - this.DistanceTo(other));
        return nearest;
    }

    private DistanceTo({ X }: LEnemy) {
        return Math.abs(X - this.Player.X);
    }

    private get Living() {
        return this.Enemies.filter(({ State }) => State !== LState.Dead);
    }

    private Step(seconds: number) {
        this.Player.Step(seconds);
        // Whoever has won runs on.
        if (this.Result === LResult.Pass) return;
        for (const enemy of this.Living) {
            if (enemy.Step(seconds, this.Player)) this.Player.State = LState.Dead;
        }
        if (this.Player.State === LState.Dead) {
            this.Result = LResult.Over;
            return;
        }
        if (!this.Fog?.Step(seconds)) this.Fog = null;
        for (const enemy of this.Living) if (!enemy.IsStanding && this.Fog?.Covers(enemy.X)) enemy.BeHit();

        if (this.Living.length === 0) this.SendNext(seconds);
        this.Time = Math.max(0, this.Time - seconds);
        if (this.Time === 0 && this.Result === LResult.None) this.Result = LResult.Over;
    }

    /** After a guard comes the next, or nobody. */
    private SendNext(seconds: number) {
        if (this.Enemies.length === LWorldConfig.Count) {
            this.Result = LResult.Pass;
            return;
        }
        this._spawn -= seconds;
        if (this._spawn <= 0) this.Enemies.push(new LEnemy(this.Player.X - Lead, LDirection.Left));
    }
}
