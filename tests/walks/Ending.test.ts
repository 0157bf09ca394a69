import { TestChapter } from '../TestChapter';

TestChapter('Ending');
