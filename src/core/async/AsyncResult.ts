import { Log } from '../Log';
import { ToError } from '../ToError';
import { Async } from './Async';

/** An operation with something to show for it. */
export class AsyncResult<T> extends Async {
    private _result?: T;

    /** Absent until then, and when it failed. */
    get Result() {
        return this._result;
    }

    /** Finishes with what `produce` returns; an error, returned or thrown, becomes `Error`. */
    Run<Owner>(produce: ((this: Owner, operation: this) => T | Error | undefined) | undefined, owner?: Owner) {
        if (!produce) return;
        try {
            const result: T | Error | undefined = Reflect.apply(produce, owner, [this]);
            if (result instanceof Error) this.Error = result;
            else if (result !== undefined && result !== null) this._result = result;
            else Log.Error(`AsyncResult run failed: undefined result\nfunction:\n${produce.name || produce}`);
        } catch (thrown) {
            this.Error = ToError(thrown);
        }
        this.Completed();
    }
}
