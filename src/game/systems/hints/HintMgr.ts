import { Singleton } from '../../../core/Singleton';
import { Chapters } from '../../flow/Chapters';
import type { HintTree } from './HintTree';

/** Gives the hint that fits the player's progress. */
export class HintMgr extends Singleton {
    static get Instance() {
        return Singleton.Of(HintMgr);
    }

    private _tree?: HintTree;

    GetHint(otherwise: number) {
        this._tree ??= this.Plant();
        return this._tree?.GetHint(otherwise) ?? otherwise;
    }

    /** The first thing undone, whatever was asked before. */
    GetFirstHint(otherwise: number) {
        return this.Plant()?.GetHint(otherwise) ?? otherwise;
    }

    /** At the end of a chapter or its scene: the next request begins from the roots. */
    Clear() {
        this._tree = undefined;
    }

    private Plant() {
        return Chapters.Instance.Current?.hints();
    }
}
