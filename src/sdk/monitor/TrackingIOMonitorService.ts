import type { Settings } from '../ServiceConfig';
import type { ScriptService } from '../ServiceDefiner';
import { outside } from '../Vendors';

/** The tracker is a part of the mini-game; `appkey` says whose statistics they are. */
export class TrackingIOMonitorService implements ScriptService {
    constructor(private readonly _settings: Settings) {}

    onServiceStart() {
        outside.TKIO?.init(String(this._settings.appkey ?? ''), '', '');
    }

    setRegisterWithAccountID(id: string) {
        outside.TKIO?.register(id, '');
    }

    setLoginWithAccountID(id: string) {
        outside.TKIO?.loggedin(id, '');
    }

    setEvent(name: string) {
        outside.TKIO?.event(name, '');
    }
}
