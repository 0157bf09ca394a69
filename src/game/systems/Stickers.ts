import { IllustratedStickerTableRepository } from '../../data/tables/PhoneTables';
import { AdDataMgr } from '../../state/AdDataMgr';
import { UIKeys } from '../../view/UIKeys';
import type { UIProxy } from '../../view/UIProxy';

/** Where a new sticker flies from. */
export enum ShowStickerTrailType {
    Hint = 1,
    Item = 2,
    ChapterTransition = 3,
    Idol = 4,
    Skip = 5,
}

/** Milliseconds in which a player has looked at a new sticker. */
export const StickerLookTime = 1000;

/** What the sticker screen is opened with. */
export interface ShowStickerOption {
    readonly ShowType: ShowStickerTrailType;
    /** Called on `Caller` when the sticker has arrived. */
    readonly OnCompleted?: () => void;
    readonly Caller?: unknown;
    /** Whether the phone is seen into which it flies; true when absent. */
    readonly ShowPhone?: boolean;
    /** False: it waits for `AD_SHOW_STICKER_TRAILING`, or flies by itself after `LookTime`. */
    readonly PlayNow?: boolean;
    /** Milliseconds for which it is looked at before it flies; they begin when it is seen, however late that is. */
    readonly LookTime?: number;
}

/**
 * The thanks for watching an ad: one more sticker, which is shown. False when there is nothing to see, so that nobody
 * waits for `OnCompleted`: the player has them all, or the last one is still flying.
 */
export function GiveSticker(ui: UIProxy, option: ShowStickerOption) {
    if (AdDataMgr.Instance.HasAllStickers) return false;
    AdDataMgr.Instance.UnlockSticker();
    return ui.OpenAsync(UIKeys.CommonStickerView, option) !== undefined;
}

/** The asset path of the sticker that was won last. */
export function PictureOfLastSticker() {
    return IllustratedStickerTableRepository.Instance.GetByPk(AdDataMgr.Instance.LastUnlockSticker)?.StickerPath;
}
