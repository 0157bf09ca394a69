import type { C2AnRoom_W3CabinetBoxModel } from '#models';
import { UISwitch } from '../../../widgets/buttons/UISwitch';
import { C2, C2Ctrl, DefineView, UIKeys } from '../C2';

/** The bars of a seven, as a clock shows it: the airship on the lid has so many windows. */
const seven = [0, 3, 5];

/** The small box in the cabinet from near: its lamps can be any digit. */
export class C2AnRoom_W3CabinetBoxCtrl extends C2Ctrl<C2AnRoom_W3CabinetBoxModel> {
    OnShow() {
        this.OnClick('CloseBtn', this.Close);
        for (const bar of this.Bars) {
            bar.State = false;
            this.OnNode(bar.Node, UISwitch.EventType.StateChanged, this.OnBar);
        }
        // Killed before it had closed.
        if (C2.Has('HAS_UNLOCK_ANW3_CABINET_BOX')) this.CheckSoon(this.Close);
    }

    private get Bars() {
        return this.ViewModel.BoxSwitchGroup.Group.filter((bar) => bar instanceof UISwitch);
    }

    private OnBar() {
        if (this.Bars.some((bar, place) => bar.State !== seven.includes(place))) return;
        C2.Sound('LampBoxOpens');
        C2.Add('HAS_UNLOCK_ANW3_CABINET_BOX');
        this.After(1, this.Close);
    }
}

export const C2AnRoom_W3CabinetBox = DefineView(UIKeys.C2AnRoom_W3CabinetBox, C2AnRoom_W3CabinetBoxCtrl);
