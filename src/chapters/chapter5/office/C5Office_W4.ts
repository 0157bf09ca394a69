import type { C5Office_W4Model } from '#models';
import { host } from '../../../engine/Engine';
import { C5, C5Ctrl, DefineView, UIKeys } from '../C5';
import { columnOf, rowOf } from './OpenerGrid';

/** Seats in the hall; and how many people have come, at least and at most. */
const Seats = 15000;
const Crowd = [16000, 18000] as const;

/** The office's fourth wall: what glows in the tank, and how hot the building has become. */
export class C5Office_W4Ctrl extends C5Ctrl<C5Office_W4Model> {
    OnShow() {
        this.OnClick('JellyFishBtn', () => C5.OpenNear('C5Office_W4Jellyfish'));
        this.OnClick('BlueBoxBtn', () => C5.OpenNear('C5Office_W4BlueBoxPopup'));
        this.OnClick('CabinetBtn', () => C5.OpenNear('C5Office_W4Cabinet'));
        this.OnClick('HeatMapBtn', () => C5.Tip('BuildingIsCrowded'));
        this.OnClick('ChairBookBtn', () => C5.Pick('LanternBook'));
        this.OnClick('DartsBtn', () => C5.Pick('Darts'));
        this.OnClick('VaseBtn', () => C5.Pick('HalfEmptyBottle'));
        this.Count();
        this.Tween(this)
            .Delay(1)
            .Call(() => this.Count())
            .Repeat()
            .Start();
        this.Draw(this.Refresh);
    }

    private Refresh() {
        const { ChairBookBtn, DartsBtn, VaseSwitch, Coin, Lid, Gear, CabinetOpen } = this.ViewModel;
        const { Opener0, Opener1, Opener2, Opener3, Opener4, Opener5 } = this.ViewModel;
        ChairBookBtn.Node.Active = !C5.Picked('LanternBook');
        DartsBtn.Node.Active = !C5.Picked('Darts');
        VaseSwitch.State = C5.Picked('HalfEmptyBottle');
        Coin.Active = !C5.Picked('YellowButton');
        Lid.Y = C5.Has('HAS_UNLOCK_OFFICE_W4_BLUE_BOX') ? 18 : 0;
        Gear.Active = C5.Used('Gear');
        CabinetOpen.Active = C5.Has('HAS_C5OFFICE_W4CABINET_UNLOCK');
        const openers = [Opener0, Opener1, Opener2, Opener3, Opener4, Opener5];
        for (const [opener, cell] of C5.Progress.CabinetBtnArray.entries()) {
            openers[opener]?.MoveTo(32.4 * columnOf(cell) - 113, 42 * (2 - rowOf(cell)) - 192);
        }
    }

    private Count() {
        const [least, most] = Crowd;
        const people = least + Math.floor(host.clock.Random() * (most - least + 1));
        this.ViewModel.HeatMapNumLabel.Text = `${people}/${Seats}`;
    }
}

export const C5Office_W4 = DefineView(UIKeys.C5Office_W4, C5Office_W4Ctrl);
