import { Singleton } from '../../core/Singleton';

/** Two switches of the phone that are not saved. */
export class PhoneMgr extends Singleton {
    static get Instance() {
        return Singleton.Of(PhoneMgr);
    }

    /** The player cannot put the phone away or leave its app. */
    PreventQuitApp = false;
    /** The camera may be opened. */
    CameraEnable = false;
}
