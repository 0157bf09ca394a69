import type { C2AnRoom_W4StoveModel } from '#models';
import { Targets } from '#names';
import { AppDataMgr } from '../../../state/AppDataMgr';
import { ChapterType } from '../../../state/ChapterType';
import { C4 } from '../../chapter4/C4';
import { C2Ctrl, DefineView, UIKeys } from '../C2';

/** Seconds until he hears it, and for which he waits in the basket before he looks round. */
const HearTime = 1;
const WaitTime = 0.2;

/** How far he comes out of the basket, and in how many seconds. */
const Rise = { way: 100, time: 0.5 };

/** He calls so many times. */
const Calls = 3;

/** The stove from near. In chapter 4 it brings home a lost cat: water, scissors, basket, in this order. */
export class C2AnRoom_W4StoveCtrl extends C2Ctrl<C2AnRoom_W4StoveModel> {
    OnShow() {
        const { CatNode } = this.ViewModel;
        this.OnClick('StoveBtn', this.OnStove);
        this.OnClick('PutBagBtn', this.OnStove);
        this.OnSeen('Cat', () => C4.ShowTarget('FeedCat'));
        this.LookOut(false);
        CatNode.Active = C4.Has('LINGROOM_FIND_CAT');
        CatNode.Y = CatNode.Active ? Rise.way : 0;
        this.Draw(this.Refresh);
        this.GoOn();
    }

    OnHide() {
        this.ViewModel.CatSpine.Stop();
        C4.Hush('HungryCatCalls');
    }

    private Refresh() {
        const { BagNode, WaterBowlNode, ScissorsNode, PutBagBtn, CatNode } = this.ViewModel;
        BagNode.Active = C4.Used('Basket');
        WaterBowlNode.Active = C4.Used('BowlOfWater');
        ScissorsNode.Active = C4.Used('RedThreadScissors');
        PutBagBtn.Node.Active = C4.Used('BowlOfWater', 'RedThreadScissors') && !C4.Used('Basket');
        if (C4.Picked('Cat')) CatNode.Active = false;
    }

    private OnStove() {
        if (C4.IsSelected('EmptyCatBowl')) C4.Tip('BowlNeedsWater');
        else if (C4.UseSelected('BowlOfWater')) C4.Sound('GlassIsTouched');
        else if (C4.Used('Basket')) C4.Tip('StoveFacesWindow');
        else if (C4.Used('BowlOfWater', 'RedThreadScissors')) this.LayBasket();
        else if (C4.Used('BowlOfWater') && C4.UseSelected('RedThreadScissors')) C4.Sound('MetalIsTouched');
        else if (C4.IsSelected('RedThreadScissors') || C4.IsSelected('Basket')) C4.Tip('StoveNeedsOrder');
        else C4.Tip('StoveAwaitsThings');
    }

    private LayBasket() {
        if (C4.UseSelected('Basket')) {
            C4.Sound('WoodIsTouched');
            this.GoOn();
        } else C4.Tip('OnlyBasketIsMissing');
    }

    /** From wherever it was left. */
    private GoOn() {
        if (AppDataMgr.Instance.CurrentChapter !== ChapterType.Chapter4 || !C4.Used('Basket')) return;
        if (C4.Has('LINGROOM_FIND_CAT')) this.Find();
        else if (C4.Told('CallingCatHome')) this.ComeOut();
        else {
            C4.Story('CallingCatHome')
                .OnCompleted(() => this.After(HearTime, this.ComeOut))
                .Show();
        }
    }

    private ComeOut() {
        const { CatNode } = this.ViewModel;
        C4.Sound('HungryCatCalls');
        CatNode.MoveTo(0, 0);
        CatNode.Active = true;
        this.Tween(CatNode)
            .To(Rise.time, { Y: Rise.way }, 'quadOut')
            .Delay(WaitTime)
            .Call(() => this.Call(Calls))
            .Start();
    }

    private Call(times: number) {
        this.LookOut(times > 0);
        if (times > 0) {
            this.ViewModel.CatSpine.SetAnimation('animation', false, () => this.Call(times - 1));
            return;
        }
        C4.Hush('HungryCatCalls');
        C4.Add('LINGROOM_FIND_CAT');
        this.Find();
    }

    private LookOut(isCalling: boolean) {
        const { StaticNode, CatSpine } = this.ViewModel;
        StaticNode.Active = !isCalling;
        CatSpine.Node.Active = isCalling;
    }

    private Find() {
        if (C4.Told('CatComesHome')) {
            this.Take();
            return;
        }
        C4.Target = 'None';
        C4.Story('CatComesHome')
            .OnCompleted(() => this.Take())
            .Show();
    }

    /** Who comes back later is reminded, but never sent back to what is done. */
    private Take() {
        if (!C4.Picked('Cat')) C4.Pick('Cat');
        else if (AppDataMgr.Instance.CurrentTargetId < Targets.FeedCat) C4.ShowTarget('FeedCat');
    }
}

export const C2AnRoom_W4Stove = DefineView(UIKeys.C2AnRoom_W4Stove, C2AnRoom_W4StoveCtrl);
