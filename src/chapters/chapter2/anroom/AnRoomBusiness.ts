import { C2, ChapterBusiness } from '../C2';
import { medicines } from '../practice/Medicines';

/** Nobody leaves 安婕 before it is clear which medicine she needs. */
export class AnRoomBusiness extends ChapterBusiness {
    override OnEnable() {
        const knows = C2.Told('PictureLeaflet') || C2.Picked(...medicines);
        if (!knows) C2.HoldMap('Medicine');
    }
}
