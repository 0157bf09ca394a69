import { Chapter1 } from '../chapters/chapter1/Chapter1';
import { Chapter2 } from '../chapters/chapter2/Chapter2';
import { Chapter3 } from '../chapters/chapter3/Chapter3';
import { Chapter4 } from '../chapters/chapter4/Chapter4';
import { Chapter5 } from '../chapters/chapter5/Chapter5';

/** In the order of the story. */
export const chapters = [Chapter1, Chapter2, Chapter3, Chapter4, Chapter5] as const;
