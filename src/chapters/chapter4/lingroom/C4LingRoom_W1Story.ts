import type { C4LingRoom_W1Model } from '#models';
import { Items } from '#names';
import { TransitionFar } from '../../../game/flow/Navigation';
import { ItemService } from '../../../game/systems/items/ItemService';
import { C4, C4Ctrl, UIKeys } from '../C4';

/** What happens at this wall: 绫花 misses her eye drops, gets them back, and the lights go out. */
export class C4LingRoom_W1StoryCtrl extends C4Ctrl<C4LingRoom_W1Model> {
    /** The lamp still flickers. */
    private _isGoingOut = false;

    OnShow() {
        this._isGoingOut = false;
        this.OnSeen('EyeDrops', this.GoOn);
        this.OnEvent('C4_POWER_OFF_ANIM_FINISHED', this.OnDark);
        this.Draw(this.Refresh);
        this.GoOn();
    }

    private Refresh() {
        const isLit = this._isGoingOut || !C4.Has('LINGROOM_POWER_DISCONNECT');
        this.ViewModel.LightNode.Active = isLit;
        this.ViewModel.KiteLight.Active = isLit;
    }

    /** Takes up the evening where it was left. */
    private GoOn() {
        if (!C4.Told('LostEyeDrops')) this.Miss();
        else if (!C4.Picked('EyeDrops')) return;
        else if (!C4.Told('LingFearsDark')) this.GiveDrops();
        else if (!C4.Has('LINGROOM_POWER_DISCONNECT') && !C4.Has('LINGROOM_POWER_CONNECTED')) this.CutPower();
        else if (!C4.Told('LightsGoOut')) this.Knock();
    }

    private Miss() {
        C4.Story('LostEyeDrops')
            .OnCompleted(() => C4.ShowTarget('FindEyeDrops'))
            .Show();
    }

    private GiveDrops() {
        C4.Target = 'None';
        C4.Story('LingFearsDark')
            .SetNotResetBGMOnCompleted(true)
            .OnCompleted(() => this.CutPower())
            .Show();
    }

    /** The room's own rules make it dark, and tell when it is. */
    private CutPower() {
        this._isGoingOut = true;
        ItemService.Instance.UseRangeItem([Items.LaserPointer, Items.EyeDrops]);
        C4.Add('LINGROOM_POWER_DISCONNECT');
    }

    private OnDark() {
        this._isGoingOut = false;
        this.Refresh();
        this.GoOn();
    }

    private Knock() {
        C4.Story('LightsGoOut')
            .SetNotResetBGMOnCompleted(true)
            .OnCompleted(() => TransitionFar(UIKeys.C4LingRoom_W3))
            .Show();
    }
}
