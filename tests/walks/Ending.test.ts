import { TestChapter } from '../player/TestChapter';

TestChapter('Ending');
