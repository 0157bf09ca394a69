import { AudioDefine } from '#numbers';
import { GameAudioMgr } from '../../audio/GameAudioMgr';
import { Slider } from './Slider';

/** A slider whose handle rests on whole steps from 0 to `Max`, with a sound for each step. */
export class UIStepSlider extends Slider {
    protected _max = 10;
    protected _audioId: number = AudioDefine.AUDIO_367;
    private _step = 0;
    /** Steps make no sound. */
    mute = false;

    get Max() {
        return this._max;
    }

    get Step() {
        return this._step;
    }

    set Step(step: number) {
        this.Progress = step / this._max;
    }

    override Ready() {
        this._step = Math.round(this._progress * this._max);
    }

    protected override PlaceHandle() {
        const step = Math.round(this._progress * this._max);
        if (step === this._step) return;
        this._step = step;
        this.MoveHandle(step / this._max);
        if (!this.mute) GameAudioMgr.Instance.PlaySoundNoRepeated(this._audioId);
    }
}
