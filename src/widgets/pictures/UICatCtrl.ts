import { Component } from '../../engine/Component';
import type { DisplayNode } from '../../engine/DisplayNode';
import { host } from '../../engine/Engine';

/** Shows one of the cat's poses. */
export class UICatCtrl extends Component {
    protected _cats: readonly DisplayNode[] = [];
    protected _fixedPos = 1;

    SetRandomPos() {
        this.Show(Math.floor(host.clock.Random() * this._cats.length));
    }

    SetFixedPos() {
        this.Show(this._fixedPos);
    }

    private Show(pos: number) {
        for (const [index, cat] of this._cats.entries()) cat.Active = index === pos;
    }
}
