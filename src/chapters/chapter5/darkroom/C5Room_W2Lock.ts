import type { C5Room_W2LockModel } from '#models';
import { AchievementDefine } from '../../../data/AchievementDefine';
import { RunPage } from '../../../game/flow/Navigation';
import { AppDataMgr } from '../../../state/AppDataMgr';
import { PageKeys } from '../../../view/PageKeys';
import { LockTime } from '../../ChapterCtrl';
import { C5, C5Ctrl, DefineView, UIKeys } from '../C5';
import { MoveInDark } from '../MoveInDark';

/** The wires as the drawings have them: sun, clover, strawberry, drop. */
const Order: readonly number[] = [3, 2, 0, 1];

/** Seconds until the pliers meet, and until both ends hang still. */
const Cut = { bite: 0.73, end: 1.2 };

/** The way out of the dark: a door with four screws before its lock, and four wires in it. */
export class C5Room_W2LockCtrl extends C5Ctrl<C5Room_W2LockModel> {
    private get Wires() {
        const { RedWire, BlueWire, GreenWire, YellowWire } = this.ViewModel;
        return [RedWire, BlueWire, GreenWire, YellowWire];
    }

    OnShow() {
        this.OnClick('LockBtn', this.Unscrew);
        this.OnRow(this.ViewModel.WireBtnGroup.Group, this.OnWire);
        this.Draw(this.Refresh);
        if (C5.Used('WireCutters')) this.Leave();
    }

    OnHide() {
        this.ViewModel.ScrewAnimation.Stop();
    }

    private Refresh() {
        if (this.IsMoving) return;
        const { LockSwitch, ScrewAnimation, LightSwitch, DoorNode } = this.ViewModel;
        LockSwitch.State = C5.Used('Screwdriver');
        ScrewAnimation.Node.Active = !C5.Used('Screwdriver');
        LightSwitch.State = C5.Used('WireCutters');
        DoorNode.Active = C5.Used('WireCutters');
        for (const [place, wire] of this.Wires.entries()) {
            const clip = Order.indexOf(place) < C5.Progress.RoomLockWirePwdLength ? 'animation3' : 'animation1';
            if (wire.Current === clip) continue;
            // A cut wire grows together again.
            wire.Pose('animation2', 0);
            wire.SetAnimation(clip, true);
        }
    }

    private Unscrew() {
        if (this.IsMoving) return;
        if (!C5.UseSelected('Screwdriver')) {
            C5.Tip('ScrewsNeedScrewdriver');
            return;
        }
        const { ScrewAnimation } = this.ViewModel;
        C5.Sound('ScrewsComeOut');
        this.After(2, () => C5.Sound('ScrewsComeOut'));
        ScrewAnimation.Play('unscrew');
        this.Perform(this.After(ScrewAnimation.Length('unscrew')));
    }

    private OnWire(place: number) {
        if (this.IsMoving || C5.Used('WireCutters')) return;
        if (!C5.IsSelected('WireCutters')) {
            C5.Tip('WiresNeedCutters');
            return;
        }
        const done = C5.Progress.RoomLockWirePwdLength;
        // What hangs in two ends cannot be cut again.
        if (Order.indexOf(place) < done) return;
        const isRight = place === Order[done];
        C5.Progress.RoomLockWirePwdLength = isRight ? done + 1 : 0;
        if (C5.Progress.RoomLockWirePwdLength === Order.length) {
            C5.Use('WireCutters');
            C5.Use('LineDrawings');
        }
        this.ShowCut(place, isRight ? this.OnRightCut : this.OnWrongCut);
    }

    /** It passes in front of the others while it springs apart. */
    private ShowCut(place: number, then: (this: this) => void) {
        const wire = this.Wires[place];
        if (!wire) return;
        wire.Node.SiblingIndex = this.Wires.length - 1;
        wire.SetAnimation('animation2');
        this.After(Cut.bite, () => C5.Sound('PliersCutWire'));
        this.Perform(this.After(Cut.end, then));
    }

    private OnRightCut() {
        if (C5.Used('WireCutters')) this.Leave();
    }

    private OnWrongCut() {
        C5.LoseHeart('WrongWire');
        C5.Tip('WiresGrewBack');
    }

    /** Whoever comes back to the open door goes through it. */
    private Leave() {
        C5.Sound('OfficeDoorOpens');
        AppDataMgr.Instance.UnlockPageNotNew(PageKeys.C5Office);
        this.After(LockTime, () =>
            MoveInDark(() => {
                C5.Target = 'None';
                C5.Raise('ACHIEVEMENT_ACHIEVED', AchievementDefine.ACHIEVEMENT_13);
                return RunPage(PageKeys.C5Office, UIKeys.C5Office_W1);
            }),
        );
    }
}

export const C5Room_W2Lock = DefineView(UIKeys.C5Room_W2Lock, C5Room_W2LockCtrl);
