import type { C5Office_W2WaterDispenserModel } from '#models';
import { C5WaterDispenserBottleState as Place } from '../../../state/C5Progress';
import { C5, C5Ctrl, DefineView, UIKeys } from '../C5';

/** The water dispenser from near. In the heat the black mug has something to say. */
export class C5Office_W2WaterDispenserCtrl extends C5Ctrl<C5Office_W2WaterDispenserModel> {
    private _isLidUp = false;
    private _isPouring = false;
    /** Where water runs into the mug. */
    private _running = Place.None;

    OnShow() {
        this._isLidUp = false;
        this._isPouring = false;
        this._running = Place.None;
        this.OnClick('SpotCoverBtn', this.OnLid);
        this.OnClick('SpotBtn', this.OnTank);
        this.OnClick('HotWaterBtn', () => this.OnTap(Place.Hot));
        this.OnClick('CoolWaterBtn', () => this.OnTap(Place.Cool));
        this.OnClick('HotWaterBottleBtn', () => this.OnPlace(Place.Hot));
        this.OnClick('CoolWaterBottleBtn', () => this.OnPlace(Place.Cool));
        this.OnClick('InfoBtn', () => C5.Tip('MugHasGreeting'));
        this.ViewModel.BottleSpine.SetAnimation('animation', true);
        this.Draw(this.Refresh);
    }

    OnHide() {
        C5.Hush('WaterFillsMug');
        C5.Hush('WaterFillsTank');
    }

    private Refresh() {
        const { BottleNode, HotWaterBottleBtn, CoolWaterBottleBtn, InfoSpriteNode, InfoSpriteOpacity } = this.ViewModel;
        const { WaterSignMultiSprite, SpotSwitch, PourSpine, WaterSpine, VaporSpine } = this.ViewModel;
        const { HotWaterMultiSprite, CoolWaterMultiSprite } = this.ViewModel;
        const { CurrentBottleState: place } = C5.Progress;
        const isHot = C5.Has('HAS_CATCH_OFFICE_DISPENSER_HOT_WATER');
        BottleNode.Active = place !== Place.None;
        BottleNode.X = (place === Place.Cool ? CoolWaterBottleBtn : HotWaterBottleBtn).Node.X;
        HotWaterBottleBtn.Node.Active = !isHot;
        CoolWaterBottleBtn.Node.Active = !isHot;
        InfoSpriteNode.Active = isHot;
        if (!this.IsMoving) InfoSpriteOpacity.Opacity = 255;
        WaterSignMultiSprite.Index = C5.Has('HAS_SPOT_OFFICE_DISPENSER_WATER') && !this._isPouring ? 1 : 0;
        SpotSwitch.State = this._isLidUp;
        PourSpine.Node.Active = this._isPouring;
        WaterSpine.Node.Active = this._running !== Place.None;
        VaporSpine.Node.Active = this._running === Place.Hot;
        HotWaterMultiSprite.Index = this._running === Place.Hot ? 1 : 0;
        CoolWaterMultiSprite.Index = this._running === Place.Cool ? 1 : 0;
    }

    private OnLid() {
        if (C5.Has('HAS_SPOT_OFFICE_DISPENSER_WATER')) {
            C5.Tip('DispenserHasDrunk');
            return;
        }
        C5.Sound('WaterTankOpens');
        this.Lift(true);
    }

    private Lift(isUp: boolean) {
        this._isLidUp = isUp;
        this.Refresh();
    }

    private OnTank() {
        if (this._isPouring) return;
        if (!C5.UseSelected('HalfEmptyBottle')) {
            this.Lift(false);
            return;
        }
        C5.Add('HAS_SPOT_OFFICE_DISPENSER_WATER');
        C5.Sound('WaterFillsTank');
        this._isPouring = true;
        this.Refresh();
        this.ViewModel.PourSpine.SetAnimation('trigger', false, () => {
            C5.Hush('WaterFillsTank');
            this._isPouring = false;
            this.Lift(false);
        });
    }

    /** A mug can be set under either tap, and taken away again as long as it is cold. */
    private OnPlace(place: Place) {
        const { BottleSpine } = this.ViewModel;
        if (C5.UseSelected('BlackMug')) {
            C5.Progress.CurrentBottleState = place;
            BottleSpine.SetAnimation('trigger', false, () => BottleSpine.SetAnimation('animation', true));
        } else if (C5.IsSelected('HalfEmptyBottle')) {
            C5.Tip('WaterGoesOnTop');
        } else if (C5.Progress.CurrentBottleState !== Place.None) {
            this.Run(Place.None);
            C5.Progress.CurrentBottleState = Place.None;
            C5.TakeBack('BlackMug');
        } else {
            C5.Tip('MugGoesHere');
        }
    }

    private OnTap(place: Place) {
        if (C5.Has('HAS_CATCH_OFFICE_DISPENSER_HOT_WATER')) C5.Tip('MugIsFull');
        else if (!C5.Has('HAS_SPOT_OFFICE_DISPENSER_WATER')) C5.Tip('DispenserIsEmpty');
        else if (C5.Progress.CurrentBottleState !== place) C5.Tip('TapNeedsMug');
        else this.Fill(place);
    }

    private Fill(place: Place) {
        const { WaterSpine, VaporSpine, InfoSpriteOpacity } = this.ViewModel;
        this.Run(place);
        WaterSpine.SetAnimation('trigger', false, () => this.Run(Place.None));
        if (place !== Place.Hot) return;
        VaporSpine.SetAnimation('trigger');
        C5.Add('HAS_CATCH_OFFICE_DISPENSER_HOT_WATER');
        InfoSpriteOpacity.Opacity = 0;
        this.Perform(this.Tween(InfoSpriteOpacity).Delay(1).To(2, { Opacity: 255 }));
    }

    private Run(place: Place) {
        this._running = place;
        if (place === Place.None) C5.Hush('WaterFillsMug');
        else C5.Sound('WaterFillsMug');
        this.Refresh();
    }
}

export const C5Office_W2WaterDispenser = DefineView(UIKeys.C5Office_W2WaterDispenser, C5Office_W2WaterDispenserCtrl);
