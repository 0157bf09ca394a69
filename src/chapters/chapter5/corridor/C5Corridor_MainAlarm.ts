import type { C5Corridor_MainAlarmModel } from '#models';
import { StringDefine } from '../../../data/StringDefine';
import { BrailleTableRepository } from '../../../data/tables/OfficeTables';
import { UICheckBoxGroup } from '../../../widgets/buttons/UICheckBoxGroup';
import { C5, C5Ctrl, DefineView, UIKeys } from '../C5';

/** The alarm from near. Its code is set under a fingertip, letter by letter. */
export class C5Corridor_MainAlarmCtrl extends C5Ctrl<C5Corridor_MainAlarmModel> {
    OnShow() {
        const { UICheckGroup } = this.ViewModel;
        UICheckGroup.Setup(C5.Progress.CorridorAlarmStates);
        this.OnNode(UICheckGroup.Node, UICheckBoxGroup.EventType.CHECK_CHANGED, () => {
            C5.Progress.CorridorAlarmStates = UICheckGroup.States;
        });
        this.OnClick('EnterBtn', this.EnterLetter);
        this.OnClick('SwitchBtn', this.PullLever);
        this.OnClick('SOSBtn', this.OnSocket);
        this.OnClick('LeavesBtn', this.PushLeaves);
        this.Draw(this.Refresh);
        this.CheckCode();
    }

    private Refresh() {
        const { StatusLabel, UICheckGroup, Switch, AlarmSwitch, SOSSprite, LeavesBtn } = this.ViewModel;
        const isOpen = C5.Has('HAS_UNLOCK_CORRIDOR_ALARM');
        const { C5CorridorAlarmCodeRight, C5CorridorAlarmCodeWrong } = StringDefine;
        StatusLabel.Text = (isOpen ? C5CorridorAlarmCodeRight : C5CorridorAlarmCodeWrong).ToLocalString();
        for (const [place, cell] of this.Cells.entries()) cell.Text = C5.Progress.CorridorAlarmPassword[place] ?? '';
        UICheckGroup.Interactable = !isOpen;
        Switch.State = C5.Has('HAS_OPEN_CORRIDOR_ALARM');
        SOSSprite.Node.Active = C5.Used('EmergencyButton');
        AlarmSwitch.State = SOSSprite.Node.Active && !this.IsMoving;
        LeavesBtn.Node.Active = !C5.Has('HAS_HIDE_ALARM_LEAVES') || this.IsMoving;
    }

    private get Cells() {
        const { Letter1, Letter2, Letter3, Letter4 } = this.ViewModel;
        return [Letter1, Letter2, Letter3, Letter4];
    }

    /** The dots stay: the next letter may be like the last one. */
    private EnterLetter() {
        if (this.IsFull) return;
        const dots = this.ViewModel.UICheckGroup.States.map(Number).join('');
        const letter = BrailleTableRepository.Instance.GetAll().find(({ CompositionText }) => CompositionText === dots);
        if (!letter) {
            C5.Tip('NoSuchLetter');
            return;
        }
        C5.Progress.CorridorAlarmPassword += letter.Target;
        this.CheckCode();
    }

    private get IsFull() {
        return C5.Progress.CorridorAlarmPassword.length >= this.Cells.length;
    }

    private CheckCode() {
        if (this.IsFull && !C5.Has('HAS_UNLOCK_CORRIDOR_ALARM')) this.CheckSoon(this.TryOpen);
    }

    private TryOpen() {
        if (!C5.Fits('C5_CORRIDOR_MAIN_ALARM_ID', C5.Progress.CorridorAlarmPassword)) {
            C5.Sound('AnswerIsWrong');
            C5.Progress.CorridorAlarmPassword = '';
            return;
        }
        C5.Sound('AnswerIsRight');
        C5.Add('HAS_UNLOCK_CORRIDOR_ALARM');
        if (C5.Picked('BrailleAlphabet')) C5.Use('BrailleAlphabet');
        this.ViewModel.UICheckGroup.Setup();
    }

    private PullLever() {
        if (C5.Has('HAS_OPEN_CORRIDOR_ALARM')) return;
        if (C5.Has('HAS_UNLOCK_CORRIDOR_ALARM')) {
            C5.Sound('AlarmLeverHolds');
            C5.Tip('AlarmNeedsSmoke');
            C5.Add('HAS_OPEN_CORRIDOR_ALARM');
            return;
        }
        C5.Sound('AlarmLeverSpringsBack');
        this.ViewModel.Switch.State = true;
        this.After(0.5, this.Refresh);
    }

    private OnSocket() {
        if (C5.Used('EmergencyButton')) {
            const remark = C5.Has('HAS_OPEN_CORRIDOR_ALARM') ? 'AlarmNeedsSmoke' : 'NobodyHearsCall';
            this.GiveWay(this.ViewModel.SOSBtn, 'HelpButtonFits', remark);
            return;
        }
        if (!C5.UseSelected('EmergencyButton')) {
            C5.Tip('AlarmNeedsButton');
            return;
        }
        C5.Sound('HelpButtonFits');
        this.Perform();
    }

    private PushLeaves() {
        C5.Sound('ClothIsTouched');
        C5.Add('HAS_HIDE_ALARM_LEAVES');
        this.Perform(this.Tween(this.ViewModel.LeavesBtn.Node).By(0.5, { Y: -700 }, 'quadIn'));
    }
}

export const C5Corridor_MainAlarm = DefineView(UIKeys.C5Corridor_MainAlarm, C5Corridor_MainAlarmCtrl);
