import { stage } from '../engine/Engine';
import { UIMgr } from '../view/UIMgr';
import type { BrowserHost } from './BrowserHost';

/** Milliseconds after which something that does not arrive is no longer waited for. */
const Late = 10_000;

/**
 * The time of a page whose clock is in a test's hand. It stands still while something is on its way, so that the game
 * is the same on a fast machine and on a busy one; otherwise it runs as fast as the machine can.
 */
export class HeldClock {
    private readonly _arriving = new Set<object>();

    /** From before the game begins. */
    constructor({ files, pictures, http, sound }: BrowserHost) {
        const read = files.ReadText.bind(files);
        const paint = pictures.Prepare.bind(pictures);
        files.ReadText = (path, done) => read(path, this.Await(done));
        pictures.Prepare = (sheet, done) => paint(sheet, this.Await(done));
        const send = http.Send.bind(http);
        http.Send = (request, done) => {
            const token = {};
            const sent = send(request, this.Await(done, token));
            const Abort = () => {
                this._arriving.delete(token);
                sent.Abort();
            };
            return { Abort };
        };
        // The loudspeaker keeps its own time, which nobody may wait for here.
        const play = sound.Play.bind(sound);
        sound.Play = (clip, options) => Object.defineProperty(play(clip, options), 'heard', { value: undefined });
    }

    /** Once the game has begun: the code of its screens arrives too. */
    AwaitCode() {
        const load = UIMgr.Instance.LoadBundleCode;
        UIMgr.Instance.LoadBundleCode = (bundle) => {
            const code = load(bundle);
            const arrived = this.Await(() => {});
            code?.then(arrived, arrived);
            if (!code) arrived();
            return code;
        };
    }

    async Pass(seconds: number) {
        for (let frame = Math.max(1, Math.round(seconds * 60)); frame > 0; frame--) {
            const began = performance.now();
            while (this._arriving.size && performance.now() - began < Late) await new Promise((on) => setTimeout(on));
            stage.Frame(1 / 60);
        }
    }

    private Await<Answer extends unknown[]>(done: (...answer: Answer) => void, token = {}) {
        this._arriving.add(token);
        return (...answer: Answer) => {
            this._arriving.delete(token);
            done(...answer);
        };
    }
}
