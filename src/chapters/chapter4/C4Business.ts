import { Dialogues } from '#names';
import type { MapHold } from '../../state/AppDataMgr';
import { StoryDataMgr } from '../../state/StoryDataMgr';
import { C4, ChapterBusiness } from './C4';

/** What no single room owns: when the player has to stay in 绫花's room, and that the cat is never lost. */
export class C4Business extends ChapterBusiness {
    override OnEnable() {
        this.OnEvent('C4_PROGRESS_CHANGED', this.HoldPlayer);
        this.OnEvent('ITEMS_CHANGED', this.HoldPlayer);
        this.HoldPlayer();
        this.BringCat();
    }

    /** Nobody leaves 绫花 in the dark, nor with the cable in hand and the cat not yet recorded. */
    private HoldPlayer() {
        hold('PowerCut', C4.Has('LINGROOM_POWER_DISCONNECT'));
        hold('CatRecording', C4.Picked('DataCable') && !C4.Has('LINGROOM_HAS_RECORDED'));
    }

    /** The cable lies there only once the cat is back: a save that has the one without the other gets both. */
    private BringCat() {
        if (!C4.Picked('DataCable') || C4.Told('CatComesHome')) return;
        StoryDataMgr.Instance.WatchStoryGroup(Dialogues.CatComesHome.Key);
        C4.Pick('Cat');
        C4.Add('LINGROOM_FIND_CAT');
    }
}

function hold(what: MapHold, isHeld: boolean) {
    if (isHeld) C4.HoldMap(what);
    else C4.FreeMap(what);
}
