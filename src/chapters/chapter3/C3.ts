import type { Tips } from '#names';
import { C3DataMgr } from '../../state/C3DataMgr';
import { EC3ProgressDefine } from '../../state/C3Progress';
import { ChapterCtrl } from '../ChapterCtrl';
import { ChapterWords } from '../ChapterWords';

export { DefineView } from '../../view/DefineView';
export { UIKeys } from '../../view/UIKeys';
export { ChapterBusiness } from '../ChapterBusiness';

/** What the dressing room and 方纺's room say. */
export const C3 = new ChapterWords(EC3ProgressDefine, () => C3DataMgr.Instance);

/**
 * What the player thinks of a thing of hers before she has asked for a dress. Who knows by then what belongs to the dress
 * hears why it has to wait.
 */
export function TipBeforeDress(remark: keyof typeof Tips) {
    C3.Tip(C3.Picked('DressSketch') ? 'DressMustWait' : remark);
}

/** How long the cloth has to be that covers the hole in the ceiling. */
export const CeilingHole = 50;

/** A screen of chapter 3. */
export abstract class C3Ctrl<Model extends object> extends ChapterCtrl<Model, typeof EC3ProgressDefine> {
    protected readonly Words = C3;
}
