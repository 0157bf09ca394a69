import type { C3FangRoom_W1WaterPipeModel } from '#models';
import { LeaveTo } from '../../../engine/Guise';
import { SkipForAd } from '../../SkipForAd';
import { C3, C3Ctrl, DefineView, UIKeys } from '../C3';
import { Flow, type WaterPipePointType } from './WaterPipes';

/** Seconds until two valves have changed places. */
const SwapTime = 0.2;

/** The irrigation panel from near: water runs wherever four valves have four colours. */
export class C3FangRoom_W1WaterPipeCtrl extends C3Ctrl<C3FangRoom_W1WaterPipeModel> {
    private _isCovered = false;

    OnShow() {
        const { Minigame } = this.ViewModel;
        this.OnClick('MaskBtn', this.OnCover);
        this.OnClick('SkipBtnCcNode', () => SkipForAd(this.Context.UI, () => this.Connect()));
        this.OnClick('CloseBtn', this.Close);
        this.OnSignal(Minigame.OnSwapped, this.OnSwapped);
        this._isCovered = !C3.Used('PipeJoint');
        Minigame.Setup(C3.Progress.WaterPipes);
        this.Draw(this.Refresh);
        this.Check();
    }

    /** Whoever leaves before the water has come has connected it all the same. */
    OnHide() {
        this.Check();
        C3.Hush('PipesGurgle');
    }

    private Refresh() {
        const { Minigame, MaskNode, Hole, Joint, SkipBtnCcNode } = this.ViewModel;
        const hasJoint = C3.Used('PipeJoint');
        MaskNode.Active = this._isCovered;
        Hole.Active = !hasJoint;
        Joint.Active = hasJoint;
        SkipBtnCcNode.Node.Active = hasJoint && !C3.Has('FANGROOM_WATER_PIPE_HAS_CONNECTED');
        if (!this.IsMoving) Minigame.Show(hasJoint);
    }

    /** The joint is put in through the glass; then the glass can be lifted. */
    private OnCover() {
        if (C3.Used('PipeJoint')) {
            this._isCovered = false;
            this.Refresh();
            LeaveTo(this.ViewModel.MaskNode, 0.3, { Y: 60, Opacity: 0 });
        } else if (!C3.UseSelected('PipeJoint')) {
            C3.Tip('PipePanelLacksPart');
        }
    }

    private OnSwapped(colors: readonly WaterPipePointType[]) {
        C3.Progress.WaterPipes = colors;
        this.Perform(this.After(SwapTime, this.Check));
    }

    private Check() {
        if (C3.Used('PipeJoint') && Flow(C3.Progress.WaterPipes).isComplete) this.Connect();
    }

    private Connect() {
        if (C3.Has('FANGROOM_WATER_PIPE_HAS_CONNECTED')) return;
        if (this.Enable) C3.Sound('PipesGurgle');
        C3.Add('FANGROOM_WATER_PIPE_HAS_CONNECTED');
    }
}

export const C3FangRoom_W1WaterPipe = DefineView(UIKeys.C3FangRoom_W1WaterPipe, C3FangRoom_W1WaterPipeCtrl);
