import type { CommonSettingSteamViewModel } from '#models';
import { DefineView } from '../view/DefineView';
import { UIBaseCtrl } from '../view/UIBaseCtrl';
import { UIKeys } from '../view/UIKeys';
import { VolumeCtrl } from './VolumeCtrl';

/** The settings of the desktop shell: only how loud it is. */
export class CommonSettingSteamViewCtrl extends UIBaseCtrl<CommonSettingSteamViewModel> {
    OnShow() {
        this.OnClick('CloseBtn', this.Close);
        this.OnClick('MaskCloseButton', this.Close);
    }
}

export const CommonSettingSteamView = DefineView(UIKeys.CommonSettingSteamView, VolumeCtrl, CommonSettingSteamViewCtrl);
