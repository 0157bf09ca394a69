import { EventDefine } from '../core/events/EventDefine';
import { EventSingle } from '../core/events/EventSingle';
import { Log } from '../core/Log';

/** Tells the player something in a few words that come and go by themselves. */
export function Toast(text: string) {
    if (text) EventSingle.Instance.Dispatch(EventDefine.TOAST, text);
    else Log.Warning('Toast.Tip message is null');
}
