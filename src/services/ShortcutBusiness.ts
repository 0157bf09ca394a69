import { BaseBusiness } from '../core/BaseBusiness';
import { EventDefine } from '../core/events/EventDefine';
import { EventSingle } from '../core/events/EventSingle';
import { Platform } from '../core/Platform';
import { host } from '../engine/Engine';
import { LeaveMgr } from '../view/LeaveMgr';

/** Keys that mean the same everywhere in the game: the way back, and on the desktop the window's own. */
export class ShortcutBusiness extends BaseBusiness {
    override OnEnable() {
        host.system.events.On('key', this.OnKey, this);
    }

    override OnDisable() {
        host.system.events.OffOwner(this);
    }

    private OnKey(key: string) {
        const { system } = host;
        if (Platform.IsSteam) {
            if (key === 'F11') system.fullScreen = !system.fullScreen;
            else if (key === 'Escape' && system.fullScreen) system.fullScreen = false;
            else if (key === 'Escape') LeaveMgr.Instance.Ask(this.Context);
        } else if (key === (Platform.IsNative ? 'GoBack' : 'Escape')) {
            EventSingle.Instance.Dispatch(EventDefine.BACKSPACE_KEY_UP);
        }
    }
}
