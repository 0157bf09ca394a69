import { Component } from '../../../engine/Component';
import type { DisplayNode } from '../../../engine/DisplayNode';
import type { UISpine } from '../../../widgets/movements/UISpine';
import type { LDirection } from './LActor';

/** What the chase shows of one that runs. It only follows the world. */
export class VChaseEntity<Clip extends string = string> extends Component {
    /** Mirrored for the way it faces. */
    protected _image: DisplayNode | null = null;
    protected _ani: UISpine | null = null;
    private _clip?: Clip;

    override OnDisable() {
        this._clip = undefined;
    }

    protected Place(x: number, direction: LDirection) {
        this.Node.X = x;
        if (this._image) this._image.ScaleX = direction;
    }

    /** Goes on as it is while it is asked for the same. */
    protected Move(clip: Clip) {
        if (clip === this._clip) return;
        this._clip = clip;
        this._ani?.Play(clip);
    }
}
