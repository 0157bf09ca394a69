import { ParseJson } from '../data/save/Kind';
import { LikeSample, Unknown } from '../data/save/LikeSample';
import { ArchivedData } from './ArchivedData';

/** For each field of a record a value of the kind that is stored there; see `LikeSample`. */
export type SampleOf<Fields> = { readonly [Name in keyof Fields]: Exclude<Fields[Name], undefined> };

/**
 * Keeper of a record whose fields are saved as they are named, as a text. `fresh` makes a new player's record with all
 * its fields, also those that hold nothing yet.
 */
export abstract class ArchivedRecord<Fields extends object> extends ArchivedData<string> {
    protected _record: Fields;
    /** Fields of which only a later version knows. */
    private _later: object = {};

    constructor(
        key: string,
        private readonly _fresh: () => Fields,
        private readonly _sample: SampleOf<Fields>,
    ) {
        super(key, '{}');
        this._record = _fresh();
    }

    Reset() {
        this._record = this._fresh();
        this._later = {};
        this.Dirty = false;
    }

    protected Change(fields: Partial<Fields>) {
        Object.assign(this._record, fields);
        this.Dirty = true;
    }

    protected override Load(text: string) {
        const stored = ParseJson(text);
        this._record = { ...this._fresh(), ...LikeSample(stored, this._sample) };
        this._later = Unknown(stored, { ...this._sample, Dirty: false });
    }

    protected override Save() {
        return JSON.stringify({ ...this._record, ...this._later, Dirty: false });
    }
}
