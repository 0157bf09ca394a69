import { Component } from '../engine/Component';

/** Stands on the root of every screen. It takes the touches that nothing on the screen wants, so none falls through. */
export class UIPanel extends Component {
    /** The layer on which the screen is shown when its opener names none. */
    protected _layerName = '';
    /** It is only to be watched: meanwhile the buttons in the corner wait for a touch. */
    protected _isFilm = false;

    get LayerName() {
        return this._layerName;
    }

    get IsFilm() {
        return this._isFilm;
    }

    override OnEnable() {
        this.Node.On('touch-start', this.Take, this);
    }

    override OnDisable() {
        this.Node.Off('touch-start', this.Take, this);
    }

    private Take() {}
}
