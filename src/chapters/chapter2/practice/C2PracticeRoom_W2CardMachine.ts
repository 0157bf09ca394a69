import type { C2PracticeRoom_W2CardMachineModel } from '#models';
import { ClockType } from '../../../core/time/Clock';
import { TimerMgr } from '../../../core/time/TimerMgr';
import { WeekTableRepository } from '../../../data/tables/GameTables';
import { Nudge } from '../../../engine/Guise';
import { EKeyboardType } from '../../../widgets/locks/UIKeyboard';
import { UILabel } from '../../../widgets/texts/UILabel';
import { C2, C2Ctrl, DefineView, UIKeys } from '../C2';

/** The clock-in machine from near: it wants a card, then a password, and then tells how long 安婕 works. */
export class C2PracticeRoom_W2CardMachineCtrl extends C2Ctrl<C2PracticeRoom_W2CardMachineModel> {
    private _typed = '';
    private _isAsked = false;
    private _hasDates = false;

    OnShow() {
        this.OnClick('CreditCardBtn', this.OnCard);
        this.OnClick('ViewRecordBtn', () => this.Ask(true));
        this.OnClick('DownloadBtn', () => C2.Pick('ClockInRecord'));
        this.OnSignal(this.ViewModel.Keyboard.KeyEvent, this.OnKey);
        this.OnSeen('ClockInRecord', () => {
            if (C2.Picked('MedicalReport')) this.Close();
        });
        this.Write('');
        // Nobody who plays past midnight finds another week in it.
        if (!this._hasDates) this.WriteDates();
        this.Ask(false);
        this.Draw(this.Refresh);
    }

    private Refresh() {
        const { CardSwitch, CardSpriteNode, RecordSwitch, CreditSucceedNode } = this.ViewModel;
        CardSpriteNode.Active = this.IsMoving;
        CardSwitch.State = C2.Used('StaffCard') && !this.IsMoving;
        RecordSwitch.State = C2.Has('HAS_UNLOCK_RECORD_MACHINE');
        RecordSwitch.Node.Active = this._isAsked;
        CreditSucceedNode.Active = !this._isAsked;
    }

    private Ask(isAsked: boolean) {
        this._isAsked = isAsked;
        this.Refresh();
    }

    private OnCard() {
        if (!C2.IsSelected('StaffCard')) {
            C2.Tip('CardIsMissing');
            return;
        }
        C2.Sound('PunchClockReadsCard');
        C2.Use('StaffCard');
        this.Perform();
    }

    private OnKey(kind: EKeyboardType, text = '') {
        const limit = C2.LengthOf('C2PRAW2_CARD_PASSWORD_ID');
        if (kind === EKeyboardType.Submit) this.Submit();
        else if (kind === EKeyboardType.Deleted) this.Write(this._typed.slice(0, -1));
        else if (this._typed.length < limit) this.Write(this._typed + text);
    }

    private Submit() {
        if (C2.Fits('C2PRAW2_CARD_PASSWORD_ID', this._typed)) {
            C2.Sound('TabletAccepts');
            C2.Add('HAS_UNLOCK_RECORD_MACHINE');
        } else {
            this.Write('');
            C2.Sound('PunchClockRefuses');
            C2.Tip('ClockWantsEightDigits');
            Nudge(this.ViewModel.PwdField, { X: 24 });
        }
    }

    private Write(text: string) {
        this._typed = text;
        this.ViewModel.PwdLabel.Text = text;
    }

    /** The seven days before today, by the calendar: a day may have 23 hours. Where they lie in two months, each says in which. */
    private WriteDates() {
        this._hasDates = true;
        const { DateLabelGroup, MonthNumLabel } = this.ViewModel;
        const labels = DateLabelGroup.Group.filter((label) => label instanceof UILabel);
        const today = new Date(TimerMgr.Instance.GetNowTime(ClockType.Client));
        const daysAgo = (days: number) => new Date(today.getFullYear(), today.getMonth(), today.getDate() - days);
        const monthOf = (day: Date) => `${day.getMonth() + 1}`;
        const month = monthOf(daysAgo(1));
        const areInOneMonth = monthOf(daysAgo(labels.length)) === month;
        for (const [index, label] of labels.entries()) {
            const day = daysAgo(labels.length - index);
            const week = WeekTableRepository.Instance.GetByPk(day.getDay())?.WeekName.ToLocalString() ?? '';
            label.Text = `${areInOneMonth ? '' : `${monthOf(day)}月`}${day.getDate()}日  ${week}`;
        }
        MonthNumLabel.Text = month;
    }
}

export const C2PracticeRoom_W2CardMachine = DefineView(
    UIKeys.C2PracticeRoom_W2CardMachine,
    C2PracticeRoom_W2CardMachineCtrl,
);
