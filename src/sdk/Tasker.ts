/** Who waits for an outcome. Exactly one of the three is called, once for each run. */
export interface Awaiter<T> {
    onSuccess(value: T): void;
    onError(error: unknown): void;
    onCancel(): void;
}

/** A `Tasker`, or a result that native code still owes us. */
export interface Awaitable<T> {
    await(awaiter: Awaiter<T>): void;
}

/** The mark of what native code may call back by a handle. */
export interface Lendable {
    readonly __cross_identity: '_Proxy';
    __ref?: number;
}

/** The value of tasks without a result. */
export class SDKVoid {
    static readonly INSTANCE = new SDKVoid();
    private constructor() {}
}

/** An awaiter made of those callbacks that somebody cares about. */
export class StubAwait<T> implements Awaiter<T>, Lendable {
    readonly __cross_identity = '_Proxy';
    __ref?: number;
    private readonly _on: () => Partial<Awaiter<T>>;

    constructor(on: Partial<Awaiter<T>>) {
        // As a function it stays here when the awaiter is written for native code.
        this._on = () => on;
    }

    onSuccess(value: T) {
        this._on().onSuccess?.(value);
    }

    onError(error: unknown) {
        this._on().onError?.(error);
    }

    onCancel() {
        this._on().onCancel?.();
    }
}

/** A callback in the form in which native code can call it. */
export function createAction<Values extends unknown[]>(call: (...values: Values) => void) {
    return { __cross_identity: '_Proxy' as const, call };
}

/** What all links of one chain share: the edition, which grows with every restart. */
class RootTaskBridge implements Awaitable<SDKVoid> {
    edition = 0;
    disposed = false;
    private _launch: Awaiter<SDKVoid> | null = null;

    await(awaiter: Awaiter<SDKVoid>) {
        this._launch = awaiter;
        awaiter.onSuccess(SDKVoid.INSTANCE);
    }

    restart() {
        this.edition++;
        this._launch?.onSuccess(SDKVoid.INSTANCE);
    }
}

/** The ways in which a link may answer; only the first answer in an edition counts. */
interface Answers<T> extends Awaiter<T> {
    restart(): void;
}

type Operator<Input, T> = (input: Input, answers: Answers<T>, edition: number) => void;

/** Told what happened, a policy decides: `after` a task has succeeded things go on, or this is the `end`. */
export type Policy<Input, T = unknown> = (
    edition: number,
    input: Input,
) => (after: (task: Awaitable<T>) => void, end: () => void) => void;

/**
 * The result of something that takes its time. It is cold: nothing runs until the last link of a chain is awaited, and
 * a restart runs the chain again from its first link. Each link delivers at most one outcome in an edition.
 */
export class Tasker<T> implements Awaitable<T>, Lendable {
    readonly __cross_identity = '_Proxy';
    __ref?: number;
    /** The last edition in which this link has delivered. */
    private _mark = -1;

    private constructor(
        private readonly _root: RootTaskBridge,
        private readonly _run: (link: Tasker<T>, awaiter: Awaiter<T>) => void,
    ) {}

    static just<T>(value: T) {
        return Tasker.just2(() => value);
    }

    /** Asks the supplier anew in every run. */
    static just2<T>(supply: () => T): Tasker<T> {
        return Tasker.empty().map(supply);
    }

    static empty(): Tasker<SDKVoid> {
        const root = new RootTaskBridge();
        return Tasker.Link(root, root, Pass, Fail);
    }

    static error<T = never>(error: unknown): Tasker<T> {
        return Tasker.empty().hookMap<T>((_, __, reject) => reject(error));
    }

    /** Every run awaits the same task, so that a restart brings nothing new; see `from2`. */
    static from<T>(task: Awaitable<T>): Tasker<T> {
        return Tasker.from2(() => task);
    }

    static from2<T>(make: () => Awaitable<T>): Tasker<T> {
        return Tasker.empty().flatMap(make);
    }

    map<O>(change: (value: T) => O): Tasker<O> {
        return this.Then((value, { onSuccess }) => onSuccess(change(value)));
    }

