import { TestChapter } from '../TestChapter';

TestChapter('Chapter1');
