import type { CommonLeftViewModel } from '#models';
import { EventDefine } from '../../../core/events/EventDefine';
import { EventSingle } from '../../../core/events/EventSingle';
import { host, stage } from '../../../engine/Engine';
import type { TouchEvent } from '../../../engine/TouchEvent';
import { ItemDataMgr } from '../../../state/ItemDataMgr';
import { UIBaseCtrl } from '../../../view/UIBaseCtrl';
import { UIScrollView } from '../../../widgets/lists/UIScrollView';
import { UISprite } from '../../../widgets/pictures/UISprite';
import { ItemComponent } from '../../systems/items/ItemComponent';

/** So far to the right of its slot, a finger takes the item along; up and down it moves a bar that has more to show. */
const Way = 70;

/** Who drags an item out of the bar onto a thing means the same as who chooses it and touches the thing. */
export class ItemDragCtrl extends UIBaseCtrl<CommonLeftViewModel> {
    private _slot?: ItemComponent;
    private _isDragging = false;

    OnShow() {
        const { Node: bar } = this.ViewModel.ItemsLs;
        this.OnNode(bar, 'touch-start', this.Reach, true);
        this.OnNode(bar, 'touch-move', this.Follow, true);
        this.OnNode(bar, 'touch-end', this.Drop, true);
        this.OnNode(bar, 'touch-cancel', this.LetGo, true);
    }

    OnHide() {
        this.LetGo();
    }

    /** Where no item lies, the bar is not there: what stands behind it has the touch. */
    private Reach(event: TouchEvent) {
        const slots = this.ViewModel.ItemsLs.Node.GetComponentsInChildren(ItemComponent);
        this._slot = slots.find(({ IsRunning, Node }) => IsRunning && Node.Contains(Node.ToLocal(event.Place)));
        event.PassThrough = !this._slot;
    }

    private Follow(event: TouchEvent) {
        const { X, Y, StartX, StartY, Place: finger } = event;
        event.PassThrough = !this._slot;
        const way = this.CanScroll ? X - StartX : Math.hypot(X - StartX, Y - StartY);
        if (!this._isDragging && this._slot && way > Way) this.TakeAlong(this._slot);
        if (!this._isDragging) return;
        const { Node: icon } = this.ViewModel.FlyingIcon;
        const { x, y } = icon.InParent(finger);
        icon.MoveTo(x, y);
    }

    private get CanScroll() {
        const bar = this.ViewModel.ItemsLs.Node.GetComponent(UIScrollView);
        return bar !== null && bar.Content.Height > bar.View.Height;
    }

    private TakeAlong({ Node: slot }: ItemComponent) {
        const { FlyingIcon } = this.ViewModel;
        FlyingIcon.Frame = slot.Find('Icon')?.GetComponent(UISprite)?.Frame ?? null;
        FlyingIcon.Node.Active = true;
        this._isDragging = true;
    }

    private Drop(event: TouchEvent) {
        const { Id, X, Y } = event;
        event.PassThrough = !this._slot;
        const item = this._isDragging ? this._slot?.ItemId : undefined;
        this.LetGo();
        if (item === undefined) return;
        if (!ItemDataMgr.Instance.IsSelected(item)) EventSingle.Instance.Dispatch(EventDefine.ITEM_SELECTED, item);
        // This touch belongs to the bar to its end; the thing gets one of its own.
        host.clock.After(0, () => {
            stage.Pointer.Down(Id, X, Y);
            stage.Pointer.Up(Id, X, Y);
        });
    }

    private LetGo() {
        if (this._isDragging) this.ViewModel.FlyingIcon.Node.Active = false;
        this._isDragging = false;
        this._slot = undefined;
    }
}
