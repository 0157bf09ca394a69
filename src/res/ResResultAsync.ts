import { Async } from '../core/async/Async';
import { Log } from '../core/Log';
import { ToError } from '../core/ToError';

/** A request for something that is loaded: the asset, or the nodes built from it. */
export class ResResultAsync<T> extends Async {
    private _result?: T;

    /** Absent until then, and when the load failed. */
    GetResult() {
        return this._result;
    }

    /** Calls `use` with what was loaded; not at all when the load failed. */
    Then<Owner>(use: (this: Owner, result: T) => void, owner?: Owner): this {
        return this.On(() => {
            if (this.Error || this._result === undefined) return;
            try {
                Reflect.apply(use, owner, [this._result]);
            } catch (thrown) {
                const { message, stack } = ToError(thrown);
                Log.Error(`ResBusinessAsync.Then error: ${message}\nstack:${stack}`);
            }
        });
    }

    Finish(error: Error | null | undefined, result: T | null | undefined) {
        if (error) this.Error = error;
        else this._result = result ?? undefined;
        this.Completed();
    }
}
