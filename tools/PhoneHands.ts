import type { Body } from '../src/browser/Body';
import type { Painter } from '../src/browser/Painter';
import { stage } from '../src/engine/Engine';
import { HeadlessHands } from '../tests/HeadlessHands';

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
        async decode() {}
    },
    createImageBitmap: async (_picture: unknown, _x: number, _y: number, width: number, height: number) => {
        return { width, height, close() {} };
    },
};
const shaders = { getShaderPrecisionFormat: () => ({ precision: 1 }), isContextLost: () => false };

/**
 * Plays without a screen, and keeps, covers and forgets pictures as a phone does: with one pixel for each unit of the
 * design. Nothing is painted, and everything is counted.
 */
export class PhoneHands extends HeadlessHands {
    /** Bytes that pictures took at most. */
    Most = 0;

    private constructor(
        private readonly _painter: Painter,
        private readonly _body: Body,
    ) {
        super(undefined, (host) => Object.assign(host, { pictures: _painter }));
    }

    static async Open() {
        for (const [name, value] of Object.entries(page)) Object.defineProperty(globalThis, name, { value });
        const { Painter } = await import('../src/browser/Painter');
        const { Body } = await import('../src/browser/Body');
        const painter = new Painter();
        const hands = new PhoneHands(painter, new Body(painter));
        await hands.Restart();
        return hands;
    }

    override async Pass(seconds: number) {
        for (let frame = Math.ceil(seconds * 60); frame > 0; frame--) {
            await super.Pass(1 / 60);
            await new Promise(setImmediate);
        }
        this._painter.NextFrame();
        this._body.Copy(stage.Root);
        this.Most = Math.max(this.Most, this._painter.Memory);
        this._host?.sound.voices.splice(0);
    }
}
