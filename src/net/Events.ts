import type { FrameworkEventDefine } from '../core/events/FrameworkEventDefine';
import type { HttpContext } from './Http';

// Every request and its reply are told.
declare module '../core/events/EventArguments' {
    interface FrameworkEventArguments {
        [FrameworkEventDefine.HTTP_REQUEST]: [request: HttpContext];
        [FrameworkEventDefine.HTTP_RESPONSE]: [request: HttpContext];
    }
}
