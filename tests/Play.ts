import type { Seen } from '../src/devtools/Look';
import type { Point } from '../src/engine/DisplayNode';

/** Eyes and fingers: of a player without a screen, or of one at a real browser. */
export interface Hands {
    /** Seconds to wait for something before giving up. */
    readonly Patience: number;
    /** Lets the game run for so many of its seconds. */
    Pass(seconds: number): Promise<void>;
    LookFor(part: string): Promise<Seen>;
    IsSeen(part: string): Promise<boolean>;
    ReadTexts(): Promise<string[]>;
    Down(at: Point): Promise<void>;
    Move(at: Point): Promise<void>;
    Up(at: Point): Promise<void>;
    /** Writes a line in place of the one in the open field, and presses return. */
    Type(text: string): Promise<void>;
    /** Ends the program as a closed tab does, and starts it again on the same device. */
    Restart(): Promise<void>;
    Close(): Promise<void>;
}

/** Plays the game: does only what a player could do, and says why when it cannot. */
export class Player {
    readonly story: string[] = [];
    /** Done after each tap and drag: a walk can be repeated with the program killed after every step. */
    AfterStep: ((player: Player) => Promise<void>) | null = null;

    /** `tell` hears of each step as it is taken. */
    constructor(
        private readonly _hands: Hands,
        private readonly _tell: (step: string) => void = () => {},
    ) {}

    /** Touches a part as soon as it can be reached. */
    async Tap(part: string) {
        const at = await this.Reach(part);
        this.Tell(`tap ${part}`);
        await this._hands.Down(at);
        await this._hands.Pass(0.05);
        await this._hands.Up(at);
        await this._hands.Pass(0.05);
        await this.EndStep();
    }

    /** Takes a part and lets go of it so far to the right and up, or on another part. */
    async Drag(part: string, to: string | Point, seconds = 0.3) {
        const from = await this.Reach(part);
        const end = typeof to === 'string' ? await this.Reach(to) : { x: from.x + to.x, y: from.y + to.y };
        this.Tell(`drag ${part} to ${typeof to === 'string' ? to : `${to.x}, ${to.y}`}`);
        await this._hands.Down(from);
        const steps = 12;
        for (let step = 1; step <= steps; step++) {
            const way = step / steps;
            await this._hands.Move({ x: from.x + (end.x - from.x) * way, y: from.y + (end.y - from.y) * way });
            await this._hands.Pass(seconds / steps);
        }
        await this._hands.Up(end);
        await this._hands.Pass(0.05);
        await this.EndStep();
    }

    /** Taps a field and writes a line into it. */
    async Type(field: string, text: string) {
        await this.Tap(field);
        this.Tell(`type ${text}`);
        await this._hands.Type(text);
        await this._hands.Pass(0.05);
    }

    async Wait(seconds: number) {
        await this._hands.Pass(seconds);
    }

    /** Waits until a part is seen. */
    async See(part: string, patience = this._hands.Patience) {
        for (let waited = 0; !(await this._hands.IsSeen(part)); waited += 0.1) {
            if (waited > patience) this.Fail(`waited ${patience} s, but did not see ${part}`);
            await this._hands.Pass(0.1);
        }
    }

    async Sees(part: string) {
        return this._hands.IsSeen(part);
    }

    /** Whether a finger would reach it now. */
    async CanTap(part: string) {
        return (await this._hands.LookFor(part)).at !== undefined;
    }

    async ExpectAt(screen: string) {
        await this.See(screen);
    }

    /** Waits until a text can be read that contains these words. */
    async Read(words: string, patience = this._hands.Patience) {
        for (let waited = 0; !(await this.Reads(words)); waited += 0.1) {
            if (waited > patience) {
                this.Fail(
                    `waited ${patience} s, but did not read "${words}"; there is: ${await this._hands.ReadTexts()}`,
                );
            }
            await this._hands.Pass(0.1);
        }
    }

    async Reads(words: string) {
        return (await this._hands.ReadTexts()).some((text) => text.includes(words));
    }

    async Restart() {
        this.Tell('restart');
        await this._hands.Restart();
    }

    async Close() {
        await this._hands.Close();
    }

    private async EndStep() {
        const after = this.AfterStep;
        // What it does may itself be steps.
        this.AfterStep = null;
        await after?.(this);
        this.AfterStep = after;
    }

    private Tell(step: string) {
        this.story.push(step);
        this._tell(step);
    }

    private async Reach(part: string) {
        let seen = await this._hands.LookFor(part);
        for (let waited = 0; !seen.at; waited += 0.1) {
            if (waited > this._hands.Patience) this.Fail(`cannot touch it: ${seen.why}`);
            await this._hands.Pass(0.1);
            seen = await this._hands.LookFor(part);
        }
        return seen.at;
    }

    private Fail(why: string): never {
        throw new Error(`${why}\nso far: ${this.story.slice(-12).join(', ')}`);
    }
}
