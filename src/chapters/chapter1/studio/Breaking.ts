import { RunPage } from '../../../game/flow/Navigation';
import { AppDataMgr } from '../../../state/AppDataMgr';
import { PageKeys } from '../../../view/PageKeys';
import { C1, UIKeys } from '../C1';

/** Once the player has seen the leaked photos, the story goes on in the bedroom. */
export function GoOnAfterBreaking() {
    if (!C1.Has('HAS_WATCH_BREAKING') || C1.Told('STORY_5')) return;
    C1.Target = 'Target_0';
    C1.Story('STORY_5')
        .SetNotResetBGMOnCompleted(true)
        .OnCompleted(() => {
            AppDataMgr.Instance.NeedFreezeMap = false;
            C1.Target = 'Target_3';
            C1.Raise('TargetExpand');
            C1.Fade(() => RunPage(PageKeys.Bedroom, UIKeys.C1Bedchamber_W1));
        })
        .Show();
}
