import type { CommonTopViewModel } from '#models';
import { TargetDefine } from '#numbers';
import { EventDefine } from '../../../core/events/EventDefine';
import { EventSingle } from '../../../core/events/EventSingle';
import { Platform } from '../../../core/Platform';
import type { Timer } from '../../../core/time/Timer';
import { TimerMgr } from '../../../core/time/TimerMgr';
import { TargetTableRepository } from '../../../data/tables/GameTables';
import { Tween } from '../../../engine/Tween';
import { AppDataMgr } from '../../../state/AppDataMgr';
import { CommonBit, CommonBitMgr } from '../../../state/CommonBitMgr';
import { GuidanceDataMgr, NewGameGuideStep } from '../../../state/GuidanceDataMgr';
import { DefineView } from '../../../view/DefineView';
import { UIBaseCtrl } from '../../../view/UIBaseCtrl';
import { UIKeys } from '../../../view/UIKeys';

/** Milliseconds after which a target that unfolded by itself folds again. */
const REFOLD_PAUSE = 5550;
const FOLD_SECONDS = 0.5;
/** The flag looks asleep while it has nothing to tell. */
const ASLEEP_OPACITY = 100;

/** The target, folded into a circle or unfolded into a bar with its text, and the hearts. */
export class CommonTopViewCtrl extends UIBaseCtrl<CommonTopViewModel> {
    private _fold = true;
    private _timer?: Timer;
    private _folding?: Tween;

    OnShow() {
        this.OnClick('TaskGroupBtn', this.Fold);
        this.OnClick('TaskCircleButton', () => this.Expand());
        this.OnClick('AddBtn', () => EventSingle.Instance.Dispatch(EventDefine.IncreaseHeart));
        this.Listen(EventDefine.TargetChanged, this.ShowTarget);
        this.Listen(EventDefine.TargetExpand, this.Expand);
        this.Listen(EventDefine.TARGET_FOLD, this.Fold);
        this.Listen(EventDefine.HeartChanged, this.OnHeartChanged);
        this.Listen(EventDefine.COMMON_VIEW_UPDATE, this.Refresh);
        this.MakeRoom();
        this.Refresh();
        if (this._fold) this.ViewModel.TaskGroupTrans.Node.Width = this.ViewModel.TaskGroupTrans.Node.Height;
        this.ShowTarget();
        if (GuidanceDataMgr.Instance.NewGameStep >= NewGameGuideStep.END) this.Expand();
        this.ViewModel.HeartGroup.Initialize(AppDataMgr.Instance.CurrentHeart);
    }

    OnHide() {
        this._timer?.Cancel();
    }

    /** Some platforms have buttons of their own in the upper right corner. */
    private MakeRoom() {
        if (!Platform.IsMiniGame) return;
        const { LeftGroup, RightGroup, HeartGroup, AddBtn, TaskLabel } = this.ViewModel;
        const { down, left, right } = Platform.IsBytedance
            ? { down: 15, left: 20, right: 240 }
            : { down: 5, left: 0, right: 200 };
        LeftGroup.MoveTo(-left, -down);
        RightGroup.MoveTo(-right, -down);
        TaskLabel.Size = 25;
        const hearts = [...HeartGroup.Items].reverse();
        for (const [index, heart] of hearts.entries()) heart.Node.X = AddBtn.Node.X - 51 * (index + 1);
    }

    private Refresh() {
        const { TaskNode, RightGroup } = this.ViewModel;
        const hasBegun = GuidanceDataMgr.Instance.NewGameStep !== NewGameGuideStep.BEGIN;
        TaskNode.Active = hasBegun && CommonBitMgr.Instance.Has(CommonBit.TASK);
        RightGroup.Active = hasBegun && CommonBitMgr.Instance.Has(CommonBit.HEART) && !Platform.IsSteam;
    }

    private get Target() {
        const id = AppDataMgr.Instance.CurrentTargetId;
        return id > TargetDefine.Target_0 ? TargetTableRepository.Instance.GetByPk(id) : undefined;
    }

    private ShowTarget() {
        const { Target } = this;
        this.ViewModel.TaskLabel.Text = Target?.Content.ToLocalString() ?? '';
        if (!Target) this._fold = true;
        // New words have their own time.
        if (!this._fold && this._timer) this.FoldSoon();
        this.Animate();
    }

    private FoldSoon() {
        this._timer?.Cancel();
        this._timer = TimerMgr.Instance.AddDelayTimer(REFOLD_PAUSE, () => this.Fold());
    }

    private Expand(foldsAgain = true) {
        if (!this._fold || !this.Target) return;
        this._fold = false;
        if (foldsAgain) this.FoldSoon();
        this.Animate();
    }

    private Fold() {
        if (this._fold) return;
        this._fold = true;
        this._timer?.Cancel();
        this._timer = undefined;
        this.Animate();
    }

    /** The bar grows out of the circle, or shrinks into it; meanwhile neither can be touched. */
    private Animate() {
        const { TaskGroupBtn, TaskCircleButton, TaskGroupTrans, TaskLabel } = this.ViewModel;
        const circle = TaskGroupTrans.Node.Height;
        const gap = Platform.IsBytedance ? 10 : 35;
        const Width = this._fold ? circle : circle + TaskLabel.Node.Width + gap;
        TaskGroupBtn.Interactable = false;
        TaskCircleButton.Interactable = false;
        TaskCircleButton.Node.Active = false;
        TaskGroupBtn.Node.Active = true;
        this._folding?.Stop();
        this._folding = new Tween(TaskGroupTrans.Node)
            .To(FOLD_SECONDS, { Width }, 'quadOut')
            .Call(() => {
                TaskGroupBtn.Interactable = true;
                TaskCircleButton.Interactable = true;
                TaskCircleButton.Node.Active = this._fold;
                TaskCircleButton.Node.Opacity = this.Target ? 255 : ASLEEP_OPACITY;
                TaskGroupBtn.Node.Active = !this._fold;
            })
            .Start();
    }

    private OnHeartChanged(isAnimated = true) {
        this.ViewModel.HeartGroup.SetCount(AppDataMgr.Instance.CurrentHeart, isAnimated);
    }
}

export const CommonTopView = DefineView(UIKeys.CommonTopView, CommonTopViewCtrl);
