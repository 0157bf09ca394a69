import { AsyncResult } from '../../core/async/AsyncResult';
import type { Answers } from './MiniGameApi';

/**
 * What the platform answers, as an operation of the game. A refusal is an error, unless `refused` makes something else
 * of it.
 *
 *     AskPlatform((answers) => wx.openSetting(answers), () => true);
 */
export function AskPlatform<Answer, Result>(
    ask: (answers: Answers<Answer>) => void,
    read: (answer: Answer) => Result | Error,
    refused: (why: string) => Result | Error = (why) => new Error(why),
) {
    const result = new AsyncResult<Result>();
    ask({
        success: (answer) => result.Run(() => read(answer)),
        fail: ({ errMsg = '' }) => result.Run(() => refused(errMsg)),
    });
    return result;
}
