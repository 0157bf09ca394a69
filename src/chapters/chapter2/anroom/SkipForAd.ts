import { Platform } from '../../../core/Platform';
import { PlayAd } from '../../../game/systems/PlayAd';
import { GiveSticker, ShowStickerTrailType } from '../../../game/systems/Stickers';
import { AdType } from '../../../platform/ISDKAd';
import type { UIProxy } from '../../../view/UIProxy';
import { C2 } from '../C2';

/** Whoever watches an ad has the puzzle solved, and a sticker on top; `onDone` comes when that has been seen. */
export function SkipForAd(ui: UIProxy, solved: 'HAS_PUT_SUITCASE' | 'HAS_LINK_DANCE_RUG', onDone: () => void) {
    const onCompleted = () => {
        C2.Add(solved);
        const option = { ShowType: ShowStickerTrailType.Skip, OnCompleted: onDone };
        if (Platform.IsSteam || !GiveSticker(ui, option)) onDone();
    };
    PlayAd({ type: AdType.Rewarded, onCompleted });
}
