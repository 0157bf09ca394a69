import { EventDefine } from '../core/events/EventDefine';
import { EventSingle } from '../core/events/EventSingle';
import { KeyValue } from '../core/KeyValue';
import { Platform } from '../core/Platform';
import { Singleton } from '../core/Singleton';
import { Shuffle } from '../core/utils/RandomUtil';
import { PersistenceKeys } from '../data/save/PersistenceKeys';
import { ArchivedRecord, type SampleOf } from './ArchivedRecord';

/** Names and order are those of the saved text. */
function NewPlayer() {
    return {
        _currentHintId: -1,
        _hintAds: [] as readonly number[],
        _hasWatchItemAd: [] as readonly number[],
        _hasWatchChapterAd: [] as readonly number[],
        /** An older answer to the question below, which no longer counts. */
        _isPersonalized: false,
        _isPersonalizedNew: true,
        _hasSetPersonalized: false,
        _currentStickers: [] as readonly number[],
        _newStickers: [] as readonly number[],
        /** Drawn, and shown as a shadow, but not yet won; 0 for none. */
        _currentUnlockSticker: 0,
        _lastUnlockStciker: 0,
        _hasUploadRank: false,
        _illustrateRank: 0,
    };
}

type AdInfo = ReturnType<typeof NewPlayer>;

const sample: SampleOf<AdInfo> = {
    ...NewPlayer(),
    _hintAds: [0],
    _hasWatchItemAd: [0],
    _hasWatchChapterAd: [0],
    _currentStickers: [0],
    _newStickers: [0],
};

/** What the player got for watching ads: hints, and stickers for the book in the phone. */
export class AdDataMgr extends ArchivedRecord<AdInfo> {
    static get Instance() {
        return Singleton.Of(AdDataMgr);
    }

    constructor() {
        super(PersistenceKeys.AD_INFO, NewPlayer, sample);
    }

    /** The hint that was paid for last; -1 for none. */
    get CurrentHintId() {
        return this._record._currentHintId;
    }

    /** The desktop shell shows no ads and gives all for nothing. */
    HasWatchHintAd(hint: number) {
        return Platform.IsSteam || this._record._hintAds.includes(hint) || this.CurrentHintId === hint;
    }

    WatchHintAd(hint: number) {
        this.Change({ _hintAds: [...this._record._hintAds, hint], _currentHintId: hint });
    }

    HasWatchItemAd(item: number) {
        return this._record._hasWatchItemAd.includes(item);
    }

    WatchItemAd(item: number) {
        if (!this.HasWatchItemAd(item)) this.Change({ _hasWatchItemAd: [...this._record._hasWatchItemAd, item] });
    }

    HasWatchChapterAd(chapter: number) {
        return Platform.IsSteam || this._record._hasWatchChapterAd.includes(chapter);
    }

    WatchChapterAd(chapter: number) {
        if (this.HasWatchChapterAd(chapter)) return;
        this.Change({ _hasWatchChapterAd: [...this._record._hasWatchChapterAd, chapter] });
    }

    /** For the developer panel: the chapter's offer is made again. */
    ForgetChapterAd(chapter: number) {
        this.Change({ _hasWatchChapterAd: this._record._hasWatchChapterAd.filter((other) => other !== chapter) });
    }

    /** Whether ads may follow what the player likes. */
    get IsPersonalized() {
        return this._record._isPersonalizedNew;
    }

    set IsPersonalized(isPersonalized: boolean) {
        this.Change({ _isPersonalizedNew: isPersonalized });
    }

    /** Whether the player has been asked. */
    get HasSetPersonalized() {
        return this._record._hasSetPersonalized;
    }

    set HasSetPersonalized(hasSet: boolean) {
        if (hasSet !== this.HasSetPersonalized) this.Change({ _hasSetPersonalized: hasSet });
    }

    /** In the order in which they were won. */
    get CurrentStickers() {
        return this._record._currentStickers;
    }

    /** Those that have not been looked at in the book. */
    get NewStickers() {
        return this._record._newStickers;
    }

    get LastUnlockSticker() {
        return this._record._lastUnlockStciker;
    }

    get HasAllStickers() {
        return this.CurrentStickers.length >= KeyValue.TotalSticker;
    }

    /** The sticker that comes next, drawn when it is first asked for; 0 when the book is full. */
    get CurrentUnlockSticker() {
        if (this.HasAllStickers) return 0;
        if (this._record._currentUnlockSticker === 0) {
            const all = Array.from({ length: KeyValue.TotalSticker }, (_, i) => i + 1);
            const missing = all.filter((sticker) => !this.CurrentStickers.includes(sticker));
            [this._record._currentUnlockSticker] = Shuffle(missing, 1);
        }
        return this._record._currentUnlockSticker;
    }

    UnlockSticker() {
        const sticker = this.CurrentUnlockSticker;
        if (sticker === 0) return;
        this.Change({
            _currentStickers: [...this.CurrentStickers, sticker],
            _newStickers: [...this.NewStickers, sticker],
            _lastUnlockStciker: sticker,
            _currentUnlockSticker: 0,
        });
        EventSingle.Instance.Dispatch(EventDefine.AD_UNLOCK_STICKER);
        if (this.HasAllStickers) this.UploadRank();
        EventSingle.Instance.Dispatch(EventDefine.ARCHIVE_SAVE);
    }

    WatchNewSticker(sticker: number) {
        if (this.NewStickers.includes(sticker)) this.SetNew(this.NewStickers.filter((other) => other !== sticker));
    }

    ClearNewSticker() {
        this.SetNew([]);
    }

    /** For the developer panel. */
    ClearStickers() {
        this.Change({ _currentStickers: [], _newStickers: [], _currentUnlockSticker: 0, _lastUnlockStciker: 0 });
    }

    /** Enters the full book in the leaderboard, which then sets `HasUploadRank`. */
    UploadRank() {
        EventSingle.Instance.Dispatch(EventDefine.UPLOAD_RANK);
    }

    get HasUploadRank() {
        return this._record._hasUploadRank;
    }

    set HasUploadRank(hasUploaded: boolean) {
        this.Change({ _hasUploadRank: hasUploaded });
    }

    /** The player's place in the leaderboard, as last heard. */
    get illustrateRank() {
        return this._record._illustrateRank;
    }

    set illustrateRank(rank: number) {
        this.Change({ _illustrateRank: rank });
    }

    /** The stickers belong to the player, not to one game. */
    override Reset() {
        const { _currentHintId, _hintAds, _hasWatchItemAd, _hasWatchChapterAd } = NewPlayer();
        Object.assign(this._record, { _currentHintId, _hintAds, _hasWatchItemAd, _hasWatchChapterAd });
        this.Dirty = false;
    }

    private SetNew(stickers: readonly number[]) {
        this.Change({ _newStickers: stickers });
        EventSingle.Instance.Dispatch(EventDefine.AD_UPDATE_NEW_STICKER);
    }
}
