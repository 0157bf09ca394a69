import type { C5Office_W1SafeBoxPopupModel } from '#models';
import { Tips } from '#names';
import { EKeyboardType } from '../../../widgets/locks/UIKeyboard';
import { AlignType } from '../../../widgets/pictures/AlignType';
import { C5, C5Ctrl, DefineView, UIKeys } from '../C5';

const Places = 4;

/** The safe behind the shutter: four digits, from small to large. */
export class C5Office_W1SafeBoxPopupCtrl extends C5Ctrl<C5Office_W1SafeBoxPopupModel> {
    private _typed = '';

    OnShow() {
        this.OnSignal(this.ViewModel.UIKeyboard.KeyEvent, this.OnKey);
        this.OnClick('FileBtn', this.OnFile);
        this.OnClick('CloseBtn', this.Close);
        this.Write(this._typed);
        this.Draw(this.Refresh);
    }

    private Refresh() {
        this.ViewModel.BoxSwitch.State = C5.Has('HAS_UNLOCK_OFFICE_W1_SAFEBOX');
    }

    private OnKey(kind: EKeyboardType, digit = '') {
        if (kind === EKeyboardType.Submit) this.Submit();
        else if (kind === EKeyboardType.Deleted) this.Write(this._typed.slice(0, -1));
        else if (this._typed.length < Places) this.Write(this._typed + digit);
    }

    private Write(digits: string) {
        this._typed = digits;
        this.ViewModel.NumberLabel.Text = digits;
        this.ViewModel.UnderlineLabel.Text = '-'.repeat(Places - digits.length);
    }

    private Submit() {
        if (C5.Fits('C5_OFFICE_W1_SAFEBOX_ID', this._typed)) {
            C5.Sound('OfficeSafeOpens');
            C5.Add('HAS_UNLOCK_OFFICE_W1_SAFEBOX');
        } else {
            C5.Sound('OfficeSafeRefuses');
            this.Write('');
        }
    }

    private OnFile() {
        const alignType = AlignType.Bottom | AlignType.HorizontalCenter;
        C5.ShowPicture('C5OfficeW1File', { tipId: Tips.FileHasPasswordRule, alignType });
    }
}

export const C5Office_W1SafeBoxPopup = DefineView(UIKeys.C5Office_W1SafeBoxPopup, C5Office_W1SafeBoxPopupCtrl);
