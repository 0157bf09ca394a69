import { StringDefine } from '../../data/StringDefine';
import { AlertMgr } from '../../view/AlertMgr';

/** Without this step the game cannot begin, so there is one way on: to try it again. */
export function AskAgain(content: string, again: () => void) {
    AlertMgr.Instance.Open((alert) => {
        alert.Title = StringDefine.Dialog_Error_Title.ToLocalString();
        alert.Content = content;
        alert.LeftOption = {
            EvName: StringDefine.Retry.ToLocalString(),
            Callback: () => {
                AlertMgr.Instance.Close(alert);
                again();
            },
        };
    }, undefined);
}
