import type { ChatRoomApplicationViewModel } from '#models';
import { ApplicationCtrl } from '../../view/ApplicationCtrl';
import { PhoneMgr } from './PhoneMgr';

/** The live room in which everybody talks about the leaks. */
export class ChatRoomApplicationCtrl extends ApplicationCtrl<ChatRoomApplicationViewModel> {
    OnShow() {
        this.OnClick('BackBtn', this.Leave);
    }

    private Leave() {
        if (!PhoneMgr.Instance.PreventQuitApp) this.Close();
    }
}
