import { Async } from './Async';
import { AsyncResult } from './AsyncResult';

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
