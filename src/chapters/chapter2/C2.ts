import { C2DataMgr } from '../../state/C2DataMgr';
import { EC2ProgressDefine } from '../../state/C2Progress';
import { ChapterCtrl } from '../ChapterCtrl';
import { ChapterWords } from '../ChapterWords';

export { DefineView } from '../../view/DefineView';
export { UIKeys } from '../../view/UIKeys';
export { ChapterBusiness } from '../ChapterBusiness';

/** What the practice room and 安婕's room say. */
export const C2 = new ChapterWords(EC2ProgressDefine, () => C2DataMgr.Instance);

/** A screen of chapter 2. */
export abstract class C2Ctrl<Model extends object> extends ChapterCtrl<Model, typeof EC2ProgressDefine> {
    protected readonly Words = C2;
}
