import type { C3FangRoom_W3MusicBoxModel } from '#models';
import { Tips } from '#names';
import { SetItemButtonTransition } from '../../../widgets/buttons/UIButton';
import { C3, C3Ctrl, DefineView, UIKeys } from '../C3';

/** The music box from near: two signs that belong together. It forgets where they stood. */
export class C3FangRoom_W3MusicBoxCtrl extends C3Ctrl<C3FangRoom_W3MusicBoxModel> {
    OnShow() {
        this.OnLock(this.ViewModel.UIClickLock, [0, 0], () => this.CheckSoon(this.TryOpen));
        this.OnClick('KeyBtn', () => C3.Pick('LighterBoxKey'));
        this.OnClick('CloseBtn', this.Close);
        this.Draw(this.Refresh);
    }

    private Refresh() {
        const { LockSwitch, KeyBtn, UIClickLock, Crank } = this.ViewModel;
        const isOpen = C3.Has('FANGROOM_W3_CD_HAS_UNLOCK');
        LockSwitch.State = isOpen;
        UIClickLock.Interactive = !isOpen;
        Crank.Remark = isOpen ? Tips.MusicIsAwake : Tips.CrankTurnsIdly;
        KeyBtn.Node.Active = !C3.Picked('LighterBoxKey');
        SetItemButtonTransition(KeyBtn, isOpen);
    }

    /** Whoever guesses it before they have seen the photo of the box hears where to look. */
    private TryOpen() {
        const { Result } = this.ViewModel.UIClickLock;
        if (C3.Has('FANGROOM_W3_CD_HAS_UNLOCK') || !C3.Fits('C3_FANGROOM_W3_CD_ID', Result)) return;
        if (!C3.Has('FANGROOM_W3_PC_HAS_VALIDATE_FLOWER')) {
            C3.Tip('MusicStirs');
            return;
        }
        C3.Sound('MusicBoxOpens');
        C3.Tip('MusicIsAwake');
        C3.Add('FANGROOM_W3_CD_HAS_UNLOCK');
    }
}

export const C3FangRoom_W3MusicBox = DefineView(UIKeys.C3FangRoom_W3MusicBox, C3FangRoom_W3MusicBoxCtrl);
