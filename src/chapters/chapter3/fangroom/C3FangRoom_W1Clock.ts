import type { C3FangRoom_W1ClockModel } from '#models';
import { ComeFrom } from '../../../engine/Guise';
import { UIClockworkKey } from '../../../widgets/locks/UIClockworkKey';
import { LockTime } from '../../ChapterCtrl';
import { C3, C3Ctrl, DefineView, UIKeys } from '../C3';

/** What the plate below the dial asks for. */
const TurnsOfDay = 2;

const { KeyRecord, DragStart, DragEnd, DragCancel } = UIClockworkKey.EventType;

/** The panel as a clock: whoever winds it by a day, in one go, sees the flowers open. */
export class C3FangRoom_W1ClockCtrl extends C3Ctrl<C3FangRoom_W1ClockModel> {
    private _turns = 0;

    OnShow() {
        const { Node: clock } = this.ViewModel.Clock;
        this.ViewModel.Clock.Reset();
        this.OnNode(clock, DragStart, () => {
            this._turns = 0;
        });
        this.OnNode(clock, KeyRecord, (direction) => {
            this._turns += Number(direction);
        });
        this.OnNode(clock, DragEnd, this.OnLetGo);
        this.OnNode(clock, DragCancel, this.OnLetGo);
        this.OnClick('CloseBtn', this.Close);
    }

    private OnLetGo() {
        if (this._turns === TurnsOfDay) {
            this.HoldInput(LockTime, () => {
                this.Close();
                C3.Raise('C3_FANGROOM_W1_FLOWING');
            });
            return;
        }
        const { Clock, PointerTransform } = this.ViewModel;
        const { Angle } = PointerTransform;
        Clock.Reset();
        ComeFrom(PointerTransform, 0.4, { Angle }, 'backOut');
        C3.Sound('ClockHandSpringsBack');
        C3.Tip('ClockNeedsExactTurns');
    }
}

export const C3FangRoom_W1Clock = DefineView(UIKeys.C3FangRoom_W1Clock, C3FangRoom_W1ClockCtrl);
