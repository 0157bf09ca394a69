import { host } from '../../engine/Engine';
import type { PlatformAd, PlatformError } from '../Vendors';

/** Milliseconds in which an ad may still appear after an error: platforms also report the try that is made again. */
const PATIENCE = 5000;

/** Hears what becomes of one showing: it ends once, closed or failed. */
export interface AdListener {
    opened?(): void;
    /** `isEnded` tells whether it was watched to its end; some platforms keep it to themselves. */
    closed(isEnded?: boolean): void;
    failed(error: PlatformError): void;
}

/** An ad of a mini-game platform, shown as often as one likes, one showing after the other. */
export class AdScreen {
    private listener?: AdListener;
    private isSeen = false;

    constructor(private readonly object: PlatformAd) {
        object.onClose((how) => this.end(this.listener, ({ closed }) => closed(how?.isEnded)));
        object.onError((error) => {
            const { listener } = this;
            const fail = () => this.end(listener, ({ failed }) => failed(error));
            if (this.isSeen) fail();
            else host.clock.After(PATIENCE, () => this.isSeen || fail());
        });
    }

    load() {
        return this.object.load();
    }

    /** What was not fetched ahead may have to be loaded first: `isPatient` tries twice. */
    show(listener: AdListener, isPatient: boolean) {
        const { object } = this;
        this.listener = listener;
        this.isSeen = false;
        /** It may have ended meanwhile: then nothing must appear any more. */
        const again = () => (this.listener === listener ? object.show() : undefined);
        const seen = isPatient ? object.show().catch(() => object.load().then(again, again)) : object.show();
        seen.then(
            () => {
                if (this.listener !== listener) return;
                this.isSeen = true;
                listener.opened?.();
            },
            (error) => this.end(listener, ({ failed }) => failed(error)),
        );
    }

    /** Does not take away what the player still looks at. */
    destroy() {
        const gone = () => this.object.destroy();
        if (this.listener) this.listener = { closed: gone, failed: gone };
        else gone();
    }

    private end(listener: AdListener | undefined, tell: (listener: AdListener) => void) {
        if (!listener || this.listener !== listener) return;
        this.listener = undefined;
        tell(listener);
    }
}
