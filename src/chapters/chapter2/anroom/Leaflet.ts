import { AppDataMgr } from '../../../state/AppDataMgr';
import { C2 } from '../C2';

/** Whoever has opened the drawer knows what each medicine is for; with the rumour told, the way out is free again. */
export function TellLeaflet() {
    if (C2.Told('STORY_15') || !C2.Has('ANW2_DRAWER_UNLOCK')) return;
    C2.Story('STORY_15')
        .OnCompleted(() => {
            if (!C2.Told('STORY_14_2')) return;
            AppDataMgr.Instance.NeedFreezeMap = false;
            C2.Target = 'Target_0';
        })
        .Show();
}
