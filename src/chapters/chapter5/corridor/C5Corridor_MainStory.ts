import type { C5Corridor_MainModel } from '#models';
import { Targets } from '#names';
import { AppDataMgr } from '../../../state/AppDataMgr';
import { PageKeys } from '../../../view/PageKeys';
import { C5, C5Ctrl } from '../C5';

/** The row at which the player knows what to do. */
const PlanRow = 4119;

/** 毛利文 is found in the corridor. At last he does something, and has paid for it himself. */
export class C5Corridor_MainStoryCtrl extends C5Ctrl<C5Corridor_MainModel> {
    OnShow() {
        this.OnSeen('PepperSpray', this.SendHimOff);
        if (C5.Told('ManagerConfesses')) this.SendHimOff();
        else this.MeetHim();
    }

    private MeetHim() {
        const onStart = () => {
            if (AppDataMgr.Instance.CurrentTargetId < Targets.RingAlarm) C5.Target = 'RingAlarm';
        };
        C5.Story('ManagerConfesses')
            .SetStepEvent(PlanRow, { onStart })
            .OnCompleted(() => {
                C5.Pick('PepperSpray');
                C5.Raise('TargetExpand');
            })
            .Show();
    }

    private SendHimOff() {
        if (C5.Told('ManagerGuardsExits')) return;
        AppDataMgr.Instance.UnlockPage(PageKeys.C5Stage);
        C5.Story('ManagerGuardsExits').Show();
    }
}
