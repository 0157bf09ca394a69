import { EventDefine } from '../core/events/EventDefine';
import { EventSingle } from '../core/events/EventSingle';
import { host } from '../engine/Engine';
import type { ISDKAppSystem } from './SDK';

/** For platforms that tell the game no more than the window around it does. */
export class HostSDKAppSystem implements ISDKAppSystem {
    constructor() {
        host.system.events.On('show', () => {
            EventSingle.Instance.Dispatch(EventDefine.APP_SHOW, this.GetLaunchOptionsSync());
        });
        host.system.events.On('hide', () => EventSingle.Instance.Dispatch(EventDefine.APP_HIDE));
    }

    GetLaunchOptionsSync() {
        return { query: {} };
    }
}
