import { TestChapter } from '../TestChapter';

TestChapter('Prologue');
