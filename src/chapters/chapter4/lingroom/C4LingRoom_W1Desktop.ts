import type { C4LingRoom_W1DesktopModel } from '#models';
import { Tips } from '#names';
import { UIAnimation } from '../../../widgets/movements/UIAnimation';
import { C4, C4Ctrl, DefineView, UIKeys } from '../C4';
import { IsScriptWaiting, OpenPencilCase, OpenScript } from './DeskThings';
import { EPHLiquidType } from './TestPaper';

/** 绫花's desk from near: test paper for eight liquids, and a drawer with a letter and scissors. */
export class C4LingRoom_W1DesktopCtrl extends C4Ctrl<C4LingRoom_W1DesktopModel> {
    OnShow() {
        const { PHExperiment, PHTornAnimation } = this.ViewModel;
        this.OnClick('DrawerLockBtn', this.OnDrawer);
        this.OnClick('CloseDrawerBtn', () => C4.Forget('LINGROOM_DESKTOP_DRAWER_OPENED'));
        this.OnClick('LetterBtn', this.OnLetter);
        this.OnClick('ScissorsBtn', () => C4.Pick('RedThreadScissors'));
        this.OnClick('QuizBtn', OpenScript);
        this.OnClick('CaseBtn', OpenPencilCase);
        this.OnClick('TubePutBtn', this.OnPlace);
        this.OnClick('ResetPHBtn', this.TearOff);
        this.OnSignal(PHExperiment.OnDrip, this.HoldInput);
        this.OnSignal(PHExperiment.OnChanged, this.OnDrop);
        this.OnNode(PHTornAnimation.Node, UIAnimation.EventFinished, () => this.ShowTorn(false));
        PHExperiment.Setup(C4.Progress.PhCaches);
        this.ShowTorn(false);
        this.Draw(this.Refresh);
    }

    private Refresh() {
        const { ScissorsBtn, DrawerLockLabelGroup, DrawerLockNode, DrawerUnlockNode } = this.ViewModel;
        const { Tuberack, Tubes, TubePutBtn, ResetPHBtn, QuizTurns } = this.ViewModel;
        QuizTurns.Node.Active = IsScriptWaiting();
        ScissorsBtn.Node.Active = !C4.Picked('RedThreadScissors');
        DrawerLockLabelGroup.SetLabels(C4.Progress.DesktopLockPwds);
        DrawerUnlockNode.Active = C4.Has('LINGROOM_DESKTOP_DRAWER_OPENED');
        DrawerLockNode.Active = !DrawerUnlockNode.Active;
        Tuberack.Active = C4.Used('TestTubeRack');
        Tubes.Active = C4.Used('TestTubes');
        TubePutBtn.Interactable = !C4.Used('TestTubes');
        // New strips cost a heart: they are not offered to anybody who has nothing to test.
        ResetPHBtn.Node.Active = C4.Used('TestTubes');
    }

    private OnDrawer() {
        if (C4.Has('LINGROOM_DESKTOP_DRAWER_UNLOCKED')) C4.Add('LINGROOM_DESKTOP_DRAWER_OPENED');
        else C4.OpenNear('C4LingRoom_W1DesktopLock');
    }

    private OnLetter() {
        C4.Sound('LetterUnfolds');
        C4.ShowPicture('C4LingRoomLetter', { tipId: Tips.LetterGivesAddress });
        C4.Add('LINGROOM_HAS_WATCH_LETTER');
    }

    /** First the rack, then what stands in it. */
    private OnPlace() {
        if (C4.UseSelected('TestTubeRack')) C4.Sound('WoodIsTouched');
        else if (C4.Used('TestTubeRack') && C4.UseSelected('TestTubes')) C4.Sound('GlassIsTouched');
        else C4.Tip('DeskAwaitsTubes');
    }

    private Save() {
        C4.Progress.PhCaches = this.ViewModel.PHExperiment.GetFillTypes();
    }

    /** A rainbow looks like an answer. */
    private OnDrop() {
        this.Save();
        if (!C4.Progress.PhCaches.includes(EPHLiquidType.NONE)) C4.Tip('StripsAreFull');
    }

    /** New strips are never free. */
    private TearOff() {
        const { PHColorGroup, PHExperiment, PHTornAnimation } = this.ViewModel;
        PHColorGroup.SetColors(PHExperiment.GetFillColors());
        this.ShowTorn(true);
        PHTornAnimation.Play('torn');
        PHExperiment.Reset();
        this.Save();
        C4.LoseHeart('WrongTestTubes');
    }

    private ShowTorn(isShown: boolean) {
        this.ViewModel.PHTornAnimation.Node.Active = isShown;
        this.ViewModel.ResetPHBtn.Interactable = !isShown;
    }
}

export const C4LingRoom_W1Desktop = DefineView(UIKeys.C4LingRoom_W1Desktop, C4LingRoom_W1DesktopCtrl);
