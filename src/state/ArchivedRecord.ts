import { ParseJson } from '../data/Kind';
import { LikeSample } from '../data/LikeSample';
import { ArchivedData } from './ArchivedData';

/** For each field of a record a value of the kind that is stored there; see `LikeSample`. */
export type SampleOf<Fields> = { readonly [Name in keyof Fields]: Exclude<Fields[Name], undefined> };

/**
 * Keeper of a record whose fields are saved as they are named, as a text. `fresh` makes a new player's record with all
 * its fields, also those that hold nothing yet.
 */
export abstract class ArchivedRecord<Fields extends object> extends ArchivedData<string> {
    protected _record: Fields;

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
        this.Dirty = false;
    }

    protected Change(fields: Partial<Fields>) {
        Object.assign(this._record, fields);
        this.Dirty = true;
    }

    protected override Load(text: string) {
        this._record = { ...this._fresh(), ...LikeSample(ParseJson(text), this._sample) };
    }

    protected override Save() {
        return JSON.stringify({ ...this._record, Dirty: false });
    }
}
