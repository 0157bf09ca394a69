import { TestChapter } from '../player/TestChapter';

TestChapter('Chapter3');
