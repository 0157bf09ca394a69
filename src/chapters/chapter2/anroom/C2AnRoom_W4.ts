import { DefineView, UIKeys } from '../C2';

/** One can look at it, and turn on. */
export const C2AnRoom_W4 = DefineView(UIKeys.C2AnRoom_W4);
