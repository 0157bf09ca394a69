import type { TipDefine } from '#numbers';
import { EventDefine } from '../core/events/EventDefine';
import { EventSingle } from '../core/events/EventSingle';

/** Flashes a remark: something cannot be used yet, or a nudge is needed. The next one takes its place; 0 only ends it. */
export function TIP(tip: TipDefine | 0) {
    EventSingle.Instance.Dispatch(EventDefine.TIP, tip);
}
