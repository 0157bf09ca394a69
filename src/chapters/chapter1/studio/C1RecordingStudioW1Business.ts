import { C1, ChapterBusiness } from '../C1';

/** The rules of the studio's first wall. */
export class C1RecordingStudioW1Business extends ChapterBusiness {
    override OnEnable() {
        this.OnEvent('C1_W5_PICKUP_WATER', () => C1.Pick('WaterBottle'));
    }
}
