import { UIRoundCornerNew } from './UIRoundCornerNew';

/** A panel whose corners are round by a part of half its shorter side: 1 makes a pill of it. */
export class UIRoundCorner extends UIRoundCornerNew {
    protected override _radius = 0.5;
    protected override _color = '#00ff00';

    protected override get Rounding() {
        const { Width: width, Height: height } = this.Node;
        return Math.floor(Math.min(width, height) / 2) * this._radius;
    }
}
