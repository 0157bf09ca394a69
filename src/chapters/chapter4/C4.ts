import { C4DataMgr } from '../../state/C4DataMgr';
import { EC4ProgressDefine } from '../../state/C4Progress';
import { ChapterCtrl } from '../ChapterCtrl';
import { ChapterWords } from '../ChapterWords';

export { DefineView } from '../../view/DefineView';
export { UIKeys } from '../../view/UIKeys';
export { ChapterBusiness } from '../ChapterBusiness';

/** What the studio and 绫花's room say. */
export const C4 = new ChapterWords(EC4ProgressDefine, () => C4DataMgr.Instance);

/** A screen of chapter 4. */
export abstract class C4Ctrl<Model extends object> extends ChapterCtrl<Model, typeof EC4ProgressDefine> {
    protected readonly Words = C4;
}
