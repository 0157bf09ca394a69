import type { ItemDefine } from '#numbers';
import type { Seen } from '../../src/devtools/Look';
import type { Point } from '../../src/engine/DisplayNode';
import type { Hands } from './Hands';

/** A thing as it is called in the bar, such as "ITEM_7". */
export type Item = keyof typeof ItemDefine;

/** The player has dropped what they were doing: something came between. Whoever lets them play asks anew what to do. */
export class BrokenOff extends Error {}

/** What leads out of things that lie open over a wall. */
const exits = ['PhoneMainView/CloseBtn', 'CloseMiniGameBtn', 'BackBtn'];

/** Plays the game: does only what a player could do, and says why when it cannot. */
export class Player {
    readonly story: string[] = [];
    /** Done after each step: a walk can be repeated with the program killed after every one. */
    AfterStep: ((player: Player) => Promise<void>) | null = null;
    /** While the player waits for something to come in reach: whether something else wants them first. */
    IsDistracted: (() => Promise<boolean>) | null = null;

    private _isAfterStep = false;

    /** `tell` hears of each step as it is taken. */
    constructor(
        private readonly _hands: Hands,
        private readonly _tell: (step: string) => void = () => {},
    ) {}

    /** Seconds to wait for something before giving up. */
    get Patience() {
        return this._hands.Patience;
    }

    /** Touches a part as soon as it can be reached. */
    async Tap(part: string) {
        await this.Step(`tap ${part}`, () => this.Touch(part));
    }

    /** Takes an item, and lays its card aside. */
    async Take(part: string) {
        await this.Step(`take ${part}`, async () => {
            await this.Touch(part);
            await this.Touch('ItemDetailsView/CloseBtn');
        });
    }

    /** Chooses an item in the bar, "ITEM_7", and touches something with it. */
    async Use(item: Item, part: string) {
        await this.Step(`use ${item} on ${part}`, async () => {
            if (!(await this.Sees(`${item}/SelectorNode`))) {
                await this.ScrollTo(item);
                await this.Touch(item);
            }
            await this.Touch(part);
        });
    }

    /** Taps a part, such as the wheel of a lock, until these words stand on it, or on another part that shows them. */
    async TurnTo(part: string, words: string, shownOn = part) {
        const turns = 60;
        for (let turn = 0; turn < turns; turn++) {
            if ((await this._hands.ReadTexts(shownOn)).join('') === words) return;
            await this.Tap(part);
        }
        this.Fail(`${part} never shows ${words}`);
    }

    /** Whether an item lies in the bar: looks through all of it. */
    async Holds(item: Item) {
        await this.ScrollTo(item);
        return this.CanTap(item);
    }

    /** Takes a part and lets go of it so far to the right and up, or on another part. */
    async Drag(part: string, to: string | Point, seconds = 0.3) {
        const goal = typeof to === 'string' ? to : `${to.x}, ${to.y}`;
        await this.Step(`drag ${part} to ${goal}`, () => this.Pull(part, to, seconds));
    }

    /** Leads one finger over all these parts, without lifting it. */
    async Trace(...parts: readonly string[]) {
        await this.Step(`trace ${parts.join(' ')}`, async () => {
            const way: Point[] = [];
            for (const part of parts) way.push(await this.Reach(part));
            const [from, ...corners] = way;
            if (from) await this.Lead(from, corners, 0.1);
        });
    }

    /** Leads a finger round the middle of a dial, so many times clockwise. */
    async Wind(part: string, turns: number, radius = 150) {
        await this.Step(`wind ${part} ${turns} times`, async () => {
            const { x, y } = await this.Reach(part);
            const at = (eighth: number) => {
                const angle = (eighth * Math.PI) / 4;
                return { x: x + radius * Math.sin(angle), y: y + radius * Math.cos(angle) };
            };
            const corners = Array.from({ length: 8 * turns }, (_, eighth) => at(eighth + 1));
            await this.Lead(at(0), corners, 0.1);
        });
    }

