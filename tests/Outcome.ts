import { type Awaitable, StubAwait } from '../src/sdk/Tasker';

/** The one outcome of a task, as a promise. */
export function Outcome<T>(task: Awaitable<T>) {
    return new Promise<T>((onSuccess, onError) =>
        task.await(new StubAwait({ onSuccess, onError, onCancel: () => onError(new Error('cancelled')) })),
    );
}
