import { C1, ChapterBusiness } from '../C1';

/** The rule of the bedroom's third wall: how the glass cabinet opens. */
export class C1BedchamberW3Business extends ChapterBusiness {
    override OnEnable() {
        this.OnEvent('C1_W3_GLASSLOCK_VALIDATE_PASSWORD', this.OnCode);
    }

    private OnCode(code: string, positions: readonly number[]) {
        if (C1.Has('GLASS_DOOR_OPENED')) return;
        C1.Progress.ShoesPassword = positions;
        if (C1.Fits('C1_SHOES_PASSWORD_ID', code)) C1.Add('GLASS_DOOR_OPENED');
        else if (C1.Fits('C1_SHOES_ERROR_PASSWORD_ID', code)) C1.Tip('TIP_2233');
    }
}
