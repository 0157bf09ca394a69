import { TipDefine } from '#numbers';
import { AppDataMgr } from '../../../state/AppDataMgr';
import { TIP } from '../../../view/Tip';
import { UIKeys } from '../../../view/UIKeys';
import type { UIProxy } from '../../../view/UIProxy';

/** What a map button does: while the story keeps the player here, it only says why. */
export function OpenMap(ui: UIProxy) {
    const { MapClickTip, NeedFreezeMap } = AppDataMgr.Instance;
    if (MapClickTip) TIP(MapClickTip);
    else if (NeedFreezeMap) TIP(TipDefine.TIP_2213);
    else ui.OpenAsync(UIKeys.MapView);
}
