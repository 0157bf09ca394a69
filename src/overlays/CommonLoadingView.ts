import { DefineView } from '../view/DefineView';
import { UIKeys } from '../view/UIKeys';

/** The player waits for an ad or a film. All there is to see plays by itself. */
export const CommonLoadingView = DefineView(UIKeys.CommonLoadingView);
