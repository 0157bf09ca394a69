import type { C1Bedchamber_W2Model } from '#models';
import { AudioDefine } from '../../../audio/AudioDefine';
import { GameAudioMgr } from '../../../audio/GameAudioMgr';
import { EventDefine } from '../../../core/EventDefine';
import { EventSingle } from '../../../core/EventSingle';
import { ItemDefine } from '../../../data/ItemDefine';
import { TargetDefine } from '../../../data/TargetDefine';
import { TipDefine } from '../../../data/TipDefine';
import { OpenNear } from '../../../game/flow/Navigation';
import { ItemService } from '../../../game/systems/ItemService';
import { AppDataMgr } from '../../../state/AppDataMgr';
import { C1DataMgr } from '../../../state/C1DataMgr';
import { EC1ProgressDefine } from '../../../state/C1Progress';
import { DefineView } from '../../../view/DefineView';
import { TIP } from '../../../view/Tip';
import { UIBaseCtrl } from '../../../view/UIBaseCtrl';
import { UIKeys } from '../../../view/UIKeys';
import { SetItemButtonTransition } from '../../../widgets/UIButton';
import { C1Bedchamber_W2StoryCtrl } from './C1Bedchamber_W2Story';

/** Where the balcony's leaf and the clothes rail stand. */
const LeafX = { open: -140, closed: 137 };
const RailY = { down: 80, up: 180 };

/** The bedroom's second wall: a balcony, a clothes rail out of reach, and everything to wash and iron. */
export class C1Bedchamber_W2Ctrl extends UIBaseCtrl<C1Bedchamber_W2Model> {
    /** `isBinFalling`: the player is brought here to see it. */
    OnShow(isBinFalling = false) {
        this.OnClick('WashingMachineBtn', () => OpenNear(UIKeys.C1Bedchamber_W2WashingMachine));
        this.OnClick('IronBoardSwitchOn', () => OpenNear(UIKeys.C1Bedchamber_W2IronBoard));
        this.OnClick('IronBoardSwitchOff', () => EventSingle.Instance.Dispatch(EventDefine.C1_W2_PUT_IRONBOARD));
        this.OnClick('DoorRightBtn', this.OnBalcony);
        this.OnClick('JoystickSwitchOff', this.OnSocket);
        this.OnClick('ClothesHangerBtn', this.OnHanger);
        this.OnClick('ClothesBtn', () => ItemService.Instance.PickItem(ItemDefine.ITEM_5));
        this.OnClick('IronBtn', () => ItemService.Instance.PickItem(ItemDefine.ITEM_4));
        this.OnClick('LaundryBtn', () => ItemService.Instance.PickItem(ItemDefine.ITEM_3));
        this.OnClick('AshbinPaperBtn', this.OnPaper);
        this.OnClick('ClothingBtn', () => TIP(TipDefine.TIP_2224));
        this.OnClick('DesktopBtn', () => TIP(TipDefine.TIP_2226));
        this.Listen(EventDefine.C1_PROGRESS_CHANGED, this.OnProgress);
        this.Listen(EventDefine.ITEMS_CHANGED, this.Refresh);
        this.Listen(EventDefine.C1_W2_ASHBIN_DOWN, this.ToppleBin);
        this.Place();
        this.Refresh();
        if (isBinFalling) this.ToppleBin();
        else this.ShowBin();
    }

    private Has(flag: EC1ProgressDefine) {
        return C1DataMgr.Instance.Progress.Has(flag);
    }

    /** What moves when it changes stands in its place when the player comes. */
    private Place() {
        const { DoorRightBtn, ClothesRail, JoystickNode } = this.ViewModel;
        DoorRightBtn.Node.X = this.Has(EC1ProgressDefine.BALCONY_DOOR_OPEN) ? LeafX.open : LeafX.closed;
        ClothesRail.Y = this.Has(EC1ProgressDefine.CLOTHES_RAIL_DOWN) ? RailY.down : RailY.up;
        JoystickNode.Angle = 0;
    }

