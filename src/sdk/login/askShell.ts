import { build } from '../Build';
import { SocialError, socialFailed } from '../errors/BusinessErrors';
import { errMsg } from '../errors/SDKError';
import { Tasker } from '../Tasker';

/** Lets the desktop shell around the page sign somebody in, in a window of its own. */
export function askShell(channel: string, ...values: string[]): Tasker<Readonly<Record<string, string>>> {
    return Tasker.empty().hookMap<Readonly<Record<string, string>>>((_, resolve, reject) => {
        build?.askShell?.(channel, ...values).then(
            ([code, message, data]) => (code === 0 ? resolve(data) : reject(new SocialError(code, message))),
            (error) => reject(socialFailed(errMsg(error), error)),
        );
    });
}
