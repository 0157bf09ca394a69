import type { UIKey } from './UIKey';
import { type CtrlType, UIView } from './UIView';
import { UIViewExt } from './UIViewExt';

/**
 * Says what a screen of the catalogue does. Most have one controller; hooks reach several in this order.
 * Gives the entry back, to open the screen by. A screen is defined once.
 */
export function DefineView(key: UIKey, ...controllers: readonly CtrlType[]) {
    if (key.factory) throw new Error(`${key.name} is defined twice`);
    const waits = controllers.some((type) => 'OnTransitionEnd' in type.prototype);
    const type = waits ? UIViewExt : UIView;
    key.factory = (guid, node, context) => new type(guid, node, context, controllers);
    return key;
}
