import { Singleton } from '../../core/Singleton';

/** Three switches of the phone that are not saved. */
export class PhoneMgr extends Singleton {
    static get Instance() {
        return Singleton.Of(PhoneMgr);
    }

    /** The player cannot put the phone away or leave its app. */
    PreventQuitApp = false;
    /** The camera may be opened. */
    CameraEnable = false;
    /** Nothing is left to do here: the close button calls for the finger. */
    InvitesToLeave = false;

    /** The ways out look asleep while they are. */
    get ExitOpacity() {
        return this.PreventQuitApp ? 120 : 255;
    }
}
