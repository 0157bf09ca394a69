import { Singleton } from '../../../core/Singleton';
import { AppDataMgr } from '../../../state/AppDataMgr';
import type { ChapterType } from '../../../state/ChapterType';
import type { HintTree } from './HintTree';

/** Plants each chapter's hints; the first and the last part of the story have none. */
export type HintTrees = Readonly<Partial<Record<ChapterType, () => HintTree>>>;

/** Gives the hint that fits the player's progress. */
export class HintMgr extends Singleton {
    static get Instance() {
        return Singleton.Of(HintMgr);
    }

    private _trees: HintTrees = {};
    private _tree?: HintTree;

    Init(trees: HintTrees) {
        this._trees = trees;
    }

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
        return this._trees[AppDataMgr.Instance.CurrentChapter]?.();
    }
}
