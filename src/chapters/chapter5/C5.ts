import { C5DataMgr } from '../../state/C5DataMgr';
import { EC5ProgressDefine } from '../../state/C5Progress';
import { ChapterCtrl } from '../ChapterCtrl';
import { ChapterWords } from '../ChapterWords';

export { DefineView } from '../../view/DefineView';
export { UIKeys } from '../../view/UIKeys';
export { ChapterBusiness } from '../ChapterBusiness';

/** What the dark room, the office, the corridor and the stage say. */
export const C5 = new ChapterWords(EC5ProgressDefine, () => C5DataMgr.Instance);

/** A screen of chapter 5. */
export abstract class C5Ctrl<Model extends object> extends ChapterCtrl<Model, typeof EC5ProgressDefine> {
    protected readonly Words = C5;
}
