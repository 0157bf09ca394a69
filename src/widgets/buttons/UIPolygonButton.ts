import { AudioDefine } from '#numbers';
import { GameAudioMgr } from '../../audio/GameAudioMgr';
import type { TouchEvent } from '../../engine/TouchEvent';
import { KGUIEvent } from '../KGUIEvent';
import { UIPolygon } from './UIPolygon';

/** A finger that slid further than this meant something else. */
const TapRange = 20;

/** A tap area that ends at its outline. */
export class UIPolygonButton extends UIPolygon {
    protected _audioId: number = AudioDefine.AUDIO_3;

    readonly OnNodeClicked = new KGUIEvent();

    override OnEnable() {
        this.Node.On('touch-end', this.OnTouchEnd, this);
        this.Node.On('touch-cancel', this.OnTouchCancel, this);
    }

    override OnDisable() {
        this.Node.OffOwner(this);
    }

    private OnTouchEnd(event: TouchEvent) {
        if (event.Stopped || Math.hypot(event.X - event.StartX, event.Y - event.StartY) > TapRange) return;
        if (this.Contains(event.Place)) this.OnNodeClicked.dispatch();
        if (this._audioId > 0) GameAudioMgr.Instance.PlaySound(this._audioId);
    }

    private OnTouchCancel(event: TouchEvent) {
        event.PassThrough = true;
    }
}
