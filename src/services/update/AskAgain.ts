import { StringDefine } from '../../data/StringDefine';
import { Ask } from '../../view/Ask';

/** Without this step the game cannot begin, so there is one way on: to try it again. */
export function AskAgain(content: string, again: () => void) {
    Ask(content, [StringDefine.Retry, again], undefined, { Title: StringDefine.Dialog_Error_Title.ToLocalString() });
}
