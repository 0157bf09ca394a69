import { RunPage } from '../../../game/flow/Navigation';
import { PageKeys } from '../../../view/PageKeys';
import { C1, UIKeys } from '../C1';

/** Once the player has seen the leaked photos, the story goes on in the bedroom. */
export function GoOnAfterBreaking() {
    if (!C1.Has('HAS_WATCH_BREAKING') || C1.Told('CroppedPhotos')) return;
    C1.Target = 'None';
    C1.Story('CroppedPhotos')
        .SetNotResetBGMOnCompleted(true)
        .OnCompleted(() => {
            C1.FreeMap('StolenSong');
            C1.ShowTarget('FindOriginalPhotos');
            C1.Fade(() => RunPage(PageKeys.Bedroom, UIKeys.C1Bedchamber_W1));
        })
        .Show();
}
