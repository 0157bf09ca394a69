import { Log } from '../Log';
import { ToError } from '../ToError';

export interface AsyncListener {
    OnAsyncCompleted(operation: Async): void;
}

type AnyCallback = (operation: never) => void;

/**
 * Something that finishes later, once: a load, a request, a question to the platform. Whoever does the work sets
 * `Error` or a result and calls `Completed`. It may have finished before it is handed out; `On` then calls at once.
 *
 *     this.Context.Res.LoadAsync(path).On((load) => { … }, this);
 */
export class Async {
    /** A free place for whoever made or asked for the operation. */
    UserData?: unknown;
    /** Why it failed; absent when it did not. */
    Error?: Error;
    /** From 0 to 1, as far as the work knows. */
    protected _progress = 0;
    private _isCompleted = false;
    private _callbacks: { readonly callback: AnyCallback; readonly owner: unknown }[] = [];
    private _listeners: { readonly listener: AsyncListener; readonly order: number }[] = [];

    get IsCompleted() {
        return this._isCompleted;
    }

    get Progress() {
        return this._progress;
    }

    /** Calls `callback` on `owner` when the operation has finished, well or not. */
    On<Owner>(callback: ((this: Owner, operation: this) => void) | undefined, owner?: Owner): this {
        if (!callback) return this;
        if (this._isCompleted) this.Call(callback, owner, 'Async.On Completed error: ', 'stack: ');
        else this._callbacks.push({ callback, owner });
        return this;
    }

    /** Listeners hear after all callbacks; those with an `order` below 0, if registered first, hear before. */
    OnListener(listener: AsyncListener | undefined, order: number): this {
        if (!listener) return this;
        if (this._isCompleted) this.Tell(listener, 'OnListener Completed error: ', 'stack: ');
        else this._listeners.push({ listener, order });
        return this;
    }

    Off(callback: AnyCallback | undefined): this {
        const at = this._callbacks.findIndex((one) => one.callback === callback);
        if (at >= 0) this._callbacks.splice(at, 1);
        return this;
    }

    OffListener(listener: AsyncListener | undefined): this {
        const at = this._listeners.findIndex((one) => one.listener === listener);
        if (at >= 0) this._listeners.splice(at, 1);
        return this;
    }

    Completed() {
        if (this._isCompleted) return;
        this._isCompleted = true;
        this._progress = 1;
        const callbacks = this._callbacks;
        const listeners = this._listeners;
        this.Clear();

        const late = listeners.findIndex((one) => one.order >= 0);
        const early = late < 0 ? listeners.length : late;
        for (const { listener } of listeners.slice(0, early)) this.Tell(listener, 'OnCompleted error: ', 'stack:');
        for (const { callback, owner } of callbacks) {
            this.Call(callback, owner, 'AsyncListenerOperation.OnCompleted error: ', 'stack:');
        }
        for (const { listener } of listeners.slice(early)) this.Tell(listener, 'OnCompleted error: ', 'stack:');
    }

    /** Forgets everybody who waits; the work itself goes on. */
    Clear() {
        this._callbacks = [];
        this._listeners = [];
    }

    private Call(callback: AnyCallback, owner: unknown, title: string, stackTitle: string) {
        try {
            Reflect.apply(callback, owner, [this]);
        } catch (thrown) {
            const { message, stack } = ToError(thrown);
            Log.Error(`${title}${message}\n${stackTitle}${stack}\nfunction: ${callback.name || callback}`);
        }
    }

    private Tell(listener: AsyncListener, title: string, stackTitle: string) {
        try {
            listener.OnAsyncCompleted(this);
        } catch (thrown) {
            const { message, stack } = ToError(thrown);
            Log.Error(`${listener.constructor.name}.${title}${message}\n${stackTitle}${stack}`);
        }
    }
}
