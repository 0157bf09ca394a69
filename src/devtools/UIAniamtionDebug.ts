import { Component } from '../engine/Component';
import { UIButton } from '../widgets/buttons/UIButton';
import { UIAnimation } from '../widgets/movements/UIAnimation';
import { UIBlinkEyesEffect } from '../widgets/movements/UIBlinkEyesEffect';
import { Slider } from '../widgets/sliders/Slider';
import type { UISlider } from '../widgets/sliders/UISlider';
import type { UILabel } from '../widgets/texts/UILabel';

/** Steps through a clip frame by frame, with eyes that may blink along. */
export class UIAniamtionDebug extends Component {
    protected _animation: UIAnimation | null = null;
    /** The clip that is driven; the animation's own one where none is named. */
    protected _clip = '';
    protected _frameRate = 30;
    protected _startBtn: UIButton | null = null;
    protected _startLabel: UILabel | null = null;
    protected _pauseBtn: UIButton | null = null;
    protected _pauseLabel: UILabel | null = null;
    protected _slider: UISlider | null = null;
    protected _progressLabel: UILabel | null = null;
    protected _prevFrameBtn: UIButton | null = null;
    protected _nextFrameBtn: UIButton | null = null;
    protected _blinkEffect: UIBlinkEyesEffect | null = null;
    private _currentFrame = 0;
    /** Playback has just moved the slider: the finger that takes it over only stops that. */
    private _dirty = false;
    private _isPaused = false;

    /** Another clip, from its first frame. */
    Drive(animation: UIAnimation, clip: string) {
        this.Release();
        this._animation = animation;
        this._clip = clip;
        this.Take();
    }

    override OnEnable() {
        this._startBtn?.Node.On(UIButton.EventClick, this.OnStartBtnClick, this);
        this._pauseBtn?.Node.On(UIButton.EventClick, this.OnStopBtnClick, this);
        this._prevFrameBtn?.Node.On(UIButton.EventClick, () => this.Step(-1), this);
        this._nextFrameBtn?.Node.On(UIButton.EventClick, () => this.Step(1), this);
        this._slider?.Node.On(Slider.EventSlide, this.OnSliderChanged, this);
        this._blinkEffect?.Node.On(UIBlinkEyesEffect.EventType.Finished, () => this.Blink(false), this);
        this.Take();
    }

    override LateUpdate() {
        const animation = this._animation;
        if (!this.IsPlaying || this._isPaused || !animation) return;
        this.ShowFrame(Math.ceil(animation.Time * this._frameRate));
        if (this._slider) this._slider.Progress = this._currentFrame / this.Total;
        this._dirty = true;
    }

    override OnDisable() {
        const parts = [this._startBtn, this._pauseBtn, this._prevFrameBtn, this._nextFrameBtn, this._slider];
        for (const part of [...parts, this._blinkEffect]) part?.Node.OffOwner(this);
        this.Release();
    }

    private get IsPlaying() {
        return this._animation !== null && this._animation.Current !== '';
    }

    /** A clip without an end is seen for its first ten seconds. */
    private get Total() {
        return Math.ceil(Math.min(10, this._animation?.Length(this._clip) ?? 0) * this._frameRate);
    }

    private Take() {
        this._animation?.Node.On(UIAnimation.EventFinished, () => this.Say('开始', '暂停'), this);
        this.ShowFrame(0);
        this.SampleAnimation();
    }

    private Release() {
        if (!this._animation?.IsValid) return;
        this._animation.Stop();
        this._animation.Node.OffOwner(this);
    }

    private ShowFrame(frame: number) {
        this._currentFrame = frame;
        if (this._progressLabel) this._progressLabel.Text = `${frame}/${this.Total}`;
    }

    /** Exactly this frame stands there, and nothing plays. */
    private SampleAnimation() {
        if (this.IsPlaying) this.Halt();
        this._animation?.Pose(this._clip, this._currentFrame / this._frameRate);
    }

    private Halt() {
        this._animation?.Stop();
        this._isPaused = false;
        this.Say('开始', '暂停');
    }

    private Step(way: number) {
        const frame = this._currentFrame + way;
        if (frame < 0 || frame > this.Total) return;
        this.ShowFrame(frame);
        this.SampleAnimation();
    }

    private OnSliderChanged() {
        if (this._dirty) {
            this._dirty = false;
            return;
        }
        this.ShowFrame(Math.round((this._slider?.Progress ?? 0) * this.Total));
        this.SampleAnimation();
    }

    private OnStartBtnClick() {
        const starts = !this.IsPlaying;
        if (starts) {
            this._animation?.Play(this._clip);
            this.Say('结束', '暂停');
        } else this.Halt();
        this.Blink(starts);
    }

    /** Holds the clip, or lets it go on. */
    private OnStopBtnClick() {
        if (!this.IsPlaying) return;
        this._isPaused = !this._isPaused;
        if (this._isPaused) this._animation?.Pause();
        else this._animation?.Resume();
        this.Say('结束', this._isPaused ? '恢复' : '暂停');
    }

    private Blink(isOn: boolean) {
        const effect = this._blinkEffect;
        if (!effect) return;
        effect.Node.Active = isOn;
        if (isOn) effect.Play();
        else effect.Stop();
    }

    private Say(start: string, pause: string) {
        if (this._startLabel) this._startLabel.Text = start;
        if (this._pauseLabel) this._pauseLabel.Text = pause;
    }
}
