import type { C2AnRoom_W2ConnectLineModel } from '#models';
import { StringDefine } from '../../../data/StringDefine';
import { Toast } from '../../../view/Toast';
import { SkipForAd } from '../../SkipForAd';
import { C2, C2Ctrl, DefineView, UIKeys } from '../C2';

/** Behind the television: five cables to be joined, and none may cross. */
export class C2AnRoom_W2ConnectLineCtrl extends C2Ctrl<C2AnRoom_W2ConnectLineModel> {
    OnShow() {
        const { TipsSpriteNode, ConnectLineGame } = this.ViewModel;
        this.OnClick('TipsBtn', () => this.ShowRule(true));
        this.OnClick('ConfirmTipBtn', () => {
            this.ShowRule(false);
            C2.Add('HAS_READ_CONNECT_LINE_RULE');
        });
        this.OnClick('CloseMiniGameBtn', this.Close);
        this.OnClick('ResetBtn', () => ConnectLineGame.Reset());
        const skip = () => C2.Add('HAS_LINK_DANCE_RUG');
        this.OnClick('SkipBtn', () => SkipForAd(this.Context.UI, skip, () => this.Complete()));
        ConnectLineGame.SetGameEndHandler((isSolved) => this.OnEnd(isSolved));
        ConnectLineGame.Show();
        TipsSpriteNode.Active = !C2.Has('HAS_READ_CONNECT_LINE_RULE');
        this.Draw(this.Refresh);
        if (C2.Has('HAS_LINK_DANCE_RUG')) this.Complete();
    }

    OnHide() {
        this.ViewModel.ConnectLineGame.SetGameEndHandler(null);
        this.ViewModel.ConnectLineGame.Hide();
    }

    private Refresh() {
        this.ViewModel.SkipBtn.Node.Active = !C2.Has('HAS_LINK_DANCE_RUG');
    }

    private ShowRule(isShown: boolean) {
        this.ViewModel.TipsSpriteNode.Active = isShown;
    }

    private OnEnd(isSolved: boolean) {
        if (isSolved) {
            this.Complete();
            return;
        }
        Toast(StringDefine.CONNECT_LINE_GAME_FAILED.ToLocalString());
        this.ViewModel.ConnectLineGame.Reset();
    }

    /** Also for whoever was killed before the board had closed. */
    private Complete() {
        this.CheckSoon(this.Close);
        if (C2.Used('DanceMat')) return;
        C2.Sound('DanceMatGetsPower');
        C2.Use('DanceMat');
        C2.Add('HAS_LINK_DANCE_RUG');
    }
}

export const C2AnRoom_W2ConnectLine = DefineView(UIKeys.C2AnRoom_W2ConnectLine, C2AnRoom_W2ConnectLineCtrl);
