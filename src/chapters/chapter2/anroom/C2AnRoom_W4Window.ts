import type { C2AnRoom_W4WindowModel } from '#models';
import { LockTime } from '../../ChapterCtrl';
import { C2, C2Ctrl, DefineView, UIKeys } from '../C2';

/** Where the freed sash comes to rest, and the seconds until then. */
const Freed = { X: 11.6, Y: 351 };
const RiseTime = 1.584;

/** The kitchen's window from near, stuck on a coin. */
export class C2AnRoom_W4WindowCtrl extends C2Ctrl<C2AnRoom_W4WindowModel> {
    OnShow() {
        for (const part of ['WindowBtn', 'CoinBtn'] as const) this.OnClick(part, this.OnWindow);
        this.OnClick('MaskCloseBtn', this.Close);
        this.OnSeen('WindowCoin', this.Rise);
        this.ShowFoam(false);
        // Who left while the soap was at work finds the coin loose.
        if (C2.Used('WetSoap')) C2.Pick('WindowCoin');
        this.Draw(this.Refresh);
    }

    private Refresh() {
        this.ViewModel.CoinSpriteNode.Active = !C2.Picked('WindowCoin');
        this.ViewModel.CoinBtn.Node.Active = !C2.Picked('WindowCoin');
    }

    private ShowFoam(isShown: boolean) {
        this.ViewModel.FoamSpriteNode.Active = isShown;
    }

    private OnWindow() {
        if (C2.Used('WetSoap')) return;
        if (C2.IsSelected('WetSoap')) this.Soap();
        else C2.Tip(C2.IsSelected('DrySoap') ? 'SoapIsDry' : 'CoinIsStuck');
    }

    private Soap() {
        C2.Use('WetSoap');
        this.ShowFoam(true);
        this.After(LockTime, () => {
            this.ShowFoam(false);
            C2.Pick('WindowCoin');
        });
    }

    private Rise() {
        C2.Sound('WindowSlidesUp');
        this.Tween(this.ViewModel.DownWindowNode)
            .To(RiseTime, Freed, 'quadInOut')
            .Delay(1)
            .Call(() => this.Close())
            .Start();
    }
}

export const C2AnRoom_W4Window = DefineView(UIKeys.C2AnRoom_W4Window, C2AnRoom_W4WindowCtrl);
