import type { C5Room_W1BoxModel } from '#models';
import { C5BoxPuzzleState } from '../../../state/C5Progress';
import { LockTime } from '../../ChapterCtrl';
import type { ItemName } from '../../ChapterWords';
import { C5, C5Ctrl, DefineView, UIKeys } from '../C5';
import { MoveInDark } from '../MoveInDark';
import { C5Room_W1BoxCupsCtrl } from './C5Room_W1BoxCups';
import { PrepareMirror } from './C5Room_W1Mirror';

/** What the box shows, in this order. */
type Stage = 'Cups' | 'Screwdriver' | 'Dice' | 'WireCutters' | 'Lanterns' | 'Mirror' | 'Hope';

/** The row that says what is left in the box. */
const BottomRow = 3912;

/** Seconds until the lids have moved, and until a lock has appeared on them. */
const Time = { lids: 0.8, appear: 1 };

/** Pandora's box is an eye. Each lock that is solved opens it, and it shuts when its thing has been taken out. */
export class C5Room_W1BoxCtrl extends C5Ctrl<C5Room_W1BoxModel> {
    /** What is seen. The record may have come further. */
    private _stage: Stage = 'Cups';
    private _seesBottom = false;

    OnShow() {
        this._seesBottom = false;
        const { Puzzle2ClickLock, Puzzle3ClickLock } = this.ViewModel;
        this.OnClick('ScrewdriverBtn', () => this.Take('Screwdriver'));
        this.OnClick('PilersBtn', () => this.Take('WireCutters'));
        this.OnClick('ChipBtn', () => this.Take('Chip'));
        this.OnClick('PaperBtn', () => this.Take('LineDrawings'));
        this.OnClick('MirrorBtn', this.LookInMirror);
        this.OnClick('DiceBtn', () => C5.Tip('DiceSidesAddUp'));
        this.OnLock(Puzzle2ClickLock, C5.Progress.BoxPuzzle2PwdArray, (_, positions) => {
            C5.Progress.BoxPuzzle2PwdArray = positions;
            this.CheckSoon(this.TryLock);
        });
        this.OnLock(Puzzle3ClickLock, C5.Progress.BoxPuzzle3PwdArray, (_, positions) => {
            C5.Progress.BoxPuzzle3PwdArray = positions;
            this.CheckSoon(this.TryLock);
        });
        this.OnEvent('ITEM_DETAIL_CLOSE', this.GoOn);
        this.OnFlag('HAS_INTO_BOX_MIRROR', this.GoOn);
        this.Enter(this.Stage);
        this.ViewModel.BoxSwitch.State = IsOpen(this._stage);
        this.PoseLids(IsOpen(this._stage) ? 'open-stop' : 'close-stop');
        this.Draw(this.Refresh);
        this.GoOn();
    }

    private get Stage(): Stage {
        switch (C5.Progress.PassBoxPuzzleState) {
            case C5BoxPuzzleState.None:
                return 'Cups';
            case C5BoxPuzzleState.Puzzle1:
                return C5.Picked('Screwdriver') ? 'Dice' : 'Screwdriver';
            case C5BoxPuzzleState.Puzzle2:
                return C5.Picked('WireCutters') ? 'Lanterns' : 'WireCutters';
            default:
                return C5.Has('HAS_INTO_BOX_MIRROR') ? 'Hope' : 'Mirror';
        }
    }

    private Refresh() {
        const { ScrewdriverBtn, PilersBtn, MirrorBtn, ChipBtn, PaperBtn } = this.ViewModel;
        const { FirstPuzzleNode, SecondPuzzleNode, ThirdPuzzleNode } = this.ViewModel;
        const stage = this._stage;
        const seesBottom = stage === 'Hope' && (this._seesBottom || C5.Told('HopeInBox'));
        FirstPuzzleNode.Active = stage === 'Cups';
        SecondPuzzleNode.Active = stage === 'Dice';
        ThirdPuzzleNode.Active = stage === 'Lanterns';
        ScrewdriverBtn.Node.Active = stage === 'Screwdriver' && !C5.Picked('Screwdriver');
        PilersBtn.Node.Active = stage === 'WireCutters' && !C5.Picked('WireCutters');
        MirrorBtn.Node.Active = stage === 'Mirror';
        ChipBtn.Node.Active = seesBottom && !C5.Picked('Chip');
        PaperBtn.Node.Active = seesBottom && !C5.Picked('LineDrawings');
        // Half a second after a lock has been solved.
        if (!IsOpen(stage) && IsOpen(this.Stage) && !this.IsMoving) this.Perform(this.After(LockTime, this.Open));
    }

