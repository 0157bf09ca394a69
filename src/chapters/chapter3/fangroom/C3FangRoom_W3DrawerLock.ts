import type { C3FangRoom_W3DrawerLockModel } from '#models';
import { LockTime } from '../../ChapterCtrl';
import { C3, C3Ctrl, DefineView, UIKeys } from '../C3';

const games = [
    ['Cartridge0Btn', 'TempleGame'],
    ['Cartridge1Btn', 'RescueGame'],
    ['Cartridge2Btn', 'TurtleGame'],
    ['Cartridge3Btn', 'SoccerGame'],
    ['Cartridge4Btn', 'MuseumGame'],
    ['Cartridge5Btn', 'MatchingGame'],
] as const;

/** The face of the other cube, held the same way. */
const FirstCube = '105224312';

/** The drawer with her games from near. Its lock is one side of a magic cube. */
export class C3FangRoom_W3DrawerLockCtrl extends C3Ctrl<C3FangRoom_W3DrawerLockModel> {
    OnShow() {
        for (const [cartridge, remark] of games) this.OnClick(cartridge, () => C3.Tip(remark));
        this.OnLock(this.ViewModel.UIClickLock, C3.Progress.GameDrawerPwd, this.OnTurned);
        this.OnClick('StickyNoteBtn', () => C3.Tip('PutGamesBack'));
        this.Draw(this.Refresh);
    }

    OnHide() {
        this.ViewModel.CubeAnimation.Stop();
    }

    private Refresh() {
        const { DrawerSwitch, UIClickLock } = this.ViewModel;
        DrawerSwitch.State = C3.Has('FANGROOM_W3_DRAWER_UNLOCK') && !this.IsMoving;
        UIClickLock.Interactive = !C3.Has('FANGROOM_W3_DRAWER_UNLOCK');
    }

    private OnTurned(result: string, positions: readonly number[]) {
        if (C3.Has('FANGROOM_W3_DRAWER_UNLOCK')) return;
        C3.Progress.GameDrawerPwd = positions;
        if (result === FirstCube) C3.Tip('FirstCubeDoesNotFit');
        if (!C3.Fits('C3_FANGROOM_W3_GAME_DRAWER_ID', result)) return;
        C3.Add('FANGROOM_W3_DRAWER_UNLOCK');
        const { CubeAnimation } = this.ViewModel;
        const turn = () => {
            C3.Sound('GameDrawerOpens');
            CubeAnimation.Play('turn');
        };
        const turnTime = CubeAnimation.Length('turn');
        this.Perform(
            this.Tween(this)
                .Delay(LockTime)
                .Call(turn)
                .Delay(turnTime + LockTime),
        );
    }
}

export const C3FangRoom_W3DrawerLock = DefineView(UIKeys.C3FangRoom_W3DrawerLock, C3FangRoom_W3DrawerLockCtrl);
