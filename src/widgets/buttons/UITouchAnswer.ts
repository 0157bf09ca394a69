import { AudioDefine, type TipDefine } from '#numbers';
import { GameAudioMgr } from '../../audio/GameAudioMgr';
import { Component } from '../../engine/Component';
import { stage } from '../../engine/Engine';
import { Nudge } from '../../engine/Guise';
import type { TouchEvent } from '../../engine/TouchEvent';
import { TIP } from '../../view/Tip';
import { UIPanel } from '../../view/UIPanel';

const sounds = {
    wood: AudioDefine.AUDIO_901,
    metal: AudioDefine.AUDIO_902,
    glass: AudioDefine.AUDIO_903,
    cloth: AudioDefine.AUDIO_904,
    paper: AudioDefine.AUDIO_905,
};

/** Something in a room that has no part in the story, and answers a touch all the same: nobody shall think it is broken. */
export class UITouchAnswer extends Component {
    protected _material: keyof typeof sounds = 'wood';
    /** Degrees by which it swings from its origin; without them it gives way as a whole. */
    protected _swing = 0;
    /** What the player thinks of it: a drawing writes the remark's name. */
    protected _remark?: TipDefine;

    /** For a thing of which the player thinks otherwise later, or nothing. */
    set Remark(remark: TipDefine | undefined) {
        this._remark = remark;
    }

    override OnEnable() {
        this.Node.On('touch-start', this.OnTouch, this);
        this.Node.On('touch-move', passOn, this);
        this.Node.On('touch-end', passOn, this);
    }

    override OnDisable() {
        this.Node.OffOwner(this);
    }

    private OnTouch(event: TouchEvent) {
        if (event.Stopped) return;
        event.Stopped = true;
        event.PassThrough = this.IsBefore(event);
        Nudge(this.Node, this._swing ? { Angle: this._swing } : { Scale: 0.96 });
        GameAudioMgr.Instance.PlaySound(sounds[this._material]);
        // What lies behind it speaks for itself.
        if (this._remark && !event.PassThrough) TIP(this._remark);
    }

    /**
     * Whether something else on its screen wants the touch too. What lies behind the screen must not have it, nor what
     * is there only to answer, when this has an answer of its own.
     */
    private IsBefore({ X: x, Y: y }: TouchEvent) {
        let screen = this.Node;
        while (screen.Parent && !screen.GetComponent(UIPanel)) screen = screen.Parent;
        const behind = stage.Pointer.Behind(this.Node, x, y)?.listener;
        if (!behind || (this._remark && behind.GetComponent(UITouchAnswer))) return false;
        // What it stands in, such as a street that scrolls, hears of the touch anyway.
        return behind.IsInside(screen) && !this.Node.IsInside(behind);
    }
}

/** What lies beneath wants a touch from its beginning to its end. */
function passOn(event: TouchEvent) {
    event.Stopped = true;
    event.PassThrough = true;
}
