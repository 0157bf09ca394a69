import type { C3FangRoom_W3PCModel } from '#models';
import { EShakeDirection, ShakeNode, type Shaker } from '../../../core/Shaker';
import type { Tween } from '../../../engine/Tween';
import { GuidanceStart } from '../../../game/systems/guidance/Guidance';
import { GuidanceDefine, GuidanceStepDefine } from '../../../game/systems/guidance/GuidanceDefine';
import { UIMgr } from '../../../view/UIMgr';
import { C3, C3Ctrl, DefineView, UIKeys } from '../C3';
import { C3FangRoom_W3PCChecksCtrl } from './C3FangRoom_W3PCChecks';
import { C3FangRoom_W3PCLoginCtrl } from './C3FangRoom_W3PCLogin';

/** What the player thinks of each post. */
const remarks = [
    'PostLooksErased',
    'PostCountsDays',
    'PostSoundsHarsh',
    'PostExplainsTrousers',
    'PostShowsMusicBox',
    'PostShowsDressSketch',
    'PostShowsTornDress',
    'PostsAreWholeAgain',
] as const;

/** Seconds without a touch, after which whoever has not thought of it is led to the chat with the whole posts. */
const Patience = 45;

/** What can be saved, and where. */
const saves = [
    ['SaveUrlBtn', 'RestoredPosts'],
    ['SaveBtn', 'DressSketch'],
] as const;

/** 方纺's old computer: what she has written, whole, and what she was drawn. */
export class C3FangRoom_W3PCCtrl extends C3Ctrl<C3FangRoom_W3PCModel> {
    private readonly _shakers = new Map<string, Shaker>();
    private _patience?: Tween;

    OnShow() {
        this.OnClick('ComputerBtn', this.OnDarkScreen);
        this.OnClick('PowerBtn', this.OnPower);
        this.OnRow(this.ViewModel.NewsBtnGroup.Group, (post) => C3.Tip(remarks[post] ?? 'PostsAreWholeAgain'));
        for (const [button, item] of saves) {
            this.OnClick(button, () => {
                if (C3.Picked(item)) this.GiveWay(this.ViewModel[button], 'PaperIsTouched');
                else C3.Pick(item);
            });
        }
        this.OnSeen('RestoredPosts', () => C3.Raise('TargetExpand'));
        this.OnNode(UIMgr.Instance.Root, 'touch-start', this.AwaitIdea, true);
        this.Draw(this.Refresh);
        this.AwaitIdea();
    }

    OnHide() {
        for (const shaker of this._shakers.values()) shaker.Stop();
    }

    private Refresh() {
        const { Drops, LoginNode, WebNode } = this.ViewModel;
        Drops.Active = !C3.Has('FANGROOM_WATER_PIPE_HAS_CONNECTED');
        LoginNode.Active = !C3.Has('FANGROOM_W3_PC_HAS_LOGIN');
        WebNode.Active = C3.Has('FANGROOM_W3_PC_HAS_LOGIN');
        for (const [button, item] of saves) {
            const shaker = this.ShakerOf(button);
            if (C3.Picked(item)) shaker.Stop();
            else shaker.Start();
        }
    }

    /** What is worth saving trembles a little. */
    private ShakerOf(button: (typeof saves)[number][0]) {
        const { Left, Top, Right, Bottom } = EShakeDirection;
        const shaker =
            this._shakers.get(button) ??
            ShakeNode(this.ViewModel[button].Node).SetOffset(1).SetLoop(-1).SetShakeDirection(Left, Top, Right, Bottom);
        this._shakers.set(button, shaker);
        return shaker;
    }

    private OnPower() {
        if (this.ViewModel.ComputerSwitch.State) this.GiveWay(this.ViewModel.PowerBtn, 'MetalIsTouched');
        else this.OnDarkScreen();
    }

    private OnDarkScreen() {
        if (!C3.Has('FANGROOM_WATER_PIPE_HAS_CONNECTED')) {
            C3.Tip('LeakThreatensComputer');
        } else if (!C3.Told('CutPosts')) {
            C3.Tip('HackerPostedAgain');
        } else {
            C3.Sound('OldComputerStarts');
            this.ViewModel.ComputerSwitch.State = true;
        }
    }

    private AwaitIdea() {
        this._patience?.Stop();
        this._patience = this.After(Patience, this.LeadToChat);
    }

    /** The whole posts belong where the cut ones were leaked. */
    private LeadToChat() {
        const isPosted = C3.Has('PHONE_SUBMIT_RECORD');
        if (!C3.Picked('RestoredPosts') || isPosted || UIMgr.Instance.IsShown(UIKeys.PhoneMainView)) return;
        GuidanceStart({
            Id: GuidanceDefine.COMMON_SUBMITE_ITEM,
            Step: GuidanceStepDefine.PHONE_ENTRY,
            CloseKeys: [UIKeys.PhoneMainView, UIKeys.MapView],
        });
    }
}

export const C3FangRoom_W3PC = DefineView(
    UIKeys.C3FangRoom_W3PC,
    C3FangRoom_W3PCCtrl,
    C3FangRoom_W3PCLoginCtrl,
    C3FangRoom_W3PCChecksCtrl,
);
