import type { UIKey } from './UIKey';
import { type CtrlType, UIView } from './UIView';
import { UIViewExt } from './UIViewExt';

/**
 * Says what a screen of the catalogue does. Most have one controller; hooks reach several in this order.
 * Gives the entry back, to open the screen by.
 */
export function DefineView(key: UIKey, ...controllers: readonly CtrlType[]) {
    const waits = controllers.some((type) => 'OnTransitionEnd' in type.prototype);
    const type = waits ? UIViewExt : UIView;
    key.factory = (guid, node, context) => new type(guid, node, context, controllers);
    return key;
}
