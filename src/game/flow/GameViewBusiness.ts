import { BaseBusiness } from '../../core/BaseBusiness';
import { EventDefine } from '../../core/events/EventDefine';
import { EventSingle } from '../../core/events/EventSingle';
import { AppDataMgr } from '../../state/AppDataMgr';

/** Writes down which rooms the story puts on the map, and that the player has looked at it. For every game scene. */
export class GameViewBusiness extends BaseBusiness {
    /** The heads-up display opens while the scene loads, and what it shows must be written down before it hears. */
    override OnLoadAsync() {
        EventSingle.Instance.On(EventDefine.SCENE_UNLOCK, this, this.OnSceneUnlock);
        EventSingle.Instance.On(EventDefine.CLEAR_MAP_RED_DOT, this, this.OnClearRedDot);
    }

    override OnUnloadAsync() {
        EventSingle.Instance.Off(EventDefine.SCENE_UNLOCK, this, this.OnSceneUnlock);
        EventSingle.Instance.Off(EventDefine.CLEAR_MAP_RED_DOT, this, this.OnClearRedDot);
    }

    private OnSceneUnlock(page: string) {
        AppDataMgr.Instance.UnlockPage(page);
    }

    private OnClearRedDot() {
        AppDataMgr.Instance.ClearRedDot();
    }
}
