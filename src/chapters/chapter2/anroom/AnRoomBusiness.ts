import { C2, ChapterBusiness } from '../C2';

/** Nobody leaves 安婕 before it is clear which medicine she needs. */
export class AnRoomBusiness extends ChapterBusiness {
    override OnEnable() {
        const knows = C2.Told('PictureLeaflet') || C2.Picked('VitaminPills', 'CoughSyrup', 'StomachPills', 'ColdPills');
        if (!knows) C2.HoldMap('Medicine');
    }
}
