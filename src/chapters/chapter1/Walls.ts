import { DefineView } from '../../view/DefineView';
import { UIKeys } from '../../view/UIKeys';

/** Walls at which the player can only look around. */
DefineView(UIKeys.C1Bedchamber_W3);
DefineView(UIKeys.C1Bedchamber_W4);
