import type { C3FangRoom_W3PCModel } from '#models';
import { PasswordDefine } from '../../../data/PasswordDefine';
import { PasswordTableRepository } from '../../../data/tables/GameTables';
import { Nudge } from '../../../engine/Guise';
import { C3, C3Ctrl } from '../C3';

/** What they called her at school. */
const OldName = '方糖小姐';

/** The way into the account: an old name, and a password that stands in water. */
export class C3FangRoom_W3PCLoginCtrl extends C3Ctrl<C3FangRoom_W3PCModel> {
    /** What was taken for the password. */
    private _guess = '';

    OnShow() {
        this.OnClick('LoginScrollTipBtn', () => C3.Tip('BowLooksFamiliar'));
        this.OnClick('LoginHintTipBtn', () => C3.Tip('LettersStandInWater'));
        this.OnClick('LoginPwdTipBtn', () => this.ShowHint(!C3.Has('FANGROOM_W3_PC_HAS_VALIDATE_LOGIN_HINT')));
        this.OnClick('CloseLoginHintBtn', () => this.ShowHint(false));
        this.OnClick('CloseLoginHintSingleBtn', () => this.ShowHint(false));
        this.OnClick('LoginHintBtn', this.OnHintAnswered);
        this.OnClick('LoginBtn', this.OnLogin);
        this.Draw(this.Refresh);
    }

    private Refresh() {
        const { PasswordLabel, PwdPlacehold } = this.ViewModel;
        const isKnown = C3.Has('FANGROOM_W3_PC_HAS_VALIDATE_LOGIN_HINT');
        PasswordLabel.Text = isKnown ? this.Password : this._guess;
        PwdPlacehold.Active = !PasswordLabel.Text;
    }

    private get Password() {
        return PasswordTableRepository.Instance.GetByPk(PasswordDefine.C3_FANGROOM_W3_PC_LOGIN_HINT_ID)?.password ?? '';
    }

    private ShowHint(isShown: boolean) {
        this.ViewModel.LoginHintPopupNode.Active = isShown;
    }

    private OnHintAnswered() {
        const guess = this.ViewModel.LoginPwdInputField.Text.trim();
        const isRight = guess.toLowerCase() === this.Password.toLowerCase();
        C3.Sound(isRight ? 'OldComputerAccepts' : 'OldComputerRefuses');
        if (isRight) C3.Add('FANGROOM_W3_PC_HAS_VALIDATE_LOGIN_HINT');
        this._guess = guess;
        this.ShowHint(false);
        this.Refresh();
    }

    private OnLogin() {
        const { UserNameInputField, LoginBtn } = this.ViewModel;
        const isKnown = C3.Has('FANGROOM_W3_PC_HAS_VALIDATE_LOGIN_HINT');
        if (!isKnown || UserNameInputField.Text.trim() !== OldName) {
            C3.Sound('OldComputerRefuses');
            C3.Tip(isKnown ? 'OldNameIsWrong' : 'OldPasswordIsWrong');
            Nudge(LoginBtn.Node, { X: 14 });
            return;
        }
        C3.Sound('OldAccountOpens');
        C3.Add('FANGROOM_W3_PC_HAS_LOGIN');
        C3.ShowTarget('PostMissingHalves');
    }
}
