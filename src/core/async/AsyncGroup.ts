import { Async, type AsyncListener } from './Async';

/** What went wrong in a group, in the order in which it did. */
export class AsyncGroupError extends Error {
    override readonly name = 'AsyncGroupError';
    readonly errors: Error[] = [];

    AddError(error: Error) {
        this.errors.push(error);
        this.message = this.errors.map((one) => one.message).join('; ');
    }
}

/**
 * Many operations as one: finished when `End` was called and every member has finished, well or not.
 * Until then members may still join, also after `End`.
 */
export class AsyncGroup extends Async implements AsyncListener {
    private _hasEnded = false;
    private _joined = 0;
    private readonly _pending: Async[] = [];

    /** Members that have finished count as 1. */
    override get Progress() {
        if (this.IsCompleted || this._joined === 0) return this._progress;
        const done = this._joined - this._pending.length;
        return this._pending.reduce((sum, member) => sum + member.Progress, done) / this._joined;
    }

    AddAsync(operation: Async | undefined) {
        if (!operation || this.IsCompleted) return;
        this._joined++;
        this._pending.push(operation);
        operation.OnListener(this, 100);
    }

    RemoveAsync(operation: Async | undefined) {
        if (!operation || !this.Release(operation)) return;
        operation.OffListener(this);
        this._joined--;
        this.CompleteIfDone();
    }

    OnAsyncCompleted(member: Async) {
        if (!this.Release(member)) return;
        if (member.Error) this.GroupError().AddError(member.Error);
        this.CompleteIfDone();
    }

    End() {
        this._hasEnded = true;
        this.CompleteIfDone();
    }

    private Release(member: Async) {
        const at = this._pending.indexOf(member);
        if (at >= 0) this._pending.splice(at, 1);
        return at >= 0;
    }

    private GroupError() {
        const error = this.Error instanceof AsyncGroupError ? this.Error : new AsyncGroupError();
        this.Error = error;
        return error;
    }

    private CompleteIfDone() {
        if (this._hasEnded && this._pending.length === 0) this.Completed();
    }
}
