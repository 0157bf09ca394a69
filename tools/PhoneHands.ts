import type { Body } from '../src/browser/Body';
import type { Painter } from '../src/browser/Painter';
import { stage } from '../src/engine/Engine';
import { DesignHeight, DesignWidth } from '../src/engine/Stage';
import { HeadlessHands } from '../tests/player/HeadlessHands';
import { Player } from '../tests/player/Play';
import type { LatePictures } from './LatePictures';

/** Milliseconds that a weak phone needs to read an SVG text, to cut out a piece of it, and for each screen full of paint. */
const Paint = { read: 50, cut: 1.5, screen: 50 };

/** Paints one thing after the other, beside the frames of the game. */
class Brush {
    private readonly _work: { readonly end: number; readonly done: () => void }[] = [];
    private _now = 0;
    private _end = 0;

    Work(time: number) {
        this._end = Math.max(this._end, this._now) + time;
        return new Promise<void>((done) => this._work.push({ end: this._end, done }));
    }

    async Pass(time: number) {
        const until = this._now + time;
        for (let [next] = this._work; next && next.end <= until; [next] = this._work) {
            this._now = next.end;
            this._work.shift();
            next.done();
            // Whoever waited for it asks for the next.
            await new Promise(setImmediate);
        }
        this._now = until;
    }
}

const brush = new Brush();

/** What the browser's part of the game asks of a page, as far as pictures need it. */
const page = {
    window: globalThis,
    navigator: { userAgent: '' },
    document: {
        querySelector: () => null,
        fonts: { size: 1, check: () => true },
        createElement: () => ({ getContext: (kind: string) => (kind === 'webgl' ? shaders : null) }),
    },
    Image: class {
        decode() {
            return brush.Work(Paint.read);
        }
    },
    createImageBitmap: async (_picture: unknown, _x: number, _y: number, width: number, height: number) => {
        await brush.Work(Paint.cut + (Paint.screen * width * height) / (DesignWidth * DesignHeight));
        return { width, height, close() {} };
    },
};
const shaders = { getShaderPrecisionFormat: () => ({ precision: 1 }), isContextLost: () => false };

/** What the process has under these names by itself. */
const own = Object.keys(page).map((name) => [name, Object.getOwnPropertyDescriptor(globalThis, name)] as const);

function put(name: string, value?: PropertyDescriptor) {
    if (value) Object.defineProperty(globalThis, name, value);
    else Reflect.deleteProperty(globalThis, name);
}

/**
 * Plays without a screen, and keeps, covers and forgets pictures as a phone does: with one pixel for each unit of the
 * design. Nothing is painted, but it takes its time, and everything is counted.
 */
export class PhoneHands extends HeadlessHands {
    /** Bytes that pictures took at most. */
    Most = 0;

    private constructor(
        private readonly _painter: Painter,
        private readonly _body: Body,
        readonly Late: LatePictures,
    ) {
        super(undefined, (host) => Object.assign(host, { pictures: _painter }));
    }

    /** The player looks at what they have done; only songs leave no time for that. */
    static async Open() {
        for (const [name, value] of Object.entries(page)) put(name, { value, configurable: true });
        const { Painter } = await import('../src/browser/Painter');
        const { Body } = await import('../src/browser/Body');
        const { LatePictures } = await import('./LatePictures');
        const painter = new Painter();
        const hands = new PhoneHands(painter, new Body(painter), new LatePictures());
        await hands.Restart();
        const player = new Player(hands);
        player.AfterStep = async () => {
            if (!player.story.at(-1)?.includes('note_')) await player.Wait(1);
        };
        return { hands, player };
    }

    /** Leaves nothing to whoever runs in the same process. */
    override async Close() {
        await super.Close();
        this.Late.End();
        for (const [name, value] of own) put(name, value);
    }

    override async Pass(seconds: number) {
        for (let frame = Math.ceil(seconds * 60); frame > 0; frame--) {
            await super.Pass(1 / 60);
            await new Promise(setImmediate);
            await brush.Pass(1000 / 60);
            this._painter.NextFrame();
            this._body.Copy(stage.Root);
            this.Late.Look(this._painter.IsWhole);
            this.Most = Math.max(this.Most, this._painter.Memory);
        }
        this._host?.sound.voices.splice(0);
    }
}
