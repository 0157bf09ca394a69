import { Hertz } from './Notes';

/** The words of one line, taken from left to right. What does not fit is reported with its line and word. */
export class Words {
    private _next = 0;

    constructor(
        private readonly _words: readonly string[],
        private readonly _line: number,
    ) {}

    get Left() {
        return this._words.length - this._next;
    }

    /** The next word; `what` says what should stand there. */
    Take(what: string) {
        const word = this._words[this._next];
        if (word === undefined) throw this.Error(this._words.at(-1) ?? '', `is followed by nothing, but needs ${what}`);
        this._next++;
        return word;
    }

    /** Takes the next word if it is this one. */
    Skip(word: string) {
        if (this._words[this._next] !== word) return false;
        this._next++;
        return true;
    }

    Number(what: string, least: number, most: number) {
        const word = this.Take(what);
        const number = word.trim() === '' ? Number.NaN : Number(word);
        if (!(number >= least && number <= most)) {
            throw this.Error(word, `is not ${what}, a number from ${least} to ${most}`);
        }
        return number;
    }

    HasNumber() {
        const word = this._words[this._next];
        return word !== undefined && /^[-.\d]/.test(word);
    }

    /** Hertz or note names, gliding from one to the next: "440", "c5", "140>90>60". */
    Glide(what: string) {
        const word = this.Take(what);
        return word.split('>').map((point) => {
            const hertz = /^[.\d]/.test(point) ? Number(point) : Hertz(point);
            if (!(hertz && hertz > 0 && hertz <= 20000)) {
                throw this.Error(word, `is not ${what}: hertz up to 20000 or notes like c#5, with ">" for a glide`);
            }
            return hertz;
        });
    }

    HasGlide() {
        return /^([.\d]|[a-g][#b]?\d)/.test(this._words[this._next] ?? '');
    }

    Error(word: string, why: string) {
        return new Error(`line ${this._line}: "${word}" ${why}`);
    }
}
