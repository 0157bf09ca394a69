import type { C2AnRoom_W4WindowModel } from '#models';
import { ItemDefine } from '../../../data/ItemDefine';
import { LockTime } from '../../ChapterCtrl';
import { C2, C2Ctrl, DefineView, UIKeys } from '../C2';

/** Where the freed sash comes to rest, and the seconds until then. */
const Freed = { X: 11.6, Y: 351 };
const RiseTime = 1.584;

/** The kitchen's window from near, stuck on a coin. */
export class C2AnRoom_W4WindowCtrl extends C2Ctrl<C2AnRoom_W4WindowModel> {
    OnShow() {
        this.OnClick('WindowBtn', this.Soap);
        this.OnClick('CoinBtn', this.OnCoin);
        this.OnClick('MaskCloseBtn', this.Close);
        this.OnEvent('ITEM_DETAIL_CLOSE', (item, isPicked) => {
            if (item === ItemDefine.ITEM_28 && isPicked) this.Rise();
        });
        this.ShowFoam(false);
        // Who left while the soap was at work finds the coin loose.
        if (C2.Used('ITEM_55')) C2.Pick('ITEM_28');
        this.Draw(this.Refresh);
    }

    private Refresh() {
        this.ViewModel.CoinSpriteNode.Active = !C2.Picked('ITEM_28');
        this.ViewModel.CoinBtn.Node.Active = !C2.Picked('ITEM_28');
    }

    private ShowFoam(isShown: boolean) {
        this.ViewModel.FoamSpriteNode.Active = isShown;
    }

    private Soap() {
        if (!C2.UseSelected('ITEM_55')) return;
        this.ShowFoam(true);
        this.After(LockTime, () => {
            this.ShowFoam(false);
            C2.Pick('ITEM_28');
        });
    }

    private OnCoin() {
        if (C2.Used('ITEM_55')) return;
        if (C2.IsSelected('ITEM_55')) this.Soap();
        else C2.Tip(C2.IsSelected('ITEM_50') ? 'TIP_2232' : 'TIP_2219');
    }

    private Rise() {
        C2.Sound('AUDIO_205');
        this.Tween(this.ViewModel.DownWindowNode)
            .To(RiseTime, Freed, 'quadInOut')
            .Delay(1)
            .Call(() => this.Close())
            .Start();
    }
}

export const C2AnRoom_W4Window = DefineView(UIKeys.C2AnRoom_W4Window, C2AnRoom_W4WindowCtrl);
