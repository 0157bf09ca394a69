import { TestChapter } from '../TestChapter';

TestChapter('Chapter4');
