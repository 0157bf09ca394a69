import type { C4Studio_W2ScreenModel } from '#models';
import { Nudge } from '../../../engine/Guise';
import { ItemService } from '../../../game/systems/items/ItemService';
import { C4, C4Ctrl, DefineView, UIKeys } from '../C4';
import { C4Studio_W2ScreenStoryCtrl, fillers } from './C4Studio_W2ScreenStory';

/** One of the four fell asleep before it was counted. */
const AnswerLength = 3;
/** Seconds for saying it. */
const CheeseTime = 1;

/** The monitor from near: a gap that wants to be filled with things, and behind it a locked album. */
export class C4Studio_W2ScreenCtrl extends C4Ctrl<C4Studio_W2ScreenModel> {
    private _isSinging = false;

    OnShow() {
        const { AlbumView, ToggleOrderLock } = this.ViewModel;
        this.OnClick('PoseBtn', this.OnPose);
        this.OnClick('Idols', () => C4.Tip('MiddleOneIsMissing'));
        this.OnClick('AlbumBtn', () => this.ShowAlbum(true));
        this.OnClick('BackBtn', () => this.ShowAlbum(false));
        this.OnClick('LockScreenBtn', () => C4.Tip('AlbumLockIsOdd'));
        this.OnClick('BKFTipBtn', () => C4.Tip('LampsHaveNames'));
        this.OnClick('ClockTipBtn', () => C4.Tip('AdvertIsMirrored'));
        this.OnSignal(ToggleOrderLock.OnChanged, this.OnSign);
        this.OnSignal(AlbumView.OnIndexChanged, (page) => {
            C4.Progress.AlbumIndex = page;
        });
        AlbumView.Index = C4.Progress.AlbumIndex;
        if (!C4.Has('STUDIO_W2_SCREEN_UNLOCKED')) this.ShowAlbum(false);
        this.Draw(this.Refresh);
    }

    OnHide() {
        this.Sing(false);
    }

    private Refresh() {
        const { Monitor1Node, Monitor2Node, Monitor3Node, Monitor4Node, MonitorNode } = this.ViewModel;
        const { AlbumNode, AlbumView, ToggleOrderLock, LockNode, UnlockNode } = this.ViewModel;
        Monitor1Node.Active = C4.Used('RoundBalloon');
        Monitor2Node.Active = C4.Used('Veil');
        Monitor3Node.Active = C4.Used('FakeBouquet');
        Monitor4Node.Active = C4.Used('SoftLightUmbrella');
        const isUnlocked = C4.Has('STUDIO_W2_SCREEN_UNLOCKED');
        const isAlbum = C4.Progress.ShowAlbum;
        const isOpen = isUnlocked && !this.IsMoving;
        MonitorNode.Active = !isAlbum;
        AlbumNode.Active = isAlbum && isOpen;
        ToggleOrderLock.Node.Active = isAlbum && !isOpen;
        LockNode.Active = !isUnlocked;
        UnlockNode.Active = isUnlocked;
        this.Count();
        this.Sing(isAlbum && isOpen && AlbumView.IsLast);
    }

    /** The third right sign opens it: nobody need wait, or press the one who sleeps. */
    private OnSign(order: string) {
        this.Count();
        if (C4.Fits('C4_STUDIO_SCREEN_ID', order)) this.Open();
        else if (order.length >= AnswerLength) this.CheckSoon(this.Refuse);
    }

    /** One, two, three, and the picture is taken. */
    private Count() {
        const { Said1, Said2, Said3, Cheese, ToggleOrderLock } = this.ViewModel;
        for (const [place, word] of [Said1, Said2, Said3].entries()) {
            word.Active = place < ToggleOrderLock.Result.length;
        }
        Cheese.Active = C4.Has('STUDIO_W2_SCREEN_UNLOCKED');
    }

    /** Who has turned to the last page finds out who had the camera. */
    private Sing(isSinging: boolean) {
        if (isSinging === this._isSinging) return;
        this._isSinging = isSinging;
        if (!isSinging) {
            C4.Hush('CatSings');
            return;
        }
        C4.Sound('CatSings');
        C4.Tip('IShouldHaveKnown');
    }

    private ShowAlbum(isShown: boolean) {
        C4.Progress.ShowAlbum = isShown;
    }

    private Open() {
        C4.Sound('StudioScreenWakes');
        this.Perform(this.HoldInput(CheeseTime));
        C4.Add('STUDIO_W2_SCREEN_UNLOCKED');
    }

    /** A wrong order is forgotten at once: nobody can see what else the lock still remembers. */
    private Refuse() {
        const { ToggleOrderLock, LockNode } = this.ViewModel;
        C4.Sound('MetalIsTouched');
        Nudge(LockNode, { X: 14 });
        ToggleOrderLock.Reset();
        this.Count();
    }

    private OnPose() {
        const used = fillers.some((thing) => C4.UseSelected(thing));
        if (!used) C4.Tip(ItemService.Instance.CurrentItem === undefined ? 'MiddleOneIsMissing' : 'DoesNotBelongHere');
    }
}

export const C4Studio_W2Screen = DefineView(
    UIKeys.C4Studio_W2Screen,
    C4Studio_W2ScreenCtrl,
    C4Studio_W2ScreenStoryCtrl,
);
