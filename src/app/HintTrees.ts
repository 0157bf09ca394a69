import { C1HintTree } from '../chapters/chapter1/C1HintTree';
import { C2HintTree } from '../chapters/chapter2/C2HintTree';
import type { HintTrees } from '../game/systems/hints/HintMgr';
import { ChapterType } from '../state/ChapterType';

export const hintTrees: HintTrees = {
    [ChapterType.Chapter1]: C1HintTree,
    [ChapterType.Chapter2]: C2HintTree,
};
