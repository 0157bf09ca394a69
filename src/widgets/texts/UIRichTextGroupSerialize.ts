import { UIGroupSerialize } from '../buttons/UIGroupSerialize';
import type { UIRichText } from './UIRichText';

/** Rich texts that belong together, such as the lines of a letter. */
export class UIRichTextGroupSerialize extends UIGroupSerialize<UIRichText> {}
