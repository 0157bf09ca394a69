import type { C4LingRoom_W2PosterModel } from '#models';
import { EKeyboardType } from '../../../widgets/locks/UIKeyboard';
import { C4, C4Ctrl, DefineView, UIKeys } from '../C4';

/** As many digits as the lamp's display has. */
const MaxDigits = 9;

/** Whoever has brought the light back by a guess still needs the dark: the marks open the bookcase. */
function IsLampCovered() {
    return C4.Has('LINGROOM_POWER_CONNECTED') && !C4.Has('LINGROOM_BOOKCASE_UNLOCKED');
}

/** Her face from near. In the dark four marks can be lit, each by a light of its own. */
export class C4LingRoom_W2PosterCtrl extends C4Ctrl<C4LingRoom_W2PosterModel> {
    private _typed = '';

    OnShow() {
        const { KeyboardNode, BeautyEquip, Keyboard } = this.ViewModel;
        this.OnClick('PosterBtn', this.Remark);
        this.OnSignal(BeautyEquip.OnSelected, this.OnMark);
        this.OnClick('CancelBtn', () => {
            KeyboardNode.Active = false;
        });
        this.OnSignal(Keyboard.KeyEvent, this.OnKey);
        KeyboardNode.Active = false;
        this.Write('');
        this.Draw(this.Refresh);
        if (IsLampCovered()) C4.Tip('LampIsCovered');
    }

    private Refresh() {
        const { On, Off } = this.ViewModel;
        Off.Active = C4.Has('LINGROOM_POWER_DISCONNECT') || IsLampCovered();
        On.Active = !Off.Active;
    }

    private OnMark() {
        if (C4.IsSelected('BeautyLamp')) this.ViewModel.KeyboardNode.Active = true;
        else this.Remark();
    }

    private Remark() {
        if (C4.Has('LINGROOM_BOOKCASE_UNLOCKED')) C4.Tip('MarksHaveServed');
        else C4.Tip(this.ViewModel.On.Active ? 'MarksCanWait' : 'EachMarkHasLight');
    }

    private OnKey(kind: EKeyboardType, digit = '') {
        if (kind === EKeyboardType.Submit) this.Submit();
        else if (kind === EKeyboardType.Deleted) this.Write(this._typed.slice(0, -1));
        else if (this._typed.length < MaxDigits) this.Write((this._typed + digit).replace(/^0/, ''));
    }

    private Write(digits: string) {
        this._typed = digits;
        this.ViewModel.ResultLabel.Text = digits || '0';
    }

    private Submit() {
        const { BeautyEquip, KeyboardNode } = this.ViewModel;
        if (BeautyEquip.SetLight(this._typed)) KeyboardNode.Active = false;
        else C4.Tip('NoSuchLight');
        this.Write('');
    }
}

export const C4LingRoom_W2Poster = DefineView(UIKeys.C4LingRoom_W2Poster, C4LingRoom_W2PosterCtrl);
