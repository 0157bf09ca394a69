import { DefineView } from '../view/DefineView';
import { UIKeys } from '../view/UIKeys';

/** The player waits for the network. All there is to see plays by itself. */
export const NetLoadingView = DefineView(UIKeys.NetLoadingView);
