import { TestChapter } from '../TestChapter';

TestChapter('Chapter5');
