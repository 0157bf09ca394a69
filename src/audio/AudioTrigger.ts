import { Component } from '../engine/Component';
import type { TouchEvent } from '../engine/TouchEvent';
import { GameAudioMgr } from './GameAudioMgr';

/** Some places keep music silent until they are touched: the first touch on this node begins it again. */
export class AudioTrigger extends Component {
    override OnEnable() {
        this.Node.On('touch-start', this.OnTouch, this);
    }

    override OnDisable() {
        this.Node.Off('touch-start', this.OnTouch, this);
    }

    private OnTouch(touch: TouchEvent) {
        touch.PassThrough = true;
        GameAudioMgr.Instance.ReactiveBGM();
        this.Node.Off('touch-start', this.OnTouch, this);
    }
}
