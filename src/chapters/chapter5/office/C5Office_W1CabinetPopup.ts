import type { C5Office_W1CabinetPopupModel } from '#models';
import { Items } from '#names';
import { ComeFrom } from '../../../engine/Guise';
import { C5, C5Ctrl, DefineView, UIKeys } from '../C5';
import { ShowCabinetButtons } from './CabinetButtons';

const buttons = ['GreenButton', 'YellowButton', 'BlackButton'] as const;

/** The brass flag from near: three holes for buttons, which then want to be turned. */
export class C5Office_W1CabinetPopupCtrl extends C5Ctrl<C5Office_W1CabinetPopupModel> {
    OnShow() {
        this.OnRow(this.ViewModel.BtnGroup.Group, this.OnHole);
        this.OnClick('CloseBtn', this.Close);
        this.Draw(this.Refresh);
    }

    private Refresh() {
        ShowCabinetButtons(this.ViewModel.BtnGroup.Group, this.Context.Res);
    }

    private OnHole(hole: number) {
        if (!C5.Has('HAS_PUT_OFFICE_W1_CABINET_BUTTON')) this.Fill(hole);
        else if (!C5.Has('HAS_ADJUST_OFFICE_W1_CABINET_DIRECTION')) this.Turn(hole);
    }

    /** Buttons can be taken out again until all of them are right. */
    private Fill(hole: number) {
        const { W1CabinetButtonInfo: held } = C5.Progress;
        const lying = buttons.find((name) => Items[name] === held[hole]);
        if (lying) {
            C5.Progress.W1CabinetButtonInfo = held.with(hole, 0);
            C5.TakeBack(lying);
            return;
        }
        const chosen = buttons.find((name) => C5.IsSelected(name));
        if (!chosen) {
            const button = this.ViewModel.BtnGroup.Group[hole];
            if (button) this.GiveWay(button, 'MetalIsTouched', 'FlagLacksColours');
            return;
        }
        C5.Progress.W1CabinetButtonInfo = held.with(hole, Items[chosen]);
        C5.Use(chosen);
        if (!C5.Progress.W1CabinetButtonInfo.includes(0)) this.JudgeColours();
    }

    private JudgeColours() {
        const isRight = C5.Fits('C5_OFFICE_W1_CABINET_BUTTON_ID', C5.Progress.W1CabinetButtonInfo.join(','));
        C5.Tip(isRight ? 'ArrowsDisagree' : 'FlagColoursAreWrong');
        if (isRight) C5.Add('HAS_PUT_OFFICE_W1_CABINET_BUTTON');
    }

    private Turn(hole: number) {
        const { W1CabinetButtonDirections: turns } = C5.Progress;
        const turned = turns.with(hole, ((turns[hole] ?? 0) + 1) % 4);
        C5.Progress.W1CabinetButtonDirections = turned;
        const button = this.ViewModel.BtnGroup.Group[hole];
        if (button) ComeFrom(button.Node, 0.15, { Angle: 90 });
        if (C5.Fits('C5_OFFICE_W1_CABINET_DIRECTION_ID', turned.join(''))) {
            C5.Add('HAS_ADJUST_OFFICE_W1_CABINET_DIRECTION');
        } else if (turned.every((turn, place) => (turn + place) % 4 === turned[0])) {
            // All point the same way, and none as the flag does.
            C5.Tip('FlagBlowsElsewhere');
        }
    }
}

export const C5Office_W1CabinetPopup = DefineView(UIKeys.C5Office_W1CabinetPopup, C5Office_W1CabinetPopupCtrl);
