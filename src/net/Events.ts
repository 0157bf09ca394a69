import type { FrameworkEventDefine } from '../core/FrameworkEventDefine';
import type { HttpContext } from './Http';

// Every request and its reply are told.
declare module '../core/EventArguments' {
    interface FrameworkEventArguments {
        [FrameworkEventDefine.HTTP_REQUEST]: [request: HttpContext];
        [FrameworkEventDefine.HTTP_RESPONSE]: [request: HttpContext];
    }
}
