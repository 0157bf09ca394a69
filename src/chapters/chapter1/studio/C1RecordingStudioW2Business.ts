import { C1, ChapterBusiness } from '../C1';

/** The rules of the studio's second wall: its three locks, and where the stick goes. */
export class C1RecordingStudioW2Business extends ChapterBusiness {
    override OnEnable() {
        this.OnEvent('C1_W6_USE_USB', () => C1.UseSelected('UsbStick'));
        this.OnEvent('C1_W6_SOUND_CONSOLE_VALIDATE_PASSWORLD', this.OnConsoleSet);
        this.OnEvent('C1_W6_PC_VALIDATE_PASSWORLD', this.OnPasswordEntered);
        this.OnEvent('C1_W6_DRAWER_VALIDATE_PASSWORLD', (text) => {
            if (C1.Fits('DRAWER_PASSWORD_ID', text)) C1.Add('W6_DARWER_VALIDATE_COMPLETED');
        });
        this.OnEvent('C1_W6_DRAWER_PICKUP_DETECTOR', () => C1.Pick('SignalDetector'));
    }

    /** The faders stay where they were left, right or wrong. */
    private OnConsoleSet(positions: readonly number[]) {
        C1.Progress.SoundConsolePassword = positions;
        if (C1.Fits('SOUND_CONSOLE_PASSWORD_ID', positions.join(''))) C1.Add('SOUND_CONSOLE_COMPLETED');
    }

    private OnPasswordEntered(text: string) {
        if (C1.Has('PC_VALIDATE_COMPLETED')) return;
        if (C1.Fits('PC_PASSWORD_ID', text)) C1.Add('PC_VALIDATE_COMPLETED');
        else C1.Raise('C1_W6_PC_VALIDATE_PASSWORLD_FAILED');
    }
}
