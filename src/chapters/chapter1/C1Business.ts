import { ChapterBusiness } from '../ChapterBusiness';

/** What no single room owns: where the iron gets its cord and its water. */
export class C1Business extends ChapterBusiness {
    override OnEnable() {
        this.OnJoined('SteamIron', 'PowerCord', 'IronBelongsOnBoard');
        this.OnJoined('SteamIron', 'WaterBottle', 'IronBelongsOnBoard');
    }
}
