import { Async } from '../core/Async';
import { AsyncResult } from '../core/AsyncResult';

/** An operation that has nothing to wait for. */
export function Done() {
    const done = new Async();
    done.Completed();
    return done;
}

/** An operation that knows its result, or why there is none, at once. */
export function Answer<T>(result: T | Error) {
    const answer = new AsyncResult<T>();
    answer.Run(() => result);
    return answer;
}

/** For what a platform has not; no screen of its build asks for it. */
export function NotImplemented(): never {
    throw new Error('Method not implemented.');
}
