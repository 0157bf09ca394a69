import type { WebBrowserInputViewModel } from '#models';
import { DefineView } from '../view/DefineView';
import { UIBaseCtrl } from '../view/UIBaseCtrl';
import { UIKeys } from '../view/UIKeys';
import { UIInputField } from '../widgets/texts/UIInputField';
import type { Question } from './QuestionBusiness';

/** Characters, where whoever asks sets no limit. */
const DefaultLength = 140;

/** The player writes a line. The return key sends it; an empty line is as good as none. */
export class WebBrowserInputComponent extends UIBaseCtrl<WebBrowserInputViewModel> {
    OnShow({ Request, Options = {} }: Question<string>) {
        const { Input } = this.ViewModel;
        const { DefaultValue = '', MaxLength = DefaultLength } = Options;
        Input.MaxLength = MaxLength;
        Input.Text = DefaultValue;
        const finish = (text: string) => {
            this.Close();
            Request.Run(() => text || new Error());
        };
        this.OnClick('CloseBtn', () => finish(''));
        this.OnNode(Input.Node, UIInputField.EventReturn, () => finish(Input.Text));
    }
}

export const WebBrowserInputView = DefineView(UIKeys.WebBrowserInputView, WebBrowserInputComponent);
