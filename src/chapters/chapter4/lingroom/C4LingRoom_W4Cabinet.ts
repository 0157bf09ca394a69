import type { C4LingRoom_W4CabinetModel } from '#models';
import type { Tween } from '../../../engine/Tween';
import { LockTime } from '../../ChapterCtrl';
import { C4, C4Ctrl, DefineView, UIKeys } from '../C4';
import { TouchCat } from './TouchCat';

/** The cabinet of cat food from near. Its nose is the button, in two halves. */
export class C4LingRoom_W4CabinetCtrl extends C4Ctrl<C4LingRoom_W4CabinetModel> {
    private _opening?: Tween;

    OnShow() {
        this.OnClick('MaskBtn', this.Close);
        this.OnClick('LockBtn', this.OnNose);
        this.OnClick('OpenBtn', this.Open);
        this.OnClick('CloseBtn', this.Shut);
        this.OnClick('CatBtn', TouchCat);
        this.OnClick('CatFoodBtn', () => C4.Pick('CatFood'));
        this.Draw(this.Refresh);
    }

    private Refresh() {
        const { Closed, Opened, Item98, Item99, LockBtn, OpenBtn, CatFoodBtn, CatBtn } = this.ViewModel;
        Closed.Node.Active = !C4.Progress.CabinetOpened;
        Opened.Active = C4.Progress.CabinetOpened;
        Item98.Active = C4.Used('LeftDiamondHalf');
        Item99.Active = C4.Used('RightDiamondHalf');
        LockBtn.Node.Active = !this.HasNose;
        OpenBtn.Node.Active = this.HasNose;
        CatFoodBtn.Node.Active = !C4.Picked('CatFood');
        // Since he has thrown his frame over, he lies up here until he is fed.
        CatBtn.Node.Active = C4.Has('LINGROOM_CLIMBING_FALLED') && !C4.Used('CatFood');
    }

    private get HasNose() {
        return C4.Used('LeftDiamondHalf', 'RightDiamondHalf');
    }

    private OnNose() {
        if (!C4.UseSelected('LeftDiamondHalf') && !C4.UseSelected('RightDiamondHalf')) {
            C4.Tip(C4.IsSelected('Cat') ? 'NoseStaysOnCat' : 'CatCabinetLacksNose');
            return;
        }
        C4.Sound('WoodPieceFits');
        if (this.HasNose) this._opening = this.After(LockTime, this.Open);
    }

    /** By itself once its nose is whole, unless the player was sooner. */
    private Open() {
        this._opening?.Stop();
        C4.Sound('CatCabinetOpens');
        C4.Progress.CabinetOpened = true;
    }

    private Shut() {
        C4.Sound('CatCabinetCloses');
        C4.Progress.CabinetOpened = false;
    }
}

export const C4LingRoom_W4Cabinet = DefineView(UIKeys.C4LingRoom_W4Cabinet, C4LingRoom_W4CabinetCtrl);
