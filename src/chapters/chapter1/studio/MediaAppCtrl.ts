import type { C1RecordingStudio_W2MediaAppModel } from '#models';
import { EventDefine } from '../../../core/events/EventDefine';
import { StringDefine } from '../../../data/StringDefine';
import { ApplicationCtrl } from '../../../view/ApplicationCtrl';
import { C1 } from '../C1';

/** The computer's player. It plays what is on the stick, once the console lets it through. */
export class MediaAppCtrl extends ApplicationCtrl<C1RecordingStudio_W2MediaAppModel> {
    OnShow() {
        const { EditToggle, FuncSelectNode } = this.ViewModel;
        this.OnClick('PlayBtn', this.OnPlay);
        this.OnClick('FuncSelectBtn', () => {
            FuncSelectNode.Active = !FuncSelectNode.Active;
        });
        this.Listen(EventDefine.ITEMS_CHANGED, this.Refresh);
        // Editing is for another evening.
        EditToggle.Interactable = false;
        FuncSelectNode.Active = false;
        C1.Raise('C1_W6_PC_UPDATE_MEDIA_NOTICE_LABEL');
        this.Refresh();
    }

    private Refresh() {
        this.ViewModel.WaveNode.Active = C1.Used('UsbStick');
        this.ViewModel.ConsoleErrorNode.Active = !C1.Has('SOUND_CONSOLE_COMPLETED');
    }

    private OnPlay() {
        const { C1PCMediaNoMediaNotice, C1PCCannotPlayMediaNotice } = StringDefine;
        if (!C1.Used('UsbStick')) this.Warn(C1PCMediaNoMediaNotice.ToLocalString());
        else if (!C1.Has('SOUND_CONSOLE_COMPLETED')) this.Warn(C1PCCannotPlayMediaNotice.ToLocalString());
        else if (!C1.Has('PC_HAS_HEARD_HACKER_SOUND')) C1.Raise('C1_RECORDING_ROOM_OPEN_HACKER_APP');
    }

    private Warn(text: string) {
        C1.Raise('C1_W6_PC_UPDATE_MEDIA_NOTICE_LABEL', text);
    }
}
