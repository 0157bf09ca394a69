import type { Settings } from '../ServiceConfig';
import type { ScriptService } from '../ServiceDefiner';
import { outside } from '../Vendors';

export interface iTrackingIO {
    setRegisterWithAccountID(id: string): void;
    setLoginWithAccountID(id: string): void;
    setEvent(name: string): void;
}

/** The tracker is a part of the mini-game; `appkey` says whose statistics they are. */
export class TrackingIOMonitorService implements iTrackingIO, ScriptService {
    onServiceLoad({ appkey }: Settings) {
        outside.TKIO?.init(String(appkey ?? ''), '', '');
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
