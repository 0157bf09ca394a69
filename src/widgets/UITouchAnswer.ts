import { AudioDefine } from '../audio/AudioDefine';
import { GameAudioMgr } from '../audio/GameAudioMgr';
import { Component } from '../engine/Component';
import { Nudge } from '../engine/Guise';
import type { TouchEvent } from '../engine/TouchEvent';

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
        passOn(event);
        Nudge(this.Node, this._swing ? { Angle: this._swing } : { Scale: 0.96 });
        GameAudioMgr.Instance.PlaySound(sounds[this._material]);
    }
}

/** It may hang in front of something that does more, and that wants a touch from its beginning to its end. */
function passOn(event: TouchEvent) {
    event.Stopped = true;
    event.PassThrough = true;
}
