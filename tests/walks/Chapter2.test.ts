import { TestChapter } from '../TestChapter';

TestChapter('Chapter2');
