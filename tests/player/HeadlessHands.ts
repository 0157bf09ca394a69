import { StartGame } from '../../src/app/StartGame';
import { AskHint, ButtonsInReach, Describe, FirstInReach, IsSeen, LookFor, ReadTexts } from '../../src/devtools/Look';
import type { DisplayNode, Point } from '../../src/engine/DisplayNode';
import { stage } from '../../src/engine/Engine';
import { HeadlessHost, MemoryStore } from '../../src/engine/headless/HeadlessHost';
import { builders, GetSDKType } from '../../src/platform/SDKFactory';
import { UIMgr } from '../../src/view/UIMgr';
import { ReadBuiltAsset } from '../outside/DiskFiles';
import type { Hands } from './Hands';
import { Player } from './Play';

/** Plays without a screen, thousands of frames a second, on a clock that only moves when the player waits. */
export class HeadlessHands implements Hands {
    /** A little longer than any wait that the game itself prescribes. */
    readonly Patience: number = 12;
    private _game: DisplayNode | null = null;
    protected _host: HeadlessHost | null = null;
    private readonly _arriving: Promise<unknown>[] = [];

    /** `furnish` makes another place of the host, before each start of the program. */
    constructor(
        readonly store = new MemoryStore(),
        private readonly _furnish: (host: HeadlessHost) => void = () => {},
    ) {}

    static async Start(store?: MemoryStore, tell?: (step: string) => void, furnish?: (host: HeadlessHost) => void) {
        const hands = new HeadlessHands(store, furnish);
        hands.Begin();
        return new Player(hands, tell);
    }

    async Pass(seconds: number) {
        for (let frame = Math.ceil(seconds * 60); frame > 0; frame--) {
            stage.Frame(1 / 60);
            // Code of a screen that is opened for the first time is there in the next frame.
            if (this._arriving.length) await Promise.allSettled(this._arriving.splice(0));
        }
    }

    async LookFor(part: string) {
        return LookFor(part);
    }

    async FirstInReach(parts: readonly string[]) {
        return FirstInReach(parts);
    }

    async IsSeen(part: string) {
        return IsSeen(part);
    }

    async ReadTexts(part?: string) {
        return ReadTexts(part);
    }

    async AskHint() {
        return AskHint();
    }

    async Describe() {
        return Describe();
    }

    async Buttons() {
        return ButtonsInReach();
    }

    async Down({ x, y }: Point) {
        stage.Pointer.Down(1, x, y);
    }

    async Move({ x, y }: Point) {
        stage.Pointer.Move(1, x, y);
    }

    async Up({ x, y }: Point) {
        stage.Pointer.Up(1, x, y);
    }

    async Type(text: string) {
        if (!this._host?.typing.Type(text)) throw new Error(`no field is open for "${text}"`);
    }

    /** Nothing is said goodbye to: what is not saved by now is lost. */
    async Restart() {
        this.Begin();
    }

    async Close() {
        this._game?.Destroy();
    }

    private Begin() {
        this._host = new HeadlessHost(this.store, ReadBuiltAsset);
        this._furnish(this._host);
        this._game = StartGame(this._host);
        const services = builders[GetSDKType()]?.();
        if (services) this._arriving.push(services);
        const load = UIMgr.Instance.LoadBundleCode;
        UIMgr.Instance.LoadBundleCode = (bundle) => {
            const code = load(bundle);
            if (code) this._arriving.push(code);
            return code;
        };
    }
}
