import type { C1Bedchamber_W4PadModel } from '#models';
import { Platform } from '../../../core/Platform';
import { ShakeNode, type Shaker } from '../../../core/Shaker';
import { StringDefine } from '../../../data/StringDefine';
import { GetChapterTime } from '../../../state/GetChapterTime';
import { EKeyboardType } from '../../../widgets/locks/UIKeyboard';
import { UIInputField } from '../../../widgets/texts/UIInputField';
import { C1, C1Ctrl, DefineView, UIKeys } from '../C1';

/** Her tablet: behind its lock a message, and the switch of the flat's power. */
export class C1Bedchamber_W4PadCtrl extends C1Ctrl<C1Bedchamber_W4PadModel> {
    private _isAwake = false;
    private _hasKeyboard = false;
    private _shaker: Shaker | null = null;

    OnShow() {
        const { InputField, InputBtn, UIKeyboard, PowerAnimation, Wrong, Typing } = this.ViewModel;
        this._isAwake = false;
        this._hasKeyboard = false;
        InputField.Text = '';
        Wrong.Active = Typing.Active = false;
        // A desktop has keys of its own.
        InputBtn.Node.Active = !Platform.IsSteam;
        PowerAnimation.Node.Active = false;
        this.OnClick('SleepBtn', this.WakeUp);
        this.OnClick('InputBtn', () => this.ShowKeyboard(true));
        this.OnClick('KeyboardNode', () => this.ShowKeyboard(false));
        this.OnNode(InputField.Node, UIInputField.EventBegin, () => {
            Wrong.Active = false;
            Typing.Active = true;
            this.ShowKeyboard(false);
        });
        this.OnNode(InputField.Node, UIInputField.EventEnded, () => {
            Typing.Active = false;
        });
        this.OnSignal(UIKeyboard.KeyEvent, this.OnKey);
        this.OnClick('ConfirmBtn', this.Unlock);
        this.OnClick('ChatTipBtn', () => C1.Tip('ThisIsTheManager'));
        this.OnClick('PowerBtn', this.OnPower);
        this.Draw(this.Refresh);
    }

    OnUpdate() {
        this.ViewModel.TimeLabel.Text = GetChapterTime();
    }

    OnHide() {
        this.ViewModel.PowerAnimation.Stop();
        this._shaker?.Stop();
    }

    private Refresh() {
        const { SleepBtn, LockNode, LockTipNode, KeyboardNode, MaskImgNode } = this.ViewModel;
        const { ChatNode, PowerBtn, PowerLight, PowerLabel } = this.ViewModel;
        const isUnlocked = C1.Has('PAD_VILIDATE_PASSWORD');
        const hasPower = C1.Has('POWER_UP');
        SleepBtn.Node.Active = !isUnlocked && !this._isAwake;
        LockNode.Active = LockTipNode.Active = !isUnlocked && this._isAwake;
        KeyboardNode.Node.Active = MaskImgNode.Active = !isUnlocked && this._hasKeyboard;
        ChatNode.Active = PowerBtn.Node.Active = isUnlocked;
        PowerBtn.Interactable = !hasPower;
        PowerLight.Active = hasPower;
        PowerLabel.Text = StringDefine[hasPower ? 'STRING_1' : 'STRING_2'].ToLocalString();
    }

    private WakeUp() {
        C1.Sound('TabletWakes');
        this._isAwake = true;
        this.Refresh();
    }

    private ShowKeyboard(isShown: boolean) {
        this._hasKeyboard = isShown;
        // It would lie over the lowest keys.
        if (isShown) C1.EndTip();
        this.Refresh();
    }

    private OnKey(kind: EKeyboardType, letter = '') {
        const { InputField, Wrong } = this.ViewModel;
        Wrong.Active = false;
        if (kind === EKeyboardType.Submit) this.ShowKeyboard(false);
        else if (kind === EKeyboardType.Deleted) InputField.Text = InputField.Text.slice(0, -1);
        else InputField.Text += letter;
    }

    private Unlock() {
        // A phone's own keyboard begins with a capital letter, which the tablet does not know.
        if (C1.Fits('PAD_VAILDATE_PASSWORD_ID', this.ViewModel.InputField.Text.toLowerCase())) {
            C1.Sound('TabletAccepts');
            C1.Add('PAD_VILIDATE_PASSWORD');
        } else this.Refuse();
    }

    private Refuse() {
        const { InputField, Wrong } = this.ViewModel;
        C1.Sound('CodeIsWrong');
        InputField.Text = '';
        Wrong.Active = true;
        this._shaker?.Stop();
        this._shaker = ShakeNode(InputField.Node).SetOffset(5);
        this._shaker.Start();
    }

    private OnPower() {
        const { PowerAnimation } = this.ViewModel;
        C1.Sound('PowerComesOn');
        C1.Add('POWER_UP');
        PowerAnimation.Node.Active = true;
        PowerAnimation.Play('light');
    }
}

export const C1Bedchamber_W4Pad = DefineView(UIKeys.C1Bedchamber_W4Pad, C1Bedchamber_W4PadCtrl);
