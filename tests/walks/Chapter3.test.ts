import { TestChapter } from '../TestChapter';

TestChapter('Chapter3');
