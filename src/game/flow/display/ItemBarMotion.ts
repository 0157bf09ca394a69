import type { CommonLeftViewModel } from '#models';
import { AudioDefine, type ItemDefine } from '#numbers';
import { GameAudioMgr } from '../../../audio/GameAudioMgr';
import { EventDefine } from '../../../core/events/EventDefine';
import { stage } from '../../../engine/Engine';
import { ComeFrom, Nudge, PassTo } from '../../../engine/Guise';
import { AppDataMgr } from '../../../state/AppDataMgr';
import { ItemDataMgr } from '../../../state/ItemDataMgr';
import { UIBaseCtrl } from '../../../view/UIBaseCtrl';
import { UISprite } from '../../../widgets/pictures/UISprite';
import { ItemComponent } from '../../systems/items/ItemComponent';

/** Seconds from the card to the bar. */
const FlyTime = 0.3;
/** Where the picture stands on the card, and how large it is there beside the one in the bar. */
const Card = { x: -208, y: 0 };
const CardScale = 2.8;

/** Each of these says that a touch did something. */
const answers = [
    EventDefine.ITEMS_CHANGED,
    EventDefine.PLAY_DIALOGUE_STORY,
    EventDefine.ReduceHeart,
    EventDefine.TIP,
    EventDefine.C1_PROGRESS_CHANGED,
    EventDefine.C2_PROGRESS_CHANGED,
    EventDefine.C3_PROGRESS_CHANGED,
    EventDefine.C4_PROGRESS_CHANGED,
    EventDefine.C5_PROGRESS_CHANGED,
] as const;

/** For the eye alone: a found thing flies to its place in the bar; one that was tried in vain shakes its head there. */
export class ItemBarMotionCtrl extends UIBaseCtrl<CommonLeftViewModel> {
    private _isAnswered = false;

    OnShow() {
        this.Listen(EventDefine.ITEM_DETAIL_CLOSE, (item, isPicked) => {
            if (isPicked) this.Fly(item);
        });
        const answered = () => {
            this._isAnswered = true;
        };
        for (const answer of answers) this.Listen(answer, answered);
        const walls = this.Context.UI.GetLayerNode('Far');
        if (walls) this.OnNode(walls, 'touch-end', ({ X, Y }) => this.OnTouched(X, Y), true);
    }

    private Fly(item: ItemDefine) {
        const icon = this.SlotOf(item)?.Node.Find('Icon');
        const { FlyingIcon } = this.ViewModel;
        const around = FlyingIcon.Node.Parent;
        const frame = icon?.GetComponent(UISprite)?.Frame;
        if (!icon || !frame || !around) return;
        const [from, to] = [around.ToLocal(Card), around.ToLocal(icon.ToWorld({ x: 0, y: 0 }))];
        FlyingIcon.Frame = frame;
        FlyingIcon.Node.MoveTo(to.x, to.y);
        PassTo(FlyingIcon.Node, FlyTime, { X: from.x - to.x, Y: from.y - to.y, Scale: CardScale });
        ComeFrom(icon, FlyTime, { Opacity: 0 }, 'cubicIn');
    }

    /** Heard before the thing itself hears of the touch; a frame later all is said. */
    private OnTouched(x: number, y: number) {
        const item = ItemDataMgr.Instance.SelectedId;
        if (item === undefined || !stage.Pointer.At(x, y)?.listener.Invites) return;
        this._isAnswered = false;
        const { Far, Nears } = AppDataMgr.Instance;
        this.Timer.AddDelayTimer(1, () => {
            const place = AppDataMgr.Instance;
            if (!this._isAnswered && place.Far === Far && place.Nears === Nears) this.Refuse(item);
        });
    }

    private Refuse(item: ItemDefine) {
        const slot = this.SlotOf(item);
        if (!slot) return;
        Nudge(slot.Node, { X: 12 });
        GameAudioMgr.Instance.PlaySound(AudioDefine.AUDIO_901);
    }

    /** None while it is scrolled out of sight. */
    private SlotOf(item: ItemDefine) {
        const slots = this.ViewModel.ItemsLs.Node.GetComponentsInChildren(ItemComponent);
        return slots.find(({ ItemId, IsRunning }) => IsRunning && ItemId === item);
    }
}
