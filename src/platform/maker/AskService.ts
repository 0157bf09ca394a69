import { AsyncResult } from '../../core/async/AsyncResult';
import { ToError } from '../../core/ToError';
import { convert } from '../../sdk/errors/SDKError';
import { type Awaitable, StubAwait, Tasker } from '../../sdk/Tasker';

/**
 * Asks a service of the SDK, and makes of its answer an operation of the game. The console tells under the name of
 * what was done when it failed; a service that is missing is a failure like any other.
 */
export function AskService<T, Result>(action: string, ask: () => Awaitable<T>, read: (value: T) => Result | Error) {
    const answer = new AsyncResult<Result>();
    const fail = (error: unknown) => {
        PrintSDKError(action, error);
        answer.Run(() => ToError(error));
    };
    const onSuccess = (value: T) => answer.Run(() => read(value));
    const onCancel = () => fail(new Error('cancelled'));
    Tasker.from2(ask).await(new StubAwait({ onSuccess, onError: fail, onCancel }));
    return answer;
}

/** What players read of an error of the SDK, and tell whoever helps them: which area failed, and what lay beneath. */
export function CodesOf(error: unknown) {
    const { code, subCode } = convert(error);
    return `${code}-${subCode}`;
}

export function PrintSDKError(action: string, error: unknown) {
    console.error(`[SDK] execute ${action} `, error);
}
