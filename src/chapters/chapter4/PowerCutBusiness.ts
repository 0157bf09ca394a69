import { AppDataMgr } from '../../state/AppDataMgr';
import { PageKeys } from '../../view/PageKeys';
import { C4, ChapterBusiness, UIKeys } from './C4';

/**
 * Whether the second wall itself shows how dark it is: there the beauty lamp glows. Any close-up over it but the poster
 * lies in the dark of all other walls.
 */
export function IsWallDark() {
    const { Far, Nears } = AppDataMgr.Instance;
    const [lowest = UIKeys.C4LingRoom_W2Poster.name] = Nears;
    const isWallSeen = Far === UIKeys.C4LingRoom_W2.name && lowest === UIKeys.C4LingRoom_W2Poster.name;
    return isWallSeen && C4.Has('LINGROOM_POWER_DISCONNECT');
}

/**
 * 绫花's room is as dark as the record says. Who cuts the power only writes it down: nothing can be touched until
 * the light has gone, and then `C4_POWER_OFF_ANIM_FINISHED` is raised, also where the dark cannot be shown.
 */
export class PowerCutBusiness extends ChapterBusiness {
    private _wasCut = false;
    private _isShown = false;

    override OnEnable() {
        this._wasCut = C4.Has('LINGROOM_POWER_DISCONNECT');
        this._isShown = false;
        this.OnEvent('C4_PROGRESS_CHANGED', this.Refresh);
    }

    override OnLateUpdate() {
        this.Refresh();
    }

    private Refresh() {
        const isCut = C4.Has('LINGROOM_POWER_DISCONNECT');
        const goesOut = isCut && !this._wasCut;
        this._wasCut = isCut;
        const isNeeded = isCut && AppDataMgr.Instance.Page === PageKeys.C4LingRoom && !IsWallDark();
        if (isNeeded === this._isShown) return;
        this._isShown = isNeeded;
        if (isNeeded) this.Show(goesOut);
        else this.Context.UI.Close(UIKeys.C4_DarkView);
    }

    private Show(goesOut: boolean) {
        const opening = this.Context.UI.OpenAsync(UIKeys.C4_DarkView, goesOut);
        opening?.On(() => {
            if (opening.Error && goesOut) C4.Raise('C4_POWER_OFF_ANIM_FINISHED');
        });
    }
}