    /** Closes whatever lies open over the wall, and turns until that wall is there. */
    async GoTo(wall: string) {
        let turns = 0;
        const arrive = async () => {
            await this.PutAway();
            if (await this.Sees(wall)) return true;
            if (await this.CanTap('RightBtn')) {
                if (turns++ === 8) this.Fail(`turned all around, but ${wall} is not here`);
                await this.Tap('RightBtn');
            } else if (await this.IsDistracted?.()) throw new BrokenOff(wall);
            return false;
        };
        await this.WaitFor(arrive, this._hands.Patience, async () => `found no way to ${wall}`);
    }

    /** Goes to another room of the map, such as "BedRoom"; who is there already only looks at the map. */
    async Travel(room: string) {
        await this.PutAway();
        if (!(await this.Sees('MapView'))) await this.Tap('MapBtn');
        await this.ScrollStreetTo(`MapView/${room}`);
        await this.Tap(`MapView/${room}`);
        // The room opens as the dark lifts.
        while (await this.Sees('MapView')) await this._hands.Pass(0.1);
        await this._hands.Pass(1);
    }

    /** Opens an app of the phone, such as "ChatRoom". */
    async OpenApp(app: string) {
        await this.PutAway();
        await this.Tap('PhoneBtn');
        await this.Tap(`PhoneMainView/${app}`);
    }

    /** Leaves close-ups and the phone, as soon as there is a way out. */
    async PutAway() {
        const patience = 400;
        for (const exit of exits) {
            for (let tries = 0; await this.Sees(exit); tries++) {
                if (tries === patience) this.Fail(`${exit} leads nowhere`);
                await this.Tap(exit);
            }
        }
    }

    /** Taps a field and writes a line into it. */
    async Type(field: string, text: string) {
        await this.Step(`type ${text} into ${field}`, async () => {
            await this.Touch(field);
            await this._hands.Type(text);
            await this._hands.Pass(0.05);
        });
    }

    async Wait(seconds: number) {
        await this._hands.Pass(seconds);
    }

    /** Watches something that moves until it is where it should be: `(at) => at.x > 100`. */
    async Watch(part: string, isThere: (at: Point) => boolean, patience = this._hands.Patience) {
        for (let at = await this.Reach(part), waited = 0; !isThere(at); at = await this.Reach(part)) {
            waited += 1 / 60;
            if (waited > patience) this.Fail(`${part} does not come where it should`);
            await this._hands.Pass(1 / 60);
        }
    }

    /** Waits until a part is seen. */
    async See(part: string, patience = this._hands.Patience) {
        await this.WaitFor(
            () => this._hands.IsSeen(part),
            patience,
            async () => `did not see ${part}`,
        );
    }

    async Sees(part: string) {
        return this._hands.IsSeen(part);
    }

    /** Whether a finger would reach it now. */
    async CanTap(part: string) {
        return (await this._hands.LookFor(part)).at !== undefined;
    }

    /** The first of these parts that a finger would reach now. */
    async FirstInReach(parts: readonly string[]) {
        return this._hands.FirstInReach(parts);
    }

    /** Waits until a text can be read that contains these words. */
    async Read(words: string, patience = this._hands.Patience) {
        await this.WaitFor(
            () => this.Reads(words),
            patience,
            async () => `did not read "${words}"; there is: ${await this._hands.ReadTexts()}`,
        );
    }

    /** Waits until these words stand on a part. */
    async ReadOn(part: string, words: string, patience = this._hands.Patience) {
        const read = async () => (await this._hands.ReadTexts(part)).join(' ');
        const why = async () => `did not read "${words}" on ${part}; there is: ${await read()}`;
        await this.WaitFor(async () => (await read()).includes(words), patience, why);
    }

    async Reads(words: string) {
        return (await this._hands.ReadTexts()).some((text) => text.includes(words));
    }

    /** The number of the hint that would help now; none while a tutorial leads the player. */
    async AskHint() {
        return this._hands.AskHint();
    }

    /** All that there is to read and to press: two moments in which it is the same are hardly different. */
    async LookRound() {
        return this._hands.Describe();
    }