    /** For what answers by callback. */
    hookMap<O>(hook: (value: T, resolve: (value: O) => void, reject: (error: unknown) => void) => void): Tasker<O> {
        return this.Then((value, { onSuccess, onError }) => hook(value, onSuccess, onError));
    }

    flatMap<O>(next: (value: T) => Awaitable<O>): Tasker<O> {
        return this.Then((value, answers) => next(value).await(new StubAwait(answers)));
    }

    /** Puts another error in the place of this one. */
    whenError(change: (error: unknown) => unknown): Tasker<T> {
        return this.Catch((error, { onError }) => onError(change(error)));
    }

    /** Runs the whole chain again after the policy's task. */
    whenErrorRetry(policy: Policy<unknown>): Tasker<T> {
        return this.Catch((error, answers, edition) =>
            policy(edition, error)(
                (task) => task.await(new StubAwait({ ...answers, onSuccess: answers.restart })),
                () => answers.onError(error),
            ),
        );
    }

    /** The value of the policy's task takes the place of the error. */
    whenErrorPass(policy: Policy<unknown, T>): Tasker<T> {
        return this.Catch((error, answers, edition) =>
            policy(edition, error)(
                (task) => task.await(new StubAwait(answers)),
                () => answers.onError(error),
            ),
        );
    }

    /** Runs the whole chain again although it succeeded. */
    whenRepeat(policy: Policy<T>): Tasker<T> {
        return this.Then((value, answers, edition) =>
            policy(edition, value)(
                (task) => task.await(new StubAwait({ ...answers, onSuccess: answers.restart })),
                () => answers.onSuccess(value),
            ),
        );
    }

    /** Begins a run; nothing at all happens when this link has delivered in the present edition. */
    await(awaiter: Awaiter<T>) {
        if (this._mark >= this._root.edition) return;
        if (this._root.disposed) this.Deliver(awaiter, () => awaiter.onCancel());
        else this._run(this, awaiter);
    }

    /** From now on every outcome of the chain is a cancel. What is under way goes on, but nobody hears of it. */
    dispose() {
        this._root.disposed = true;
    }

    private Then<O>(onSuccess: Operator<T, O>): Tasker<O> {
        return Tasker.Link(this._root, this, onSuccess, Fail);
    }

    private Catch(onError: Operator<unknown, T>): Tasker<T> {
        return Tasker.Link(this._root, this, Pass, onError);
    }

    private static Link<Input, T>(
        root: RootTaskBridge,
        base: Awaitable<Input>,
        onSuccess: Operator<Input, T>,
        onError: Operator<unknown, T>,
    ) {
        return new Tasker<T>(root, (link, awaiter) =>
            base.await(
                new StubAwait<Input>({
                    onSuccess: (value) => link.Operate(onSuccess, value, awaiter),
                    onError: (error) => link.Operate(onError, error, awaiter),
                    onCancel: () => link.Deliver(awaiter, () => awaiter.onCancel()),
                }),
            ),
        );
    }

    private Operate<Input>(operator: Operator<Input, T>, input: Input, awaiter: Awaiter<T>) {
        const answers: Answers<T> = {
            onSuccess: (value) => this.Deliver(awaiter, () => awaiter.onSuccess(value)),
            onError: (error) => this.Deliver(awaiter, () => awaiter.onError(error)),
            onCancel: () => this.Deliver(awaiter, () => awaiter.onCancel()),
            restart: () => this.Deliver(awaiter, () => this._root.restart()),
        };
        try {
            operator(input, answers, this._root.edition);
        } catch (error) {
            answers.onError(error);
        }
    }

    /** Marked first: whatever the outcome sets off, it is the only one of its edition. */
    private Deliver(awaiter: Awaiter<T>, outcome: () => void) {
        if (this._mark >= this._root.edition) return;
        this._mark = this._root.edition;
        try {
            if (this._root.disposed) awaiter.onCancel();
            else outcome();
        } catch (error) {
            awaiter.onError(error);
        }
    }
}

function Pass<T>(value: T, { onSuccess }: Answers<T>) {
    onSuccess(value);
}

function Fail<T>(error: unknown, { onError }: Answers<T>) {
    onError(error);
}
