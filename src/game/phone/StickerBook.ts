import { RegisterComponents } from '../../engine/assets/Build';
import type { AppInfo } from '../../view/UIApplication';
import { IllustratedApplicationCtrl } from './IllustratedApplicationCtrl';
import { UIIllustratedStickerItem } from './UIIllustratedStickerItem';

// From the title it is opened before the rest of the phone's code has come.
RegisterComponents({ UIIllustratedStickerItem });

/** The app that the phone shares with the title. */
export const StickerBook: AppInfo = {
    path: 'Phone/Prefabs/Applications/IllustratedApplicationView',
    ctrlType: IllustratedApplicationCtrl,
};