    private Enter(stage: Stage) {
        const { SecondPuzzleOpacity, ThirdPuzzleOpacity } = this.ViewModel;
        this._stage = stage;
        if (stage === 'Lanterns' || stage === 'Mirror') PrepareMirror(this.Context.UI);
        for (const lock of [SecondPuzzleOpacity, ThirdPuzzleOpacity]) {
            lock.Opacity = 0;
            this.Tween(lock).To(Time.appear, { Opacity: 255 }).Start();
        }
    }

    private Open() {
        this.Enter(this.Stage);
        this.MoveLids('open');
    }

    /** When nothing lies over the box any more. */
    private GoOn() {
        const stage = this.Stage;
        if (stage === 'Hope') this.ReachBottom();
        else if (IsOpen(this._stage) && !IsOpen(stage)) this.MoveLids('close', () => this.Enter(stage));
    }

    private MoveLids(clip: 'open' | 'close', then = () => {}) {
        this.ViewModel.BoxSwitch.State = clip === 'open';
        this.PoseLids(clip);
        C5.Sound('BoxLidsMove');
        this.Perform(this.After(Time.lids, then));
    }

    private PoseLids(clip: 'open' | 'close' | 'open-stop' | 'close-stop') {
        const { UpBoxSpine, DownBoxSpine } = this.ViewModel;
        for (const lid of [UpBoxSpine, DownBoxSpine]) lid.SetAnimation(clip);
    }

    /** What lies behind moving lids is not yet in reach. */
    private Take(item: ItemName) {
        if (!this.IsMoving) C5.Pick(item);
    }

    private LookInMirror() {
        if (this.IsMoving) return;
        C5.Add('HAS_CLICK_BOX_MIRROR');
        C5.Fade(() => PrepareMirror(this.Context.UI).On(() => C5.OpenNear('C5Room_W1Mirror')));
    }

    /** Under the mirror lies the last thing of the box. Who has it can leave. */
    private ReachBottom() {
        this._stage = 'Hope';
        if (!C5.Told('HopeInBox')) {
            C5.Story('HopeInBox')
                .SetStepEvent(BottomRow, { onStart: () => this.SeeBottom() })
                .Show();
        } else if (C5.Picked('Chip', 'LineDrawings')) MoveInDark(() => C5.OpenFar('C5Room_W2Lock'));
    }

    private SeeBottom() {
        this._seesBottom = true;
        this.Refresh();
    }

    private TryLock() {
        const { Puzzle2ClickLock, Puzzle3ClickLock } = this.ViewModel;
        if (this._stage === 'Dice' && C5.Fits('C5_ROOM_BOX_PUZZLE2_ID', Puzzle2ClickLock.Result)) {
            C5.Progress.PassBoxPuzzleState = C5BoxPuzzleState.Puzzle2;
        } else if (this._stage === 'Lanterns' && C5.Fits('C5_ROOM_BOX_PUZZLE3_ID', Puzzle3ClickLock.Result)) {
            C5.Progress.PassBoxPuzzleState = C5BoxPuzzleState.Puzzle3;
        } else if (!IsOpen(this.Stage)) this.StaysShut(this._stage === 'Dice' ? Puzzle2ClickLock : Puzzle3ClickLock);
    }
}

function IsOpen(stage: Stage) {
    return stage !== 'Cups' && stage !== 'Dice' && stage !== 'Lanterns';
}

export const C5Room_W1Box = DefineView(UIKeys.C5Room_W1Box, C5Room_W1BoxCtrl, C5Room_W1BoxCupsCtrl);
