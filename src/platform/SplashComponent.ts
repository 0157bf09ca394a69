import { EventDefine } from '../core/EventDefine';
import { EventSingle } from '../core/EventSingle';
import { Platform } from '../core/Platform';
import { Component } from '../engine/Component';
import { host } from '../engine/Engine';
import { Tween } from '../engine/Tween';

/**
 * Shows its node's children one after the other, the studio's names, and then lets the music begin. A browser shows
 * none and only waits a moment; phones have a splash screen of their own.
 */
export class SplashComponent extends Component {
    override Start() {
        const images = this.Node.Children;
        for (const image of images) image.Opacity = 0;
        if (Platform.IsNative) this.Node.Active = false;
        else if (Platform.IsBrowser) host.clock.After(1000, () => this.Finish());
        else this.Show(0);
    }

    private Show(index: number) {
        const image = this.Node.Children[index];
        if (!image) {
            this.Finish();
            return;
        }
        new Tween(image)
            .To(0.5, { Opacity: 255 })
            .Delay(1)
            .To(0.5, { Opacity: 0 })
            .Call(() => this.Show(index + 1))
            .Start();
    }

    private Finish() {
        this.Node.Active = false;
        EventSingle.Instance.Dispatch(EventDefine.SPLASH_FINISHED);
    }
}
