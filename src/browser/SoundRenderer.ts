import { Guard } from '../engine/Clock';
import { Render, type Rendered } from '../engine/synth/Synth';

/** Renders recipes beside the game, one at a time, and keeps the results: a minute of music must not stop a frame. */
export class SoundRenderer {
    /** The one that was asked for last stands at the end. */
    private readonly _buffers = new Map<string, AudioBuffer>();
    private readonly _awaited = new Map<string, (() => void)[]>();
    private _queue: string[] = [];
    private _now: string | null = null;
    /** Null where none can run; then frames must wait for the rendering. */
    private _worker: Worker | null | undefined;

    /**
     * `ready` hears of each recipe that can be played from now on. When more than `_room` megabytes are kept, those go
     * that nobody has asked for longest; asked again, they are rendered again.
     */
    constructor(
        private readonly _ready: (recipe: string) => void,
        private readonly _room = Number.POSITIVE_INFINITY,
    ) {}

    /** The finished sound, or nothing yet; then it is the next to be rendered. */
    Get(recipe: string) {
        const buffer = this._buffers.get(recipe);
        if (buffer) {
            this._buffers.delete(recipe);
            this._buffers.set(recipe, buffer);
        } else if (this._now !== recipe) {
            this._queue = [recipe, ...this._queue.filter((other) => other !== recipe)];
            this.Next();
        }
        return buffer;
    }

    Add(recipe: string) {
        if (this._buffers.has(recipe) || this._now === recipe || this._queue.includes(recipe)) return;
        this._queue.push(recipe);
        this.Next();
    }

    /** Tells when a recipe has been rendered, well or not. */
    Await(recipe: string, done: () => void) {
        if (this.Get(recipe)) done();
        else this._awaited.set(recipe, [...(this._awaited.get(recipe) ?? []), done]);
    }

    Forget(recipe: string) {
        this._buffers.delete(recipe);
        this._queue = this._queue.filter((other) => other !== recipe);
    }

    private Next() {
        if (this._now !== null) return;
        this._now = this._queue.shift() ?? null;
        if (this._now === null) return;
        // Some browsers have no sound at all. Nobody waits for it there.
        if (typeof AudioBuffer === 'undefined') {
            window.setTimeout(() => this.Finish(null));
            return;
        }
        if (this._worker === undefined) this._worker = this.OpenWorker();
        if (this._worker) this._worker.postMessage(this._now);
        else window.setTimeout(() => this.RenderHere());
    }

    private OpenWorker() {
        if (typeof Worker === 'undefined') return null;
        const worker = new Worker(new URL('./RenderWorker.ts', import.meta.url), { type: 'module' });
        worker.onmessage = ({ data }: MessageEvent<Rendered>) => this.Finish(data);
        worker.onerror = (event) => {
            console.warn(`sound: rendering without a worker, ${event.message || 'it does not start'}`);
            worker.terminate();
            this._worker = null;
            this.RenderHere();
        };
        return worker;
    }

    private RenderHere() {
        try {
            this.Finish(Render(this._now ?? ''));
        } catch (error) {
            console.error('sound:', error);
            this.Finish(null);
        }
    }

    private Finish(rendered: Rendered | null) {
        const recipe = this._now ?? '';
        this._now = null;
        // A phone may lack the memory for it. Who waits goes on without.
        if (rendered) Guard('sound', () => this.Keep(recipe, rendered));
        const awaited = this._awaited.get(recipe) ?? [];
        this._awaited.delete(recipe);
        for (const done of awaited) done();
        this.Next();
    }

    private Keep(recipe: string, { channels, rate }: Rendered) {
        const buffer = new AudioBuffer({ length: channels[0].length, numberOfChannels: 2, sampleRate: rate });
        for (const [side, samples] of channels.entries()) buffer.copyToChannel(samples, side);
        this._buffers.set(recipe, buffer);
        this.MakeRoom();
        this._ready(recipe);
    }

    private MakeRoom() {
        const megabytes = () => [...this._buffers.values()].reduce((sum, { length }) => sum + (length * 8) / 1e6, 0);
        for (const recipe of this._buffers.keys()) {
            if (this._buffers.size < 2 || megabytes() <= this._room) return;
            this._buffers.delete(recipe);
        }
    }
}
