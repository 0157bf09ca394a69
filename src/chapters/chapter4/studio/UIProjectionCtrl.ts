import { Component } from '../../../engine/Component';
import type { UIMultiSprite } from '../../../widgets/pictures/UIMultiSprite';

/** Coloured light on the curtain, and the film that can be read where the cloth has its colour. */
export class UIProjectionCtrl extends Component {
    protected _light: UIMultiSprite | null = null;
    protected _projection: UIMultiSprite | null = null;

    /** `projection` below 0: light alone. */
    Show(light: number, projection: number) {
        show(this._light, light);
        show(this._projection, projection);
    }

    Hide() {
        this.Show(-1, -1);
    }
}

function show(pictures: UIMultiSprite | null, index: number) {
    if (!pictures) return;
    pictures.Node.Active = index >= 0;
    if (index >= 0) pictures.Index = index;
}
