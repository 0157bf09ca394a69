import type { Clock, Pending } from '../Clock';
import type { AssetFiles } from '../Host';
import type { Missing } from '../Missing';

/** Milliseconds for which nothing at all arrives before a file is asked for anew. */
const Silence = 6000;
const Pause = 1000;

/** Where files come from, over a line that may fail. */
export interface FileSource {
    /** Answers once, unless aborted. `stirs` is called whenever a piece arrives; `anew` passes by what was kept. */
    Fetch(path: string, done: (error: Error | null, text: string) => void, stirs: () => void, anew: boolean): Pending;
}

/**
 * Files that come in the end. One that is missing, cut short, replaced by a page about the network, or never answered is
 * asked for again until it is there, and meanwhile the player is told. Only sounds are given up: the game goes on
 * without them.
 */
export class PatientFiles implements AssetFiles {
    /** When something arrived last: on a slow line a file may wait long for its turn. */
    private _stirred = 0;

    constructor(
        private readonly _clock: Clock,
        private readonly _source: FileSource,
        private readonly _missing: Missing,
        /** Nothing else is ever there, however long one waits. */
        private readonly _bundles: readonly string[],
    ) {}

    ReadText(path: string, done: (error: Error | null, text: string) => void) {
        const [bundle = ''] = path.split('/');
        if (this._bundles.includes(bundle)) this.Want(path, true, done);
        else this._clock.After(0, () => done(new Error(`no bundle ${bundle}`), ''));
    }

    private Want(path: string, isFirst: boolean, done: (error: Error | null, text: string) => void) {
        const isSound = path.endsWith('.sound');
        this.Ask(path, !isFirst, (error, text, isLate) => {
            if (!error || (isSound && !isFirst)) {
                this._missing.Delete(path);
                done(error, text);
                return;
            }
            // A quick failure is often over before anybody need know of it.
            const isWorthTelling = !isSound && (isLate || !isFirst);
            if (isWorthTelling && !this._missing.Has(path)) {
                console.warn(`still waiting for ${path}: ${error.message}`);
                this._missing.Add(path);
            }
            this._clock.After(Pause, () => this.Want(path, false, done));
        });
    }

    private Ask(path: string, anew: boolean, done: (error: Error | null, text: string, isLate: boolean) => void) {
        const began = this._clock.Elapsed;
        let late: Pending;
        const request = this._source.Fetch(
            path,
            (error, text) => {
                late.Cancel();
                done(error ?? WhatIsWrong(path, text), text, false);
            },
            () => {
                this._stirred = this._clock.Elapsed;
            },
            anew,
        );
        const watch = () => {
            const left = Math.max(began, this._stirred) + Silence - this._clock.Elapsed;
            late = this._clock.After(left, () => {
                if (Math.max(began, this._stirred) + Silence > this._clock.Elapsed) return watch();
                request.Cancel();
                done(new Error(`${path} does not answer`), '', true);
            });
        };
        watch();
    }
}

/** So long no server speaks of its trouble; the saves for developers are flat, too. */
const Word = 1000;

/** A server that is in trouble may answer with a word about it, which is flat; no file of the game is. */
function WhatIsWrong(path: string, text: string) {
    if (!path.endsWith('.json')) return null;
    try {
        const value: unknown = JSON.parse(text);
        const members = Object.values(value ?? '');
        const isList = Array.isArray(value);
        const hasDepth = isList || members.length === 0 || members.some((member) => typeof member === 'object');
        return hasDepth || text.length > Word ? null : new Error(`${path} is answered with something else`);
    } catch (error) {
        return new Error(`${path}: ${error}`);
    }
}
