import type { Async } from '../core/Async';
import type { AsyncResult } from '../core/AsyncResult';
import { Log } from '../core/Log';
import type { SpriteFrame } from '../engine/assets/Asset';

/** Whoever loads a picture and keeps it: the `Res` of a screen's context, so that the picture goes with the screen. */
export interface PictureSource {
    LoadAsync(path: string, kind: 'picture'): AsyncResult<SpriteFrame>;
    Recycle(asset: SpriteFrame): void;
}

/** The picture that a control waits for. A new request, or `Cancel`, makes it forget the one before. */
export class PictureLoad {
    private _pending: Async | null = null;

    /** `show` hears of a picture that arrived; a failure is logged, and the control stays as it is. */
    Start(res: PictureSource, path: string, show: (frame: SpriteFrame) => void) {
        const load = res.LoadAsync(path, 'picture');
        this._pending = load;
        load.On(() => {
            if (this._pending !== load) return;
            this._pending = null;
            if (load.Result) show(load.Result);
            else Log.Error(`picture ${path}:`, load.Error);
        });
    }

    Cancel() {
        this._pending = null;
    }
}
