/** The sign is the way along the corridor. */
export enum LDirection {
    Left = -1,
    Right = 1,
}

export enum LState {
    Idle = 0,
    Move = 1,
    /** From here on one stands. */
    Attack = 2,
    BeHit = 3,
    Dead = 4,
}

/** Seconds. */
const SprayTime = 0.8;
const CoolDown = 3;
const StunTime = 1.5;

/** How near a guard has to come to grab somebody. */
const Reach = 100;

/** Where the other one is, seen from here; nobody looks to the right at what is in the same place. */
export function WayTo(from: LActor, to: LActor) {
    return to.X > from.X ? LDirection.Right : LDirection.Left;
}

/** One who runs along the corridor. */
export abstract class LActor {
    State = LState.Idle;
    /** Seconds until it can run on. */
    private _pause = 0;

    constructor(
        public X: number,
        public Direction: LDirection,
        private readonly _speed: number,
    ) {}

    get IsStanding() {
        return this.State >= LState.Attack;
    }

    protected Stand(state: LState, seconds: number) {
        this.State = state;
        this._pause = seconds;
    }

    /** What is left of the time once it has come to itself. */
    protected Recover(seconds: number) {
        if (!this.IsStanding) return seconds;
        this._pause -= seconds;
        if (this._pause > 0) return 0;
        this.State = LState.Idle;
        return -this._pause;
    }

    protected Run(seconds: number) {
        this.State = LState.Move;
        this.X += this._speed * this.Direction * seconds;
    }
}

/** Runs by itself, and stops only to spray. */
export class LPlayer extends LActor {
    private _cooldown = 0;
    private _goesOn = LDirection.Right;

    constructor(x = 0) {
        super(x, LDirection.Right, 662.5);
    }

    /** What is left of the wait for the next spray: 1 right after one, 0 when it is ready. */
    get CD() {
        return this._cooldown / CoolDown;
    }

    get CanSpray() {
        return !this.IsStanding && this._cooldown === 0;
    }

    Turn(direction: LDirection) {
        if (!this.IsStanding) this.Direction = direction;
    }

    Spray(direction: LDirection) {
        this._goesOn = this.Direction;
        this._cooldown = CoolDown;
        this.Direction = direction;
        this.Stand(LState.Attack, SprayTime);
    }

    Step(seconds: number) {
        const wasSpraying = this.IsStanding;
        const left = this.Recover(seconds);
        if (wasSpraying && !this.IsStanding) this.Direction = this._goesOn;
        if (!this.IsStanding) this.Run(left);
        this._cooldown = Math.max(0, this._cooldown - seconds);
    }
}

/** A guard. He is faster than the player, and stands still only with pepper in his eyes. */
export class LEnemy extends LActor {
    static readonly Max = 3;
    Hp = LEnemy.Max;

    constructor(x: number, direction: LDirection) {
        super(x, direction, 850);
    }

    /** True when he has caught the player. */
    Step(seconds: number, player: LPlayer) {
        const left = this.Recover(seconds);
        if (this.IsStanding) return false;
        this.Direction = WayTo(this, player);
        this.Run(left);
        return Math.abs(player.X - this.X) <= Reach;
    }

    BeHit() {
        this.Hp--;
        if (this.Hp > 0) this.Stand(LState.BeHit, StunTime);
        else this.State = LState.Dead;
    }
}
