import { ApplicationCtrl } from '../../../view/ApplicationCtrl';
import { C1 } from '../C1';

/** The guide to the console: a picture. */
export class ConsoleAppCtrl extends ApplicationCtrl {
    OnShow() {
        C1.Raise('C1_W6_PC_UPDATE_MEDIA_NOTICE_LABEL');
    }
}