    private Refresh() {
        const { ClothesBtn, IronBtn, LaundryBtn, ClothesHangerBtn, AshbinPaperBtn } = this.ViewModel;
        const { JoystickSwitch, IronBoardSwitch, PaperNode, IronNode } = this.ViewModel;
        const items = ItemService.Instance;
        ClothesBtn.Node.Active = !items.HasPick(ItemDefine.ITEM_5);
        IronBtn.Node.Active = !items.HasPick(ItemDefine.ITEM_4);
        LaundryBtn.Node.Active = !items.HasPick(ItemDefine.ITEM_3);
        ClothesHangerBtn.Node.Active = !items.HasPick(ItemDefine.ITEM_7);
        SetItemButtonTransition(ClothesHangerBtn, items.HasUse(ItemDefine.ITEM_2));
        JoystickSwitch.State = items.HasUse(ItemDefine.ITEM_2);
        IronBoardSwitch.State = this.Has(EC1ProgressDefine.IRON_BOARD_OPEN);
        PaperNode.Active = items.HasUse(ItemDefine.ITEM_8);
        IronNode.Active = items.HasUse(ItemDefine.ITEM_4);
        AshbinPaperBtn.Node.Active =
            this.Has(EC1ProgressDefine.PHONE_SUBMIT_PHOTOS) && !items.HasPick(ItemDefine.ITEM_8);
    }

    private OnProgress(flag: string) {
        this.Refresh();
        if (flag === EC1ProgressDefine.BALCONY_DOOR_OPEN) this.SlideLeaf();
        else if (flag === EC1ProgressDefine.CLOTHES_RAIL_DOWN) this.LowerRail();
        else if (flag === EC1ProgressDefine.PHONE_SUBMIT_PHOTOS) this.ShowBin();
    }

    private OnBalcony() {
        if (this.Has(EC1ProgressDefine.BALCONY_DOOR_OPEN)) return;
        EventSingle.Instance.Dispatch(EventDefine.C1_W2_OPEN_DOOR);
    }

    private SlideLeaf() {
        GameAudioMgr.Instance.PlaySound(AudioDefine.AUDIO_105);
        this.Tween(this.ViewModel.DoorRightBtn.Node).To(0.6, { X: LeafX.open }).Start();
    }

    private OnSocket() {
        if (ItemService.Instance.UseSelected(ItemDefine.ITEM_2)) {
            C1DataMgr.Instance.Progress.Add(EC1ProgressDefine.CLOTHES_RAIL_DOWN);
        } else {
            TIP(TipDefine.TIP_1010);
        }
    }

    /** Two turns of the crank. */
    private LowerRail() {
        GameAudioMgr.Instance.PlaySound(AudioDefine.AUDIO_106);
        this.Tween(this.ViewModel.JoystickNode).To(2, { Angle: 720 }).Start();
        this.Tween(this.ViewModel.ClothesRail).To(2, { Y: RailY.down }).Start();
    }

    private OnHanger() {
        if (this.Has(EC1ProgressDefine.CLOTHES_RAIL_DOWN)) ItemService.Instance.PickItem(ItemDefine.ITEM_7);
        else TIP(TipDefine.TIP_1009);
    }

    private OnPaper() {
        ItemService.Instance.PickItem(ItemDefine.ITEM_8);
        AppDataMgr.Instance.CurrentTargetId = TargetDefine.Target_5;
        this.ShowBin();
    }

    private ShowBin() {
        let pose = 'animation_daiji';
        if (ItemService.Instance.HasPick(ItemDefine.ITEM_8)) pose = 'animation_daoxiadaiji_wuzhituan';
        else if (this.Has(EC1ProgressDefine.PHONE_SUBMIT_PHOTOS)) pose = 'animation_daoxiadaiji';
        this.ViewModel.AshbinSpine.SetAnimation(pose, true);
    }

    /** The wind throws the ash bin over, and the paper out of it. */
    private ToppleBin() {
        GameAudioMgr.Instance.PlaySound(AudioDefine.AUDIO_129);
        this.ViewModel.AshbinSpine.SetAnimation('animation_daoxia', false, () => this.ShowBin());
        AppDataMgr.Instance.NeedFreezeMap = false;
    }
}

export const C1Bedchamber_W2 = DefineView(UIKeys.C1Bedchamber_W2, C1Bedchamber_W2Ctrl, C1Bedchamber_W2StoryCtrl);
