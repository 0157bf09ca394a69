import { Platform } from '../core/Platform';
import { PlayAd } from '../game/systems/PlayAd';
import { GiveSticker, ShowStickerTrailType } from '../game/systems/Stickers';
import { AdType } from '../platform/ISDKAd';
import type { UIProxy } from '../view/UIProxy';

/**
 * Whoever watches an ad has the puzzle solved, and a sticker on top. `onWatched` writes that down at once; `onDone`
 * comes when the sticker has been seen.
 */
export function SkipForAd(ui: UIProxy, onWatched: () => void, onDone = () => {}) {
    const onCompleted = () => {
        onWatched();
        const option = { ShowType: ShowStickerTrailType.Skip, OnCompleted: onDone };
        if (Platform.IsSteam || !GiveSticker(ui, option)) onDone();
    };
    PlayAd({ type: AdType.Rewarded, onCompleted });
}
