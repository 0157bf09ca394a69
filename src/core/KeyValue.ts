import { host } from '../engine/Engine';

/** Figures that several parts of the game share. */
export class KeyValue {
    /** Hangs in the studio, too small to read without the phone's camera. */
    static readonly WifiPassword = '11235';
    /** At this percentage and below the phone's battery turns red. */
    static readonly BatteryWarningLevel = 20;
    /** Milliseconds from a lock's last change to the check of its answer. */
    static readonly UnlockInterval = 500;
    static readonly TotalSticker = 15;
    static readonly BaseMusicVolume = 0.5;
    static readonly BaseSoundVolume = 1;
    static readonly DefaultOpenServerTime = Date.UTC(2023, 8, 20, 2);

    /** Where the ending films are served, when the remote configuration names no place. */
    static get EndingVideoCDN() {
        return host.system.settings.endingFilmsUrl ?? '';
    }

    /** Where the network's time is asked for; empty: the device's time serves. */
    static get TimeService() {
        return host.system.settings.timeServiceUrl ?? '';
    }
}

/** Switches of a build. */
export class MacroDefine {
    /** On WeChat, sharing takes the place of ads. */
    static readonly WECHAT_SHARE: boolean = true;
}
