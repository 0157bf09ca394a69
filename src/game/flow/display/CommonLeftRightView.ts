import type { CommonLeftRightViewModel } from '#models';
import { EventDefine } from '../../../core/events/EventDefine';
import { AppDataMgr } from '../../../state/AppDataMgr';
import { CommonBit, CommonBitMgr } from '../../../state/CommonBitMgr';
import { GuidanceDataMgr, NewGameGuideStep } from '../../../state/GuidanceDataMgr';
import { DefineView } from '../../../view/DefineView';
import { UIBaseCtrl } from '../../../view/UIBaseCtrl';
import { UIKeys } from '../../../view/UIKeys';
import { GameSceneSwitchMgr } from '../GameSceneSwitchMgr';
import { LeftFar, RightFar } from '../Navigation';

/** The arrows that turn the player to the next wall. */
export class CommonLeftRightViewCtrl extends UIBaseCtrl<CommonLeftRightViewModel> {
    OnShow() {
        this.OnClick('LeftBtn', this.OnLeft);
        this.OnClick('RightBtn', () => RightFar());
        this.Listen(EventDefine.NEAR_VIEW_CHANGED, this.Refresh);
        this.Listen(EventDefine.NEAR_VIEW_CLOSED, this.Refresh);
        this.Listen(EventDefine.NEAR_VIEW_OPENED, this.Refresh);
        this.Listen(EventDefine.COMMON_VIEW_UPDATE, this.Refresh);
        this.Refresh();
    }

    private Refresh() {
        const { LeftBtn, RightBtn } = this.ViewModel;
        const canTurn = GameSceneSwitchMgr.Instance.FarsCount > 1 && AppDataMgr.Instance.Nears.length === 0;
        const isShown = canTurn && CommonBitMgr.Instance.Has(CommonBit.LEFT_RIGHT);
        LeftBtn.Node.Active = isShown;
        RightBtn.Node.Active = isShown;
    }

    /** Past its step the tutorial has no ring for the arrow any more, so the wall must be there before that is saved. */
    private OnLeft() {
        const guidance = GuidanceDataMgr.Instance;
        if (guidance.NewGameStep !== NewGameGuideStep.LEFT_FAR) {
            LeftFar();
            return;
        }
        const wall = GameSceneSwitchMgr.Instance.PreloadLeftFar();
        this.Context.UI.BlockWhile(wall);
        wall.On(() => {
            if (!wall.Error) guidance.NewGameStepSetup(NewGameGuideStep.COAT_HANDLER);
            LeftFar();
        });
    }
}

export const CommonLeftRightView = DefineView(UIKeys.CommonLeftRightView, CommonLeftRightViewCtrl);
