import type { C2AnRoom_W3MagazineModel } from '#models';
import { Tips } from '#names';
import { AppDataMgr } from '../../../state/AppDataMgr';
import { LockTime } from '../../ChapterCtrl';
import { C2, C2Ctrl, DefineView, UIKeys } from '../C2';

/** The magazine cabinet from near. Whoever opens it stays until they know which cake they bake. */
export class C2AnRoom_W3MagazineCtrl extends C2Ctrl<C2AnRoom_W3MagazineModel> {
    OnShow() {
        const { ClickLock } = this.ViewModel;
        ClickLock.Interactive = true;
        ClickLock.Init(C2.Progress.MagazineCabinetPassword);
        this.OnSignal(ClickLock.OnKeysChanged, this.Check);
        this.OnClick('ConfirmLockBtn', this.Check);
        this.OnClick('MagazineBtn', () => C2.OpenNear('C2AnRoom_W3MagazineContent'));
        this.OnClick('AlbumBtn', () => C2.Tip('SongIsCatchy'));
        this.OnClick('TipBtn', () => C2.Tip('OnlyMagazinesHere'));
        this.Draw(this.Refresh);
        if (C2.Told('AnFeelsBetter') && !C2.Told('HerWeeklySavings')) this.TellRiddle();
    }

    private Refresh() {
        const { MagazineSwitch, TipBtn } = this.ViewModel;
        MagazineSwitch.State = C2.Has('MAGAZINE_LOCK_UNLOCK') && !this.IsMoving;
        TipBtn.Node.Active = !C2.Told('AnFeelsBetter');
    }

    private TellRiddle() {
        C2.Story('HerWeeklySavings')
            .OnCompleted(() => C2.ShowTarget('OpenMagazineCabinet'))
            .Show();
    }

    private Check() {
        const { ClickLock, Door } = this.ViewModel;
        if (C2.Has('MAGAZINE_LOCK_UNLOCK')) return;
        C2.Progress.MagazineCabinetPassword = ClickLock.IndexArray;
        if (!C2.Fits('C2_ANW3_MAGAZINE_PASSWORD_ID', ClickLock.Result)) return;
        C2.Add('MAGAZINE_LOCK_UNLOCK');
        HoldPlayer(true);
        // A wheel that is still being pulled stops at its answer.
        ClickLock.Interactive = false;
        const open = () => {
            ClickLock.Interactive = true;
            C2.Sound('MagazineCabinetOpens');
            Door.Play('open');
        };
        this.Perform(this.After(LockTime, open));
    }
}

/** Neither the map nor the way back leads anywhere then. */
export function HoldPlayer(isHeld: boolean) {
    if (isHeld) C2.HoldMap('CakeChoice');
    else C2.FreeMap('CakeChoice');
    AppDataMgr.Instance.BackTipId = isHeld ? Tips.TaskComesFirst : 0;
}

export const C2AnRoom_W3Magazine = DefineView(UIKeys.C2AnRoom_W3Magazine, C2AnRoom_W3MagazineCtrl);
