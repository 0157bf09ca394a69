import { UILayout } from './UILayout';

/** Puts its children in rows, from the upper left corner, where the first one's (0, 0) is the node's own. */
export class UIGridLayout extends UILayout {
    protected _columns = 1;

    override UpdateLayout() {
        const shown = this.Node.Children.filter((child) => child.Active);
        for (const [index, child] of shown.entries()) {
            const column = index % this._columns;
            const row = Math.floor(index / this._columns);
            child.MoveTo(column * (child.Width + this._spacing), -row * (child.Height + this._spacing));
        }
    }
}
