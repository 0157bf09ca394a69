import { Singleton } from '../Singleton';
import type { FrameworkEventArguments } from './EventArguments';
import { EventDispatcher } from './EventDispatcher';
import type { FrameworkEventDefine } from './FrameworkEventDefine';

/** The framework's own bus; the game's events travel on `EventSingle`. */
export class FrameworkEventSingle extends EventDispatcher<FrameworkEventDefine, FrameworkEventArguments> {
    static get Instance() {
        return Singleton.Of(FrameworkEventSingle);
    }
}
