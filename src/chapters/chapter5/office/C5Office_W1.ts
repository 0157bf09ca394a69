import type { C5Office_W1Model } from '#models';
import { Targets } from '#names';
import { GetChannelEggIndex, NeedChannelEgg } from '../../../services/ChannelEggUtil';
import { AppDataMgr } from '../../../state/AppDataMgr';
import { PageKeys } from '../../../view/PageKeys';
import { LockTime } from '../../ChapterCtrl';
import { C5, C5Ctrl, DefineView, UIKeys } from '../C5';
import { ShowCabinetButtons } from './CabinetButtons';

/** Where the models stand on their shelf. */
const shelf = [-124, -70, -14, 54, 122];

/** Seconds until the shutter before the safe has turned away. */
const ShutterTime = 0.8;

/** The director's desk. He himself is only ever heard; his computer does not let anybody pass who sees it first. */
export class C5Office_W1Ctrl extends C5Ctrl<C5Office_W1Model> {
    private _isCovered = false;

    OnShow() {
        this.OnClick('BottleBtn', () => C5.Pick('BlackMug'));
        this.OnClick('TelescopeBtn', () => C5.Pick('Telescope'));
        this.OnClick('BusinessCardBtn', () => C5.Tip('CardNamesTheBoss'));
        this.OnClick('TrophyBtn', () => C5.Tip('TrophyPraisesSafety'));
        this.OnClick('Chair', this.OnChair);
        this.OnClick('SwingBallBtn', () => {
            C5.Sound('MetalIsTouched');
            this.ViewModel.SwingBallSpine.SetAnimation('animation');
        });
        this.OnClick('ComputerBtn', () => C5.OpenNear('C5Office_W1Computer'));
        this.OnClick('BookShelfBtn', () => C5.OpenNear('C5Office_W1BookShelf'));
        this.OnClick('BuildingBtn', () => C5.OpenNear('C5Office_W1Building'));
        this.OnClick('CabinetBtn', () => C5.OpenNear('C5Office_W1CabinetPopup'));
        this.OnClick('DrawerBtn', () => C5.OpenNear('C5Office_W1DrawerPopup'));
        this.OnClick('SafeBoxBtn', () => C5.OpenNear('C5Office_W1SafeBoxPopup'));
        this.OnFlag('HAS_ADJUST_OFFICE_W1_CABINET_DIRECTION', () =>
            this.Perform(this.After(LockTime, this.OpenShutter).Delay(ShutterTime)),
        );
        this.OnEvent('MASK_CLICK', this.OnFirstTouch);
        this.Draw(this.Refresh);
        if (C5.Has('HAS_INTO_COMPUTER_VIEW')) return;
        if (AppDataMgr.Instance.CurrentTargetId < Targets.InsertChip) C5.ShowTarget('InsertChip');
        this.Cover(true);
    }

    OnHide() {
        this.Cover(false);
    }

    /** The director has sent his guards up while the player spoke with the chip. */
    private get HasGuardPassed() {
        return AppDataMgr.Instance.UnLockPage.includes(PageKeys.C5Corridor);
    }

    private Refresh() {
        const { BottleBtn, TelescopeBtn, SafeBoxBtn, CabinetBtn, CabinetBtnNode } = this.ViewModel;
        const { MechanismAnimation, PendantMultiSprite, LanternBook, CatBook, GuardCap } = this.ViewModel;
        const { Model0, Model1, Model2, Model3, Model4 } = this.ViewModel;
        const isOpen = C5.Has('HAS_ADJUST_OFFICE_W1_CABINET_DIRECTION');
        BottleBtn.Node.Active = !C5.Picked('BlackMug');
        TelescopeBtn.Node.Active = !C5.Picked('Telescope');
        CabinetBtn.Node.Active = !isOpen;
        SafeBoxBtn.Node.Active = isOpen && !this.IsMoving;
        if (isOpen && !this.IsMoving) MechanismAnimation.Pose('open', ShutterTime);
        GuardCap.Active = this.HasGuardPassed;
        LanternBook.Active = C5.Used('LanternBook');
        CatBook.Active = C5.Used('CatBook');
        const models = [Model0, Model1, Model2, Model3, Model4];
        for (const [place, model] of C5.Progress.W1BuildingOrder.entries()) {
            const node = models[model];
            if (node) node.X = shelf[place] ?? node.X;
        }
        ShowCabinetButtons(CabinetBtnNode.Group, this.Context.Res);
        PendantMultiSprite.Node.Active = NeedChannelEgg();
        PendantMultiSprite.Index = GetChannelEggIndex();
    }

    private OnChair() {
        const remark = this.HasGuardPassed ? 'ChairWearsCap' : 'ChairWearsSuit';
        this.GiveWay(this.ViewModel.Chair, 'ClothIsTouched', remark);
    }

    private OpenShutter() {
        C5.CloseNear('C5Office_W1CabinetPopup');
        C5.Sound('WallIrisOpens');
        this.ViewModel.MechanismAnimation.Play('open');
    }

    /** Whatever is touched first, the computer calls. */
    private OnFirstTouch() {
        if (!this._isCovered) return;
        C5.Add('HAS_INTO_COMPUTER_VIEW');
        this.Cover(false);
        C5.Sound('MessageArrives');
        C5.Tip('ComputerCalls');
        C5.OpenNear('C5Office_W1Computer');
    }

    private Cover(isCovered: boolean) {
        if (isCovered === this._isCovered) return;
        this._isCovered = isCovered;
        if (isCovered) C5.Raise('MASK_SHOW', true);
        else C5.Raise('MASK_HIDE');
    }
}

export const C5Office_W1 = DefineView(UIKeys.C5Office_W1, C5Office_W1Ctrl);
