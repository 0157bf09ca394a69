import type { C1Bedchamber_W1GiftEquipmentViewModel } from '#models';
import { Items } from '#names';
import { AchievementDefine } from '../../../data/AchievementDefine';
import { Nudge } from '../../../engine/Guise';
import { GiftType } from '../../../state/C1Progress';
import { ItemDataMgr } from '../../../state/ItemDataMgr';
import { UIAnimation } from '../../../widgets/movements/UIAnimation';
import { C1, C1Ctrl, DefineView, UIKeys } from '../C1';
import { gifts, HitGift, IsWhole, ScanGift, type Shoe } from './Gifts';

const shoes: readonly Shoe[] = ['PinkShoe', 'BlueShoe', 'YellowShoe'];
type Tool = Shoe | 'SignalDetector';

/** Seconds until the detector screams, and for how long one looks at what was in the flower. */
const Search = 0.5;
const Look = 2;

/** One gift, and what the player holds: a shoe breaks it, the detector listens to it. */
export class C1Bedchamber_W1GiftEquipmentViewCtrl extends C1Ctrl<C1Bedchamber_W1GiftEquipmentViewModel> {
    /** What is moving towards the gift. */
    private _tool: Tool | null = null;

    OnShow() {
        this.OnClick('GiftBtn', () => {
            this.Try();
            if (!this._tool) this.Touch();
        });
        this.OnClick('CloseBtn', this.Close);
        this.OnNode(this.ViewModel.Ani.Node, UIAnimation.EventFinished, this.OnTried);
        this.OnFlag('GIFT_CHECK_COMPLETED', this.TellOfScream);
        this.OnFlag('GIFT_HIT_FLOWER', this.LeaveSoon);
        this.Draw(this.Refresh);
        // Killed while looking at it.
        if (C1.Progress.CurrentSelectGift === GiftType.FLOWER && !IsWhole(GiftType.FLOWER)) this.LeaveSoon();
        this.TellOfScream();
        this.Try();
    }

    /** What was on its way arrives all the same. */
    OnHide() {
        this.ViewModel.Ani.Stop();
        this.OnTried();
    }

    private Refresh() {
        const { GiftBtn, GiftIcon } = this.ViewModel;
        const gift = C1.Progress.CurrentSelectGift;
        const name = `gift${gift + 1}_${IsWhole(gift) ? 'intact' : 'damaged'}`;
        GiftIcon.SetSprite(
            this.Context.Res,
            `Chapter1/Bedchamer/W1/Images/img_chapter1_room_wall1_door_${name}/spriteFrame`,
        );
        GiftBtn.Interactable = IsWhole(gift);
    }

    private Try() {
        if (this._tool || !IsWhole(C1.Progress.CurrentSelectGift)) return;
        const shoe = shoes.find((item) => C1.IsSelected(item));
        if (shoe) this.Hit(shoe);
        else if (C1.IsSelected('SignalDetector')) this.Search();
    }

    /** Bare hands learn how it feels, and what it would take. */
    private Touch() {
        const gift = C1.Progress.CurrentSelectGift;
        Nudge(this.ViewModel.GiftBtn.Node, { Angle: 3 });
        C1.Sound(gifts[gift].touch);
        const isFlower = gift === GiftType.FLOWER;
        if (C1.Has('GIFT_CHECK_COMPLETED')) C1.Tip(isFlower ? 'GlassNeedsSharpTool' : 'DetectorMeantFlower');
        else C1.Tip(isFlower ? 'FlowerHasBlinkingLight' : 'GiftsNeedDetector');
    }

    private Hit(shoe: Shoe) {
        const item = ItemDataMgr.Instance.GetItemById(Items[shoe]);
        if (item) this.ViewModel.ShoeIcon.SetSprite(this.Context.Res, item.Icon);
        this.Move(shoe, 'ShoesClick');
    }

    /** Something in the flower makes the detector scream. */
    private Search() {
        this.Move('SignalDetector', 'Detector');
        if (C1.Progress.CurrentSelectGift !== GiftType.FLOWER) return;
        this.After(Search, () => {
            C1.Sound('DetectorHowls');
            this.ViewModel.Alarm.Node.Active = true;
        });
    }

    private Move(tool: Tool, clip: 'ShoesClick' | 'Detector') {
        this._tool = tool;
        this.ShowTool();
        this.ViewModel.Ani.Play(clip);
    }

    private ShowTool() {
        const { ShoesCcNode, Hit, EquipmentCcNode, Alarm } = this.ViewModel;
        const isDetector = this._tool === 'SignalDetector';
        ShoesCcNode.Active = this._tool !== null && !isDetector;
        Hit.Active = ShoesCcNode.Active;
        EquipmentCcNode.Active = isDetector;
        Alarm.Node.Active = false;
    }

    private OnTried() {
        const tool = this._tool;
        if (!tool) return;
        this._tool = null;
        this.ShowTool();
        const gift = C1.Progress.CurrentSelectGift;
        if (tool === 'SignalDetector') ScanGift(gift);
        else HitGift(gift, tool);
    }

    private TellOfScream() {
        if (C1.Has('GIFT_CHECK_COMPLETED') && !C1.Told('ListeningFlower')) C1.Story('ListeningFlower').Show();
    }

    private LeaveSoon() {
        C1.Target = 'None';
        C1.Raise('ACHIEVEMENT_ACHIEVED', AchievementDefine.ACHIEVEMENT_3);
        this.After(Look, () => {
            this.Close();
            C1.CloseNear('C1Bedchamber_W1GiftView');
        });
    }
}

export const C1Bedchamber_W1GiftEquipmentView = DefineView(
    UIKeys.C1Bedchamber_W1GiftEquipmentView,
    C1Bedchamber_W1GiftEquipmentViewCtrl,
);
