import type { C4LingRoom_W3DoorModel } from '#models';
import { SetItemButtonTransition } from '../../../widgets/buttons/UIButton';
import { C4, C4Ctrl, DefineView, UIKeys } from '../C4';

/** The basket on 绫花's door, from near. */
export class C4LingRoom_W3DoorCtrl extends C4Ctrl<C4LingRoom_W3DoorModel> {
    OnShow() {
        this.OnClick('BagBtn', this.OnBasket);
        this.OnClick('GazeBtn', () => C4.Tip('LeavesHaveEyes'));
        this.OnClick('HookBtn', () => C4.OpenNear('C4LingRoom_W3DoorLock'));
        this.Draw(this.Refresh);
    }

    private Refresh() {
        const { BagBtn, GazeBtn, HookBtn, HookUnlocked, Towel } = this.ViewModel;
        Towel.Active = !C4.Told('SplicedRecording');
        HookUnlocked.Active = C4.Has('LINGROOM_DOOR_UNLOCKED');
        HookBtn.Node.Active = !HookUnlocked.Active;
        // Then the whole basket is there to be taken.
        GazeBtn.Node.Active = !HookUnlocked.Active;
        BagBtn.Node.Active = !C4.Picked('Basket');
        SetItemButtonTransition(BagBtn, HookUnlocked.Active);
    }

    private OnBasket() {
        if (!C4.Told('SplicedRecording')) C4.Tip('BasketHangsOnDoor');
        else if (!C4.Has('LINGROOM_DOOR_UNLOCKED')) C4.Tip('BasketIsLocked');
        else C4.Pick('Basket');
    }
}

export const C4LingRoom_W3Door = DefineView(UIKeys.C4LingRoom_W3Door, C4LingRoom_W3DoorCtrl);
