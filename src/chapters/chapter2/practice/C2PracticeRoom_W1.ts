import type { C2PracticeRoom_W1Model } from '#models';
import { Items } from '#names';
import { host } from '../../../engine/Engine';
import type { TouchEvent } from '../../../engine/TouchEvent';
import { ItemDataMgr } from '../../../state/ItemDataMgr';
import { CommonPopupSpritePath } from '../../Pictures';
import { C2, C2Ctrl, DefineView, UIKeys } from '../C2';
import { C2PracticeRoom_W1StoryCtrl } from './C2PracticeRoom_W1Story';
import { RightMedicine } from './Medicines';

/** The practice room's first wall: 安婕 hangs in a strap, and all that might help her lies around. */
export class C2PracticeRoom_W1Ctrl extends C2Ctrl<C2PracticeRoom_W1Model> {
    OnShow() {
        this.OnClick('IDCardBtn', () => C2.Pick('StaffCard'));
        this.OnClick('MatBtn', () => C2.Pick('SoftMat'));
        this.LetMatBePulled();
        this.OnClick('GroundBtn', this.OnGround);
        this.OnClick('YogaBtn', this.OnYoga);
        this.OnClick('BoxBtn', () => this.InLight(() => C2.OpenNear('C2PracticeRoom_W1Box')));
        this.OnClick('MachineBtn', () => this.InLight(() => C2.OpenNear('C2PracticeRoom_W1Machine')));
        this.OnClick('LogoBtn', this.OnLogo);
        this.OnClick('PaperBtn', this.OnPaper);
        this.OnEvent('ON_COMMON_POPUP_CLOSED', ({ path }) => {
            if (path === CommonPopupSpritePath.PracticeRoomW1Paper) C2.Pick('DailySchedule');
        });
        this.Draw(this.Refresh);
        this.FlickerSoon();
    }

    private Refresh() {
        const { BoxOpenNode, DarkSwitch, DarkShadowNode, IDCardBtn, MatBtn, MatSpriteNode } = this.ViewModel;
        const { PutMatSpriteNode, PaperBtn, YogaSwitch, KneelingNode, Mood, Yogurt, Lemon, Milk } = this.ViewModel;
        const isMatThere = !C2.Picked('SoftMat');
        BoxOpenNode.Active = C2.Has('W1_BOX_OPEN');
        DarkSwitch.State = C2.Has('IS_DRAK');
        DarkShadowNode.Active = C2.Has('IS_DRAK');
        IDCardBtn.Node.Active = !C2.Picked('StaffCard');
        MatBtn.Node.Active = isMatThere;
        MatSpriteNode.Active = isMatThere;
        PutMatSpriteNode.Active = C2.Used('SoftMat');
        PaperBtn.Node.Active = !C2.Picked('DailySchedule');
        YogaSwitch.State = !C2.Used('FirstAidScissors');
        KneelingNode.Active = !C2.Told('AnFeelsBetter');
        Mood.State = C2.Used(RightMedicine);
        Yogurt.Active = !C2.Picked('Yoghurt');
        Lemon.Active = !C2.Picked('LemonJuice');
        Milk.Active = !C2.Picked('Milk');
    }

    private OnGround() {
        if (!C2.Used('SoftMat')) this.LayMat();
        else if (C2.Has('IS_DRAK')) C2.Tip('FifthPlaceGlows');
        else {
            C2.Sound('ClothIsTouched');
            C2.Tip(C2.Used('FirstAidScissors') ? 'MatHasServed' : 'ShadowHasPartner');
        }
    }

    private LayMat() {
        if (!C2.UseSelected('SoftMat')) C2.Tip('AnNeedsSoftLanding');
    }

    /** Who pulls it from the bench to her need not carry it first. */
    private LetMatBePulled() {
        const { MatBtn, MatSpriteNode: mat } = this.ViewModel;
        const { X, Y } = mat;
        this.OnNode(MatBtn.Node, 'touch-move', (finger) =>
            mat.MoveTo(X + finger.X - finger.StartX, Y + finger.Y - finger.StartY),
        );
        for (const end of ['touch-end', 'touch-cancel'] as const) this.OnNode(MatBtn.Node, end, () => mat.MoveTo(X, Y));
        this.OnNode(MatBtn.Node, 'touch-end', this.OnMatDropped);
    }

    private OnMatDropped({ Place: finger }: TouchEvent) {
        const { GroundBtn, YogaBtn } = this.ViewModel;
        const isBelowHer = [GroundBtn, YogaBtn].some(({ Node }) => Node.Contains(Node.ToLocal(finger)));
        if (!isBelowHer || C2.Picked('SoftMat')) return;
        // It lies there before anybody could read its card.
        ItemDataMgr.Instance.Add(Items.SoftMat);
        C2.Use('SoftMat');
    }

    private InLight(act: () => void) {
        if (C2.Has('IS_DRAK')) C2.Tip('TooDarkToSee');
        else act();
    }

    private OnYoga() {
        if (!C2.Used('SoftMat')) this.LayMat();
        else this.InLight(() => C2.OpenNear('C2PracticeRoom_W1Yoga'));
    }

    private OnLogo() {
        if (C2.Has('IS_DRAK')) C2.OpenNear('C2PracticeRoom_W1DarkLogo');
        else C2.Tip('EmblemIsBlank');
    }

    /** Who has read it takes it along. */
    private OnPaper() {
        C2.ShowPicture('PracticeRoomW1Paper');
    }

    /** The neon lamp goes out for a moment, every few seconds. */
    private FlickerSoon() {
        const { FlashLightOpacity } = this.ViewModel;
        const flicker = this.Tween(FlashLightOpacity).Delay(3 + host.clock.Random() * 5);
        for (const Opacity of [0, 255, 0, 255]) flicker.To(0.1, { Opacity });
        flicker.Call(() => this.FlickerSoon()).Start();
    }
}

export const C2PracticeRoom_W1 = DefineView(
    UIKeys.C2PracticeRoom_W1,
    C2PracticeRoom_W1Ctrl,
    C2PracticeRoom_W1StoryCtrl,
);
