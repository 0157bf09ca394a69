import { RegisterComponents } from '../../engine/assets/Build';
import type { AppInfo } from '../../view/UIApplication';
import { UISpriteRadioExt } from '../../widgets/pictures/UISpriteRadioExt';
import { UIStepSlider } from '../../widgets/sliders/UIStepSlider';
import { UIRichText } from '../../widgets/texts/UIRichText';
import { IllustratedApplicationCtrl } from './IllustratedApplicationCtrl';
import { UIIllustratedStickerItem } from './UIIllustratedStickerItem';

// From the title it is opened before the rest of the phone's code has come.
RegisterComponents({ UIIllustratedStickerItem, UIRichText, UISpriteRadioExt, UIStepSlider });

/** The app that the phone shares with the title. */
export const StickerBook: AppInfo = {
    path: 'Phone/Prefabs/Applications/IllustratedApplicationView',
    ctrlType: IllustratedApplicationCtrl,
};
