import { C4DataMgr } from '../../state/C4DataMgr';
import { EC4ProgressDefine } from '../../state/C4Progress';
import { ChapterWords } from '../ChapterWords';

/** What the studio and 绫花's room say. */
export const C4 = new ChapterWords(EC4ProgressDefine, () => C4DataMgr.Instance);
