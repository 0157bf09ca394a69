import { ParseJson } from '../data/save/Kind';
import { Unknown } from '../data/save/LikeSample';
import { SimpleProgressDeserialize, SimpleProgressSerialize } from '../data/save/ProgressUtility';

/** Is told of each change: with the flag that changed, or with nothing when it was another field. */
export type ProgressCallback = (flag?: string, ...more: readonly unknown[]) => void;

/**
 * What the player has achieved in a chapter: flags that are on or off, and whatever fields `WithFields` adds. Walls,
 * close-ups, hints and the chat room draw themselves from it.
 */
export class GameProgress<Flag extends string = string> {
    /** By the names under which they are saved. */
    private _saved: { progess: Set<string>; [key: string]: unknown } = { progess: new Set(), ...this.Starts };

    private _later: object = {};

    /** `callback` is called on `caller`. */
    constructor(
        private readonly _callback: ProgressCallback,
        private readonly _caller: unknown,
    ) {}

    Has(flag: Flag) {
        return this._saved.progess.has(flag);
    }

    /** Tells of the flag even if it was on before, with whatever else there is to say about it. */
    Add(flag: Flag, ...more: readonly unknown[]) {
        this._saved.progess.add(flag);
        this._callback.call(this._caller, flag, ...more);
    }

    Deleted(flag: Flag, ...more: readonly unknown[]) {
        this._saved.progess.delete(flag);
        this._callback.call(this._caller, flag, ...more);
    }

    /** A new game. Nobody is told. */
    Reset() {
        this._later = {};
        this._saved = { progess: new Set(), ...this.Starts };
    }

    Serialize() {
        return SimpleProgressSerialize({ ...this._saved, ...this._later });
    }

    /** Takes over what was saved; what that lacks is as in a new game. Nobody is told. */
    Deserialize(text: string) {
        this.Reset();
        SimpleProgressDeserialize(this._saved, text);
        this._later = Unknown(ParseJson(text), this._saved);
    }

    /** What the other fields hold in a new game, by their saved names. */
    protected get Starts(): Readonly<Record<string, unknown>> {
        return {};
    }

    protected Get(key: string) {
        return this._saved[key];
    }

    protected Set(key: string, value: unknown) {
        this._saved[key] = value;
        this._callback.call(this._caller);
    }
}

/** One more field of a chapter's record. */
export interface ProgressField<Value> {
    readonly key: string;
    readonly start: Value;
}

/** A field that is saved as `key` and begins a new game with `start`. */
export function Field<Value>(key: string, start: Value): ProgressField<Value> {
    return { key, start };
}

type FieldTable = Readonly<Record<string, ProgressField<unknown>>>;

/** Lists and sets are replaced, never changed in place: otherwise nobody would notice. */
type Fixed<Value> = Value extends readonly (infer Member)[]
    ? readonly Member[]
    : Value extends ReadonlySet<infer Member>
      ? ReadonlySet<Member>
      : Value;

type ProgressClass<Progress> = new (callback: ProgressCallback, caller: unknown) => Progress;

/**
 * Adds fields to a record, which are then read and set like any other; the record tells of each change.
 *
 *     class C1Progress extends WithFields(GameProgress<C1Flag>, { DollPassword: Field('_doll_password', [3, 3, 3]) }) {}
 *     progress.DollPassword = [3, 3, 4];
 */
export function WithFields<Flag extends string, Table extends FieldTable>(
    base: ProgressClass<GameProgress<Flag>>,
    table: Table,
): ProgressClass<GameProgress<Flag> & { -readonly [Name in keyof Table]: Fixed<Table[Name]['start']> }> {
    const starts = Object.fromEntries(Object.values(table).map(({ key, start }) => [key, start]));

    class Progress extends base {
        static {
            for (const [name, { key }] of Object.entries(table)) {
                Object.defineProperty(Progress.prototype, name, {
                    get(this: Progress) {
                        return this.Get(key);
                    },
                    set(this: Progress, value: unknown) {
                        this.Set(key, value);
                    },
                });
            }
        }

        protected override get Starts() {
            return starts;
        }
    }
    return Progress as ReturnType<typeof WithFields<Flag, Table>>;
}
