import type { C5Office_W4CabinetModel } from '#models';
import { LeaveTo } from '../../../engine/Guise';
import { UISwitch } from '../../../widgets/buttons/UISwitch';
import { SkipForAd } from '../../SkipForAd';
import { C5, C5Ctrl, DefineView, UIKeys } from '../C5';

/** The cabinet from near: six letter openers in a grid, which belong in the order of the cues. */
export class C5Office_W4CabinetCtrl extends C5Ctrl<C5Office_W4CabinetModel> {
    OnShow() {
        const { CabinetGrid, GearSwitch, CoverNode } = this.ViewModel;
        CabinetGrid.Setup(C5.Progress.CabinetBtnArray);
        this.OnSignal(CabinetGrid.OnDragEnd, this.OnLetGo);
        this.OnClick('GearBtn', this.OnSocket);
        this.OnNode(CoverNode.Node, 'touch-start', () => {
            if (C5.Has('IS_CABINET_GEAR_ON')) C5.Tip('CoverAwaitsOrder');
        });
        this.OnClick('ItemBtn', () => C5.Pick('BlackButton'));
        this.OnClick('SkipBtn', () => SkipForAd(this.Context.UI, () => this.Open()));
        this.OnClick('MaskBtn', this.Close);
        this.Draw(this.Refresh);
        this.OnNode(GearSwitch.Node, UISwitch.EventType.StateChanged, this.OnGear);
        // Who has set the last one right and gone at once finds the cover open.
        if (!C5.Has('HAS_C5OFFICE_W4CABINET_UNLOCK')) this.CheckSoon(this.JudgeOrder);
    }

    /** Also what a finger still holds. */
    OnHide() {
        C5.Progress.CabinetBtnArray = this.ViewModel.CabinetGrid.Indexs;
    }

    private Refresh() {
        const { CabinetGrid, GearBtn, GearSwitch, CabinetLockNode, ItemBtn, CoverNode, SkipBtn } = this.ViewModel;
        const isOpen = C5.Has('HAS_C5OFFICE_W4CABINET_UNLOCK');
        const isOn = C5.Has('IS_CABINET_GEAR_ON');
        GearBtn.Node.Active = !C5.Used('Gear');
        GearSwitch.Node.Active = C5.Used('Gear');
        GearSwitch.State = isOn;
        CabinetGrid.SetLockState(!isOn);
        CabinetLockNode.Active = !isOn;
        CoverNode.Node.Active = !isOpen;
        ItemBtn.Node.Active = isOpen && !C5.Picked('BlackButton');
        SkipBtn.Node.Active = C5.Used('Gear') && !isOpen;
    }

    private OnSocket() {
        if (!C5.UseSelected('Gear')) {
            C5.Tip('SocketLacksGear');
            return;
        }
        C5.Sound('GearTurns');
        C5.Add('IS_CABINET_GEAR_ON');
    }

    private OnGear() {
        if (this.ViewModel.GearSwitch.State) C5.Add('IS_CABINET_GEAR_ON');
        else C5.Forget('IS_CABINET_GEAR_ON');
    }

    private OnLetGo() {
        C5.Progress.CabinetBtnArray = this.ViewModel.CabinetGrid.Indexs;
        this.CheckSoon(this.JudgeOrder);
    }

    private JudgeOrder() {
        const { Result } = this.ViewModel.CabinetGrid;
        if (C5.Fits('C5_OFFICE_W4CABINET_ID_1', Result) || C5.Fits('C5_OFFICE_W4CABINET_ID_2', Result)) this.Open();
    }

    private Open() {
        const { Node: cover } = this.ViewModel.CoverNode;
        C5.Sound('PaintedCoverOpens');
        if (cover.Active) LeaveTo(cover, 0.5, { X: 500, Opacity: 0 });
        C5.Add('HAS_C5OFFICE_W4CABINET_UNLOCK');
    }
}

export const C5Office_W4Cabinet = DefineView(UIKeys.C5Office_W4Cabinet, C5Office_W4CabinetCtrl);
