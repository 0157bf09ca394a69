import type { C3FangRoom_W3PCModel } from '#models';
import { Nudge } from '../../../engine/Guise';
import { EKeyboardType } from '../../../widgets/locks/UIKeyboard';
import { C3, C3Ctrl } from '../C3';
import { TapPhoto } from './PhotoOrder';

const LongestName = 8;

/** Before it shows more of her posts, the site wants to know what only she can know: her flowers, and her game. */
export class C3FangRoom_W3PCChecksCtrl extends C3Ctrl<C3FangRoom_W3PCModel> {
    private _name = '';

    OnShow() {
        const { SortValidationGroup, GameValidationKeyboard } = this.ViewModel;
        this.OnClick('Load1Btn', () => this.ShowFlowers(true));
        this.OnClick('CloseSortBtn', () => this.ShowFlowers(false));
        this.OnClick('CloseSortValidationSingleBtn', () => this.ShowFlowers(false));
        this.OnClick('Load2Btn', this.AskForGame);
        this.OnClick('CloseGameValidateBtn', () => this.ShowGame(false));
        this.OnClick('CloseGameValidationSingleBtn', () => this.ShowGame(false));
        this.OnRow(SortValidationGroup.Items, (photo) => {
            C3.Progress.FlowerPwd = TapPhoto(C3.Progress.FlowerPwd, photo);
        });
        this.OnClick('SortValidationBtn', this.OnFlowersSorted);
        this.OnSignal(GameValidationKeyboard.KeyEvent, this.OnKey);
        this.Draw(this.Refresh);
    }

    private Refresh() {
        const { Load1Btn, SecondPhotosNode, Load2Btn, ThirdPhotosNode, SortValidationGroup } = this.ViewModel;
        const { GameValidationContentLabel, GameValidationPlaceholderNode } = this.ViewModel;
        const knowsFlowers = C3.Has('FANGROOM_W3_PC_HAS_VALIDATE_FLOWER');
        const knowsGame = C3.Has('FANGROOM_W3_PC_HAS_VALIDATE_GAME');
        Load1Btn.Node.Active = !knowsFlowers;
        SecondPhotosNode.Active = knowsFlowers;
        Load2Btn.Node.Active = !knowsGame;
        ThirdPhotosNode.Active = knowsGame;
        SortValidationGroup.Show(C3.Progress.FlowerPwd);
        GameValidationContentLabel.Text = this._name;
        GameValidationPlaceholderNode.Active = !this._name;
    }

    private ShowFlowers(isShown: boolean) {
        this.ViewModel.SortValidationPopupNode.Active = isShown;
    }

    private AskForGame() {
        this.ShowGame(true);
        if (!C3.Has('FANGROOM_W3_DRAWER_UNLOCK')) C3.Tip('WhichCartridge');
    }

    private ShowGame(isShown: boolean) {
        this.ViewModel.GameValidationPopupNode.Active = isShown;
    }

    private OnFlowersSorted() {
        const { FlowerPwd } = C3.Progress;
        if (C3.Fits('C3_FANGROOM_W3_PC_FLOWER_ID', FlowerPwd.join(''))) {
            C3.Sound('OldComputerAccepts');
            C3.Add('FANGROOM_W3_PC_HAS_VALIDATE_FLOWER');
            this.ShowFlowers(false);
        } else {
            C3.Sound('OldComputerRefuses');
            C3.Tip('BloomOrderIsWrong');
            C3.Progress.FlowerPwd = FlowerPwd.map(() => 0);
        }
    }

    private OnKey(kind: EKeyboardType, letter = '') {
        if (kind === EKeyboardType.Submit) this.TryName();
        else if (this._name.length < LongestName) this._name += letter;
        this.Refresh();
    }

    /** Its keys cannot delete, but a wrong name is wiped. */
    private TryName() {
        if (C3.Fits('C3_FANGROOM_W3_PC_GAME_ID', this._name)) {
            C3.Sound('OldComputerAccepts');
            C3.Add('FANGROOM_W3_PC_HAS_VALIDATE_GAME');
            this.ShowGame(false);
        } else {
            C3.Sound('OldComputerRefuses');
            C3.Tip('GameIsOnCartridge');
            Nudge(this.ViewModel.GameValidationPlaceholderNode, { X: 14 });
        }
        this._name = '';
    }
}