    /** The names of all that a finger could press or pull now. */
    async LookForButtons() {
        return this._hands.Buttons();
    }

    /** From the title into the saved game. */
    async Continue() {
        await this.Tap('LoginView/ContinueBtn');
        while (await this.Sees('LoginView')) await this.Wait(0.1);
        // The room opens as the dark lifts.
        await this.Wait(1);
    }

    /** What has changed is saved within a second; all else is lost. */
    async Kill() {
        await this.Wait(1.1);
        await this.Restart();
    }

    async Restart() {
        this.Tell('restart');
        await this._hands.Restart();
    }

    async Close() {
        await this._hands.Close();
    }

    private async Step(what: string, act: () => Promise<void>) {
        await act();
        this.Tell(what);
        // What is done after a step may itself be steps.
        if (this._isAfterStep) return;
        this._isAfterStep = true;
        try {
            await this.AfterStep?.(this);
        } finally {
            this._isAfterStep = false;
        }
    }

    private async Touch(part: string) {
        const at = await this.Reach(part);
        await this._hands.Down(at);
        await this._hands.Pass(0.05);
        await this._hands.Up(at);
        await this._hands.Pass(0.05);
    }

    private async Pull(part: string, to: string | Point, seconds: number) {
        const from = await this.Reach(part);
        const end = typeof to === 'string' ? await this.Reach(to) : { x: from.x + to.x, y: from.y + to.y };
        await this.Lead(from, [end], seconds);
    }

    /** `seconds` from each corner to the next. */
    private async Lead(start: Point, corners: readonly Point[], seconds: number) {
        const steps = 12;
        let from = start;
        await this._hands.Down(from);
        for (const corner of corners) {
            for (let step = 1; step <= steps; step++) {
                const way = step / steps;
                await this._hands.Move({
                    x: from.x + (corner.x - from.x) * way,
                    y: from.y + (corner.y - from.y) * way,
                });
                await this._hands.Pass(seconds / steps);
            }
            from = corner;
        }
        await this._hands.Up(from);
        await this._hands.Pass(0.05);
    }

    /** The bar shows a few items at a time: looks up to its top, and then down. */
    private async ScrollTo(item: Item) {
        for (const way of [-1, -1, -1, -1, 1, 1, 1, 1, 1, 1, 1, 1]) {
            if (await this.CanTap(item)) return;
            await this.Pull('ItemsLs', { x: 0, y: way * 300 }, 0.3);
            // A finger that catches the bar while it glides presses nothing on it.
            await this._hands.Pass(1.5);
        }
    }

    /** The street is longer than its window: looks up to its left end, and then to the right. */
    private async ScrollStreetTo(house: string) {
        await this._hands.Pass(0.5);
        for (const way of [1, 1, 1, 1, -1, -1, -1, -1, -1, -1]) {
            if (await this.CanTap(house)) return;
            await this.Pull('MapView/ScrollView', { x: way * 500, y: 0 }, 0.3);
            // A street that still glides presses nothing.
            await this._hands.Pass(1.5);
        }
    }

    private Tell(step: string) {
        this.story.push(step);
        this._tell(step);
    }

    private async Reach(part: string): Promise<Point> {
        let seen: Seen = { why: part };
        const look = async () => {
            seen = await this._hands.LookFor(part);
            if (!seen.at && (await this.IsDistracted?.())) throw new BrokenOff(seen.why);
            return seen.at !== undefined;
        };
        await this.WaitFor(look, this._hands.Patience, async () => `cannot touch it: ${seen.why}`);
        return seen.at ?? this.Fail(`lost sight of ${part}`);
    }

    private async WaitFor(isDone: () => Promise<boolean>, patience: number, why: () => Promise<string>) {
        for (let waited = 0; !(await isDone()); waited += 0.1) {
            if (waited > patience) this.Fail(`waited ${patience} s, but ${await why()}`);
            await this._hands.Pass(0.1);
        }
    }

    /** Gives up, and says what was done before. */
    Fail(why: string): never {
        throw new Error(`${why}\nso far: ${this.story.slice(-12).join(', ')}`);
    }
}
