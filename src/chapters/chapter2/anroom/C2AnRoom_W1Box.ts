import type { C2AnRoom_W1BoxModel } from '#models';
import { Tips } from '#names';
import { EKeyboardType } from '../../../widgets/locks/UIKeyboard';
import { AlignType } from '../../../widgets/pictures/AlignType';
import { CommonPopupSpritePath } from '../../Pictures';
import { C2, C2Ctrl, DefineView, UIKeys } from '../C2';

/** The safe from near. 安婕 can only dance its code. */
export class C2AnRoom_W1BoxCtrl extends C2Ctrl<C2AnRoom_W1BoxModel> {
    private _typed = '';

    OnShow() {
        this.OnSignal(this.ViewModel.Keyboard.KeyEvent, this.OnKey);
        this.OnClick('PaperBtn', this.OnPaper);
        this.OnEvent('ON_COMMON_POPUP_CLOSED', ({ path }) => {
            if (path === CommonPopupSpritePath.C2AnRoomW1BoxPaper) C2.Pick('MedicalReport');
        });
        this.OnSeen('MedicalReport', () => {
            if (C2.Picked('ClockInRecord')) this.Close();
        });
        this.ViewModel.KnobNode.Angle = 0;
        this.Write(this._typed);
        this.Draw(this.Refresh);
    }

    private Refresh() {
        const { SafeBoxSwitch, PaperBtn } = this.ViewModel;
        SafeBoxSwitch.State = C2.Has('HAS_UNLOCK_ANW1_SAFE_BOX') && !this.IsMoving;
        PaperBtn.Node.Active = !C2.Picked('MedicalReport');
    }

    private OnKey(kind: EKeyboardType, digit = '') {
        if (C2.Has('HAS_UNLOCK_ANW1_SAFE_BOX')) return;
        const limit = C2.LengthOf('C2_ANW1_SAFEBOX_PASSWORD_ID');
        if (kind === EKeyboardType.Submit) this.Submit();
        else if (kind === EKeyboardType.Deleted) this.Write(this._typed.slice(0, -1));
        else if (this._typed.length < limit) this.Write(this._typed + digit);
        else this.Refuse();
    }

    /** One light for each digit. */
    private Write(digits: string) {
        this._typed = digits;
        for (const [place, light] of this.ViewModel.LightGroup.Group.entries()) {
            light.Node.Active = place < digits.length;
        }
    }

    private Submit() {
        if (!C2.Fits('C2_ANW1_SAFEBOX_PASSWORD_ID', this._typed)) {
            this.Refuse();
            this.Write('');
            C2.Tip('SafeIgnoresSchedule');
            return;
        }
        C2.Sound('SafeOpens');
        C2.Add('HAS_UNLOCK_ANW1_SAFE_BOX');
        this.Perform(this.Tween(this.ViewModel.KnobNode).To(1, { Angle: 90 }, 'quadInOut'));
    }

    private Refuse() {
        C2.Sound('BoltHolds');
        this.ViewModel.Panel.Play('refuse');
    }

    private OnPaper() {
        const look = { tipId: Tips.PillsAreForStomach, needFrame: true, alignType: AlignType.Bottom };
        C2.ShowPicture('C2AnRoomW1BoxPaper', look);
    }
}

export const C2AnRoom_W1Box = DefineView(UIKeys.C2AnRoom_W1Box, C2AnRoom_W1BoxCtrl);
