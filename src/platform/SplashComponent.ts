import { AudioDefine } from '../audio/AudioDefine';
import { GameAudioMgr } from '../audio/GameAudioMgr';
import { EventDefine } from '../core/EventDefine';
import { EventSingle } from '../core/EventSingle';
import { Platform } from '../core/Platform';
import { Component } from '../engine/Component';
import type { DisplayNode } from '../engine/DisplayNode';
import { host } from '../engine/Engine';
import { Tween } from '../engine/Tween';
import { ResMgr } from '../res/ResMgr';

/** How long each picture of the drawing stays, in seconds, and what is heard as it appears. */
const splashes = [
    { stay: 1, sound: AudioDefine.AUDIO_907 },
    { stay: 1, sound: AudioDefine.AUDIO_908 },
    { stay: 2, sound: undefined },
];

/**
 * Shows the studio's pictures one after the other, and then lets the music begin. A browser shows none and only waits a
 * moment; phones have a splash screen of their own.
 */
export class SplashComponent extends Component {
    override Start() {
        if (Platform.IsNative) this.Node.Active = false;
        else if (Platform.IsBrowser) host.clock.After(1000, () => this.Finish());
        else {
            ResMgr.Instance.LoadPrefabAsync('Splash/Prefabs/Splash').On((load) => {
                const drawing = load.GetResult();
                if (drawing) this.Node.Add(drawing);
                this.Show(drawing?.Children ?? [], 0);
            });
        }
    }

    private Show(images: readonly DisplayNode[], index: number) {
        for (const [other, image] of images.entries()) image.Active = other === index;
        const [image, splash] = [images[index], splashes[index]];
        if (!image || !splash) {
            this.Finish();
            return;
        }
        image.Opacity = 0;
        if (splash.sound !== undefined) GameAudioMgr.Instance.PlaySound(splash.sound);
        new Tween(image)
            .To(0.5, { Opacity: 255 })
            .Delay(splash.stay)
            .To(0.5, { Opacity: 0 })
            .Call(() => this.Show(images, index + 1))
            .Start();
    }

    private Finish() {
        this.Node.Active = false;
        EventSingle.Instance.Dispatch(EventDefine.SPLASH_FINISHED);
    }
}
