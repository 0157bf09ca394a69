import { C1DataMgr } from '../../state/C1DataMgr';
import { EC1ProgressDefine } from '../../state/C1Progress';
import { ChapterCtrl } from '../ChapterCtrl';
import { ChapterWords } from '../ChapterWords';

export { DefineView } from '../../view/DefineView';
export { UIKeys } from '../../view/UIKeys';

/** What the bedroom and the recording studio say. */
export const C1 = new ChapterWords(EC1ProgressDefine, () => C1DataMgr.Instance);

/** A screen of chapter 1. */
export abstract class C1Ctrl<Model extends object> extends ChapterCtrl<Model, typeof EC1ProgressDefine> {
    protected readonly Words = C1;
}
