import type { SpriteFrame } from '../../engine/assets/Asset';
import type { AssetModule } from '../../res/AssetModule';

/** The picture that a control waits for. A new request, or `Cancel`, makes it forget the one before. */
export class PictureLoad {
    private _pending: object | null = null;

    /** `show` hears of a picture that arrived; when none does, the control stays as it is. */
    Start(res: AssetModule, path: string, show: (frame: SpriteFrame) => void) {
        const load = res.LoadAsync(path, 'picture');
        this._pending = load;
        load.Then((frame) => {
            if (this._pending !== load) return res.Recycle(frame);
            this._pending = null;
            show(frame);
        });
    }

    get IsWaiting() {
        return this._pending !== null;
    }

    Cancel() {
        this._pending = null;
    }
}
