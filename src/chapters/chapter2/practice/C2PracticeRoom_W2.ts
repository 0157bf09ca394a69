import type { C2PracticeRoom_W2Model } from '#models';
import type { Tips } from '#names';
import { OpenMap } from '../../../game/flow/map/OpenMap';
import type { StoryName } from '../../ChapterWords';
import { C2, C2Ctrl, DefineView, UIKeys } from '../C2';

/** The practice room's second wall: a locked sofa, a cabinet that wants to know one's weight, and a clock-in machine. */
export class C2PracticeRoom_W2Ctrl extends C2Ctrl<C2PracticeRoom_W2Model> {
    OnShow() {
        this.OnClick('CabinetBtn', () =>
            this.Look('AnFeelsBetter', 'C2PracticeRoom_W2Cabinet', 'SnackCabinetIsLocked'),
        );
        this.OnClick('CardBtn', () => {
            const notYet = C2.IsSelected('StaffCard') ? 'TimeClockCanWait' : 'TimeClockRemembers';
            this.Look('WhereToFindProof', 'C2PracticeRoom_W2CardMachine', notYet);
        });
        this.OnClick('ExitBtn', () => this.Look('WhereToFindProof', 'C2PracticeRoom_W2Exit', 'ExitSignHangsLoose'));
        this.OnClick('ItemBtn', this.OnClips);
        this.OnClick('ClosedSofaBtn', this.OnSofa);
        this.OnClick('OpenSofaBtn', () => this.OpenSofa(false));
        this.OnClick('SuitcaseBtn', this.OnScale);
        this.OnClick('SwitchBtn', this.OnLight);
        this.OnClick('DoorBtn', () => OpenMap(this.Context.UI));
        this.OnEvent('NEAR_VIEW_CLOSED', (near) => {
            const hasRecords = near === UIKeys.C2PracticeRoom_W2CardMachine && C2.Has('HAS_UNLOCK_RECORD_MACHINE');
            if (hasRecords) C2.Pick('ClockInRecord');
        });
        this.Draw(this.Refresh);
        this.OpenSofa(C2.Has('W2_SOFA_LOCK_UNLOCK'));
        this.OnFlag('W2_SOFA_LOCK_UNLOCK', () => this.OpenSofa(true));
    }

    private Refresh() {
        const { DarkSwitch, DarkShadowNode, SuitcaseSpriteNode, WeighingSwitch, ExitSprite } = this.ViewModel;
        const { OpenMultiSprite, ClosedMultiSprite, LockMultiSprite, SuitcaseMultiSprite } = this.ViewModel;
        const { SofaThings, ClipBox, SugarLeft, MatchaLeft, CocoaLeft } = this.ViewModel;
        const isDark = C2.Has('IS_DRAK');
        DarkSwitch.State = isDark;
        DarkShadowNode.Active = isDark;
        for (const thing of [OpenMultiSprite, ClosedMultiSprite, LockMultiSprite, SuitcaseMultiSprite]) {
            thing.Index = isDark ? 1 : 0;
        }
        SugarLeft.Active = !C2.Picked('Sugar');
        MatchaLeft.Active = !C2.Picked('MatchaPowder');
        CocoaLeft.Active = !C2.Picked('CocoaPowder');
        SofaThings.Active = !isDark;
        ClipBox.Active = !isDark;
        SuitcaseSpriteNode.Active = C2.Used('Suitcase');
        WeighingSwitch.State = !C2.Used('Suitcase');
        if (C2.Told('WhereToFindProof') && !ExitSprite.IsPlaying) ExitSprite.Play('fail');
    }

    /** Opens a close-up when the story has come to it. In the dark nobody sees anything there. */
    private Look(after: StoryName, screen: keyof typeof UIKeys, otherwise: keyof typeof Tips) {
        if (C2.Has('IS_DRAK')) C2.Tip('TooDarkToSee');
        else if (C2.Told(after)) C2.OpenNear(screen);
        else C2.Tip(otherwise);
    }

    private OnSofa() {
        if (C2.Has('W2_SOFA_LOCK_UNLOCK')) this.OpenSofa(true);
        else C2.OpenNear('C2PracticeRoom_W2SofaLock');
    }

    /** The seat can be let down again. */
    private OpenSofa(isOpen: boolean) {
        this.ViewModel.SofaSwitch.State = isOpen;
    }

    private OnClips() {
        if (C2.Has('IS_DRAK')) C2.Tip('TooDarkToSee');
        else if (C2.Picked('Paperclip')) C2.Sound('PaperIsTouched');
        else C2.Pick('Paperclip');
    }

    private OnScale() {
        if (C2.UseSelected('Suitcase')) return;
        this.GiveWay(this.ViewModel.SuitcaseBtn, 'MetalIsTouched', C2.Used('Suitcase') ? undefined : 'ScaleIgnoresMe');
    }

    private OnLight() {
        if (!C2.Has('HAS_READ_EXIT_PAPER')) {
            C2.Tip(C2.Told('WhereToFindProof') ? 'ExitSignComesFirst' : 'LightStaysOn');
            return;
        }
        C2.Sound('LightSwitchSnaps');
        if (C2.Has('IS_DRAK')) C2.Forget('IS_DRAK');
        else C2.Add('IS_DRAK');
    }
}

export const C2PracticeRoom_W2 = DefineView(UIKeys.C2PracticeRoom_W2, C2PracticeRoom_W2Ctrl);
