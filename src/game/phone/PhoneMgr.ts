import { Singleton } from '../../core/Singleton';
import { UIKeys } from '../../view/UIKeys';
import type { UIProxy } from '../../view/UIProxy';
import type { ApplicationDefine } from './PhoneMainIntent';

/**
 * The player's phone. There is one for the whole run, whoever takes it out:
 *
 *     PhoneMgr.Instance.Open(ApplicationDefine.ChatRoom);
 */
export class PhoneMgr extends Singleton {
    static get Instance() {
        return Singleton.Of(PhoneMgr);
    }

    /** The application's screens: the phone outlives the rooms. */
    UI?: UIProxy;
    /** The player cannot put the phone away or leave its app. */
    PreventQuitApp = false;
    /** The camera may be opened. */
    CameraEnable = false;

    /** On the home screen, or on one of the apps that the story opens by itself. */
    Open(app?: ApplicationDefine) {
        return this.UI?.OpenAsync(UIKeys.PhoneMainView, { app });
    }

    /** As a hand of the story does it: nobody is told, and no story waits for it. */
    Close() {
        this.UI?.Close(UIKeys.PhoneMainView);
    }
}
