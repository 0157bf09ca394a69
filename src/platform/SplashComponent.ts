import { AudioDefine } from '#numbers';
import { GameAudioMgr } from '../audio/GameAudioMgr';
import { EventDefine } from '../core/events/EventDefine';
import { EventSingle } from '../core/events/EventSingle';
import { Platform } from '../core/Platform';
import { Component } from '../engine/Component';
import type { DisplayNode } from '../engine/DisplayNode';
import { host, stage } from '../engine/Engine';
import { Tween } from '../engine/Tween';
import { ResMgr } from '../res/ResMgr';

/** How long each picture of the drawing stays, in seconds, and what is heard as it appears. */
const splashes = [
    { stay: 1, sound: AudioDefine.AUDIO_907 },
    { stay: 1, sound: AudioDefine.AUDIO_908 },
    { stay: 2, sound: undefined },
];

/** Seconds in which a picture comes and goes, and in which it goes when the player has seen enough. */
const FadeTime = 0.5;
const HurryTime = 0.15;

/**
 * Shows the studio's pictures one after the other, and then lets the music begin. A tap or a key leads on to the next. A
 * browser shows none and only waits a moment; phones have a splash screen of their own.
 */
export class SplashComponent extends Component {
    private _images: readonly DisplayNode[] = [];
    private _index = -1;

    override Start() {
        if (Platform.IsNative) this.Node.Active = false;
        else if (Platform.IsBrowser) host.clock.After(1000, () => this.Finish());
        else {
            ResMgr.Instance.LoadPrefabAsync('Splash/Prefabs/Splash').On((load) => {
                const drawing = load.GetResult();
                if (drawing) this.Node.Add(drawing);
                this._images = drawing?.Children ?? [];
                drawing?.On('touch-start', this.Hurry, this);
                host.system.events.On('key', this.Hurry, this);
                this.Next();
            });
        }
    }

    private Next() {
        this._index++;
        for (const [other, image] of this._images.entries()) image.Active = other === this._index;
        const [image, splash] = [this._images[this._index], splashes[this._index]];
        if (!image || !splash) {
            this.Finish();
            return;
        }
        image.Opacity = 0;
        if (splash.sound !== undefined) GameAudioMgr.Instance.PlaySound(splash.sound);
        new Tween(image)
            .To(FadeTime, { Opacity: 255 })
            .Delay(splash.stay)
            .To(FadeTime, { Opacity: 0 })
            .Call(() => this.Next())
            .Start();
    }

    private Hurry() {
        const image = this._images[this._index];
        if (!image) return;
        stage.Tweens.StopAll(image);
        new Tween(image)
            .To(HurryTime, { Opacity: 0 })
            .Call(() => this.Next())
            .Start();
    }

    private Finish() {
        host.system.events.OffOwner(this);
        this.Node.Active = false;
        EventSingle.Instance.Dispatch(EventDefine.SPLASH_FINISHED);
    }
}
