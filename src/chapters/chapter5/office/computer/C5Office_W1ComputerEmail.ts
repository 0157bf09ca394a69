import type { C5Office_W1ComputerModel } from '#models';
import { UIToggleGroup } from '../../../../widgets/buttons/UIToggleGroup';
import { UIInputField } from '../../../../widgets/texts/UIInputField';
import { C5, C5Ctrl } from '../../C5';

/** However it is written: the 10th of July. */
const birthdays = /^(0?710|100?7)$/;

/** The director's mailbox: a lazy password, and three letters that say who knew. */
export class C5Office_W1ComputerEmailCtrl extends C5Ctrl<C5Office_W1ComputerModel> {
    private get Letters() {
        const { MailBtn1, MailBtn2, MailBtn3 } = this.ViewModel;
        return [MailBtn1, MailBtn2, MailBtn3];
    }

    OnShow() {
        const { MailToggleGroup, PasswordInputField } = this.ViewModel;
        this.OnClick('LoginBtn', this.LogIn);
        this.OnNode(PasswordInputField.Node, UIInputField.EventReturn, this.LogIn);
        this.OnClick('GuidanceBtn', () => C5.Tip('MailNeedsPassword'));
        this.OnClick('MailBtn1', () => C5.Tip('HallIsOversold'));
        this.OnClick('MailBtn2', () => C5.Tip('LampIsUnsafe'));
        this.OnClick('MailBtn3', () => C5.Tip('IWasOnlyAsleep'));
        MailToggleGroup.CurrentIndex = C5.Progress.MailSelectIndex;
        this.OnNode(MailToggleGroup.Node, UIToggleGroup.EventType.TOGGLE_CHANGED, this.Read);
        this.Draw(this.Refresh);
        if (C5.Has('HAS_OFFICE_W1_EMAIL_LOGINED')) this.Read(MailToggleGroup.CurrentIndex, true);
    }

    private Refresh() {
        const { EmailLoginNode, EmailNode, GuidanceBtn } = this.ViewModel;
        const isIn = C5.Has('HAS_OFFICE_W1_EMAIL_LOGINED');
        EmailLoginNode.Active = !isIn;
        EmailNode.Active = isIn;
        GuidanceBtn.Node.Active = !C5.Has('HAS_UNLOCK_OFFICE_W1_SAFEBOX');
        for (const [place, letter] of this.Letters.entries()) {
            letter.Node.Active = place === C5.Progress.MailSelectIndex;
        }
    }

    private LogIn() {
        const { PasswordInputField, MailToggleGroup } = this.ViewModel;
        if (C5.Has('HAS_OFFICE_W1_EMAIL_LOGINED')) return;
        if (!C5.Fits('C5_OFFICE_W1_COMPUTER_EMAIL_ID', PasswordInputField.Text)) {
            C5.Sound('MailboxRefuses');
            C5.Tip(birthdays.test(PasswordInputField.Text) ? this.WhatIsMissing : 'MailNeedsPassword');
            PasswordInputField.Refuse();
            return;
        }
        C5.Sound('MailboxOpens');
        C5.Add('HAS_OFFICE_W1_EMAIL_LOGINED');
        C5.ShowTarget('AnswerPandora');
        this.Read(MailToggleGroup.CurrentIndex, true);
    }

    /** The rule lies in the safe: nobody hears it who has not been there. */
    private get WhatIsMissing() {
        return C5.Has('HAS_UNLOCK_OFFICE_W1_SAFEBOX') ? 'BirthdayIsCoded' : 'BirthdayIsAltered';
    }

    private Read(place: unknown, isOn: unknown) {
        if (!isOn || typeof place !== 'number') return;
        C5.Progress.MailSelectIndex = place;
        C5.Progress.ReadMails = new Set([...C5.Progress.ReadMails, place]);
        this.ViewModel.MailScrollView.ScrollToTop();
        if (C5.Progress.ReadMails.size === this.Letters.length) C5.Add('HAS_OFFICE_W1_READ_ALL_MAIL');
    }
}
