import { DefineView, UIKeys } from '../C2';

/** The letters on the emblem glow in the dark: a picture, and nothing to touch. */
export const C2PracticeRoom_W1DarkLogo = DefineView(UIKeys.C2PracticeRoom_W1DarkLogo);
