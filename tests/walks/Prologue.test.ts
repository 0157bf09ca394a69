import { TestChapter } from '../player/TestChapter';

TestChapter('Prologue');
