import type { C4LingRoom_W3OpenDoorModel } from '#models';
import { C4, C4Ctrl, DefineView, UIKeys } from '../C4';

/** Who has knocked in the dark: 毛利文 with a torch, and something furry between his feet. */
export class C4LingRoom_W3OpenDoorCtrl extends C4Ctrl<C4LingRoom_W3OpenDoorModel> {
    OnShow() {
        if (C4.Has('LINGROOM_W3_DOOR_OPENED')) {
            this.Talk();
            return;
        }
        const { Animation } = this.ViewModel;
        C4.Add('LINGROOM_W3_DOOR_OPENED');
        Animation.Play('open');
        this.HoldInput(Animation.Length('open'), this.Talk);
    }

    OnHide() {
        this.ViewModel.Animation.Stop();
    }

    private Talk() {
        if (C4.Told('ManagerWithTorch')) this.TurnToPainting();
        else {
            C4.Story('ManagerWithTorch')
                .SetNotResetBGMOnCompleted(true)
                .OnCompleted(() => this.TurnToPainting())
                .Show();
        }
    }

    private TurnToPainting() {
        C4.Fade(() => {
            this.Close();
            C4.OpenNear('C4LingRoom_W3Painting');
        });
    }
}

export const C4LingRoom_W3OpenDoor = DefineView(UIKeys.C4LingRoom_W3OpenDoor, C4LingRoom_W3OpenDoorCtrl);
