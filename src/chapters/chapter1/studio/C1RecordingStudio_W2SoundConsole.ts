import type { C1RecordingStudio_W2SoundConsoleModel } from '#models';
import { C1, C1Ctrl, DefineView, UIKeys } from '../C1';

/** The highest step of a fader, and so its number of lamps. */
const Lamps = 9;

/** The console from near: six faders, each with a column of lamps that shows how far it is pushed. */
export class C1RecordingStudio_W2SoundConsoleCtrl extends C1Ctrl<C1RecordingStudio_W2SoundConsoleModel> {
    private _steps: readonly number[] = [];

    OnShow() {
        const { SoundConsole } = this.ViewModel;
        this._steps = C1.Progress.SoundConsolePassword;
        SoundConsole.Setup(this._steps);
        this.ShowLamps();
        this.OnSignal(SoundConsole.SliderEvents, this.OnSlide);
        this.Draw(() => {
            this.ViewModel.Awake.Active = C1.Has('SOUND_CONSOLE_COMPLETED');
        });
        this.OnFlag('SOUND_CONSOLE_COMPLETED', () => {
            C1.Tip('SoundConsoleWorks');
            C1.Sound('SoundConsoleWakes');
        });
    }

    /** Heard at every move of the finger, also within a step. */
    private OnSlide(steps: readonly number[]) {
        const hasMoved = steps.some((step, fader) => step !== this._steps[fader]);
        this._steps = steps;
        if (!hasMoved) return;
        C1.Sound('SliderMoves');
        this.ShowLamps();
        this.CheckSoon(this.Check);
    }

    /** The faders stay where they were left, right or wrong. */
    private Check() {
        C1.Progress.SoundConsolePassword = this._steps;
        if (C1.Fits('SOUND_CONSOLE_PASSWORD_ID', this._steps.join(''))) C1.Add('SOUND_CONSOLE_COMPLETED');
    }

    private ShowLamps() {
        const { Lamps1, Lamps2, Lamps3, Lamps4, Lamps5, Lamps6 } = this.ViewModel;
        for (const [fader, lamps] of [Lamps1, Lamps2, Lamps3, Lamps4, Lamps5, Lamps6].entries()) {
            lamps.Fill = { from: 'bottom', part: (this._steps[fader] ?? 0) / Lamps };
        }
    }
}

export const C1RecordingStudio_W2SoundConsole = DefineView(
    UIKeys.C1RecordingStudio_W2SoundConsole,
    C1RecordingStudio_W2SoundConsoleCtrl,
);
