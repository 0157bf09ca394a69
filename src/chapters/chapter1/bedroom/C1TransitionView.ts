import type { C1Bedchamber_W2Model, C1TransitionViewModel } from '#models';
import { InstanceOf } from '../../../engine/assets/Build';
import { AppDataMgr } from '../../../state/AppDataMgr';
import { CommonBit, CommonBitMgr } from '../../../state/CommonBitMgr';
import { UIAnimation } from '../../../widgets/movements/UIAnimation';
import { C1, C1Ctrl, DefineView, UIKeys } from '../C1';
import { PlaceWall2, RefreshWall2 } from './DrawWall2';

/** A gust carries the player from wherever they are in the bedroom to the balcony, where it throws the bin over. */
export class C1TransitionViewCtrl extends C1Ctrl<C1TransitionViewModel> {
    OnShow() {
        const { Far, Nears } = AppDataMgr.Instance;
        this.OnNode(this.ViewModel.TransitionAnimation.Node, UIAnimation.EventFinished, this.Arrive);
        C1.Raise('TRANSITION_START');
        CommonBitMgr.Instance.Clear(this, CommonBit.ALL);
        if (Far === UIKeys.C1Bedchamber_W2.name && Nears.length === 0) this.Arrive();
        else this.Begin();
    }

    OnHide() {
        CommonBitMgr.Instance.Recover(this);
        C1.Raise('TRANSITION_END');
    }

    /** The room stays as it is, until the balcony has been blown over it. */
    private Begin() {
        const { Wall2, TransitionAnimation } = this.ViewModel;
        this.Context.Res.LoadPrefabAsync(UIKeys.C1Bedchamber_W2.key).On((load) => {
            const likeness = load.GetResult();
            if (!likeness) {
                this.Arrive();
                return;
            }
            Wall2.Add(likeness);
            drawStill(InstanceOf(likeness)?.Fields as unknown as C1Bedchamber_W2Model);
            C1.Sound('WindGusts');
            TransitionAnimation.Play('gust');
        });
    }

    /** The wall is there before its likeness goes. */
    private Arrive() {
        C1.OpenFar('C1Bedchamber_W2', true).On(() => this.Close());
    }
}

/** As the wall looked a moment before: the paper is still in the bin. */
function drawStill(wall: C1Bedchamber_W2Model) {
    PlaceWall2(wall);
    RefreshWall2(wall);
    wall.AshbinPaperBtn.Node.Active = false;
}

export const C1TransitionView = DefineView(UIKeys.C1TransitionView, C1TransitionViewCtrl);
