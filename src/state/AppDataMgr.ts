import { TargetDefine } from '#numbers';
import { EventDefine } from '../core/events/EventDefine';
import { EventSingle } from '../core/events/EventSingle';
import { Singleton } from '../core/Singleton';
import { PersistenceKeys } from '../data/save/PersistenceKeys';
import { TipTableRepository } from '../data/tables/GameTables';
import { SceneKeys } from '../view/SceneKeys';
import { ArchivedRecord, type SampleOf } from './ArchivedRecord';
import { ChapterTransitionType, ChapterType, EMusicGuidance } from './ChapterType';
import type { CommonPopupIntent } from './CommonPopupIntent';

/** Names and order are those of the saved text. */
function NewGame() {
    return {
        /** A bit for each chapter whose music game has failed once. */
        _musicfailed: 0,
        _unLockPage: ['BedroomPage'] as readonly string[],
        _news: [] as readonly string[],
        _scene: undefined as string | undefined,
        _page: undefined as string | undefined,
        _far: undefined as string | undefined,
        _nears: [] as readonly string[],
        _currentTargetId: TargetDefine.Target_0,
        _currentHeart: 5,
        _needFreezeMap: false,
        _mapClickTip: 0,
        _musicGameGuidance: EMusicGuidance.NONE,
        _currentTransitionType: ChapterTransitionType.None,
        _currentPopupIntent: undefined as CommonPopupIntent | undefined,
        _idolRecordId: undefined as number | undefined,
        _lastIdolId: undefined as number | undefined,
        _achievements: [] as readonly string[],
        _backTipId: 0,
        _currentChapter: ChapterType.Opening,
        _mapHolds: [] as readonly string[],
        _clockMinute: -1,
    };
}

/** What keeps the player where they are, until it is done. */
export type MapHold =
    | 'StolenSong'
    | 'Photos'
    | 'Newspaper'
    | 'TornStrap'
    | 'Medicine'
    | 'CakeChoice'
    | 'PowerCut'
    | 'CatRecording'
    | 'WholeSentence';

type AppInfo = ReturnType<typeof NewGame>;

const sample: SampleOf<AppInfo> = {
    ...NewGame(),
    _unLockPage: [''],
    _news: [''],
    _scene: '',
    _page: '',
    _far: '',
    _nears: [''],
    _currentPopupIntent: { path: '', tipId: 0, needFrame: false, alignType: 0, frameColor: '' },
    _idolRecordId: 0,
    _lastIdolId: 0,
    _achievements: [''],
    _mapHolds: [''],
};

/** A remark that there is not, from a damaged save, would hold the player for ever. */
function IsTip(tip: number) {
    return TipTableRepository.Instance.GetByPk(tip) !== undefined;
}

/**
 * How far the player has come and where they stand: a scene, in it a page (a room), in it a wall, and before that the
 * open close-ups. Whoever moves to another place forgets what was inside the old one.
 */
export class AppDataMgr extends ArchivedRecord<AppInfo> {
    static get Instance() {
        return Singleton.Of(AppDataMgr);
    }

    constructor() {
        super(PersistenceKeys.APP_INFO, NewGame, sample);
    }

    get CurrentChapter(): ChapterType {
        return this._record._currentChapter;
    }

    set CurrentChapter(chapter: ChapterType) {
        if (chapter !== this.CurrentChapter) this.Change({ _currentChapter: chapter, _clockMinute: -1 });
    }

    /** The minute that the story's clocks have come to; -1 while nobody has looked at one in this chapter. */
    get ClockMinute() {
        return this._record._clockMinute;
    }

    set ClockMinute(minute: number) {
        this.Change({ _clockMinute: minute });
    }

    get Scene() {
        return this._record._scene;
    }

    set Scene(scene: string | undefined) {
        if (scene !== this.Scene) this.Change({ _scene: scene, _page: undefined, _far: undefined, _nears: [] });
    }

    /** Nothing for a text that names no scene in which a game can go on. */
    GetSceneKey(): SceneKeys | undefined {
        return Object.values(SceneKeys).find((key) => key === this.Scene && key !== SceneKeys.UpdateScene);
    }

    /** Whether the player stands in a scene that this version does not have. */
    get IsOfLaterVersion() {
        return !!this.Scene && !this.GetSceneKey();
    }

    get Page() {
        return this._record._page;
    }

    set Page(page: string | undefined) {
        if (page !== this.Page) this.Change({ _page: page, _far: undefined, _nears: [] });
    }

    /** The wall. */
    get Far() {
        return this._record._far;
    }

    set Far(far: string | undefined) {
        if (far !== this.Far) this.Change({ _far: far, _nears: [] });
    }

    /** The open close-ups, the oldest first. */
    get Nears() {
        return this._record._nears;
    }

    set Nears(nears: readonly string[]) {
        this.Change({ _nears: nears });
    }

    /** The rooms that the map shows, in the order of their discovery. */
    get UnLockPage() {
        return this._record._unLockPage;
    }

    /** Those of them that the player has not looked at since. */
    get News() {
        return this._record._news;
    }

    /** A room that was on the map before is never news again. */
    UnlockPage(page: string) {
        if (!this.UnLockPage.includes(page)) this.Change({ _news: [...this.News, page] });
        this.UnlockPageNotNew(page);
    }

    UnlockPageNotNew(page: string) {
        if (!this.UnLockPage.includes(page)) this.Change({ _unLockPage: [...this.UnLockPage, page] });
    }

    /** Saved with the next change. */
    ClearRedDot() {
        this._record._news = [];
    }

    get CurrentTargetId(): TargetDefine {
        return this._record._currentTargetId;
    }

    set CurrentTargetId(target: TargetDefine) {
        this.Change({ _currentTargetId: target });
        EventSingle.Instance.Dispatch(EventDefine.TargetChanged);
    }

    get CurrentHeart() {
        return this._record._currentHeart;
    }

    set CurrentHeart(hearts: number) {
        this.Change({ _currentHeart: Math.max(0, hearts) });
    }

    /** A penalty that was asked for and is not settled yet. */
    get IdolRecordId() {
        return this._record._idolRecordId;
    }

    set IdolRecordId(penalty: number | undefined) {
        this.Change({ _idolRecordId: penalty });
    }

    /** The penalty for whose end somebody waits. */
    get LastIdolId() {
        return this._record._lastIdolId;
    }

    /** Nobody waits any more when the game starts again, so this alone is no reason to save. */
    set LastIdolId(penalty: number | undefined) {
        this._record._lastIdolId = penalty;
    }

    get NeedFreezeMap() {
        return this._record._needFreezeMap;
    }

    /** The map stays shut until everybody who holds it has let go. */
    HoldMap(hold: MapHold) {
        if (this._record._mapHolds.includes(hold)) return;
        this.Change({ _needFreezeMap: true, _mapHolds: [...this._record._mapHolds, hold] });
    }

    /** Without a name, whoever holds it. */
    FreeMap(hold?: MapHold) {
        const holds = hold ? this._record._mapHolds.filter((one) => one !== hold) : [];
        const _needFreezeMap = holds.length > 0;
        if (this.NeedFreezeMap !== _needFreezeMap || holds.length !== this._record._mapHolds.length) {
            this.Change({ _needFreezeMap, _mapHolds: holds });
        }
    }

    /** What the map's button says instead of opening the map; 0 for nothing. */
    get MapClickTip() {
        return IsTip(this._record._mapClickTip) ? this._record._mapClickTip : 0;
    }

    set MapClickTip(tip: number) {
        this.Change({ _mapClickTip: tip });
    }

    /** What the back button says instead of closing a close-up; 0 for nothing. */
    get BackTipId() {
        return IsTip(this._record._backTipId) ? this._record._backTipId : 0;
    }

    set BackTipId(tip: number) {
        this.Change({ _backTipId: tip });
    }

    get MusicGameGuidance(): EMusicGuidance {
        return this._record._musicGameGuidance;
    }

    set MusicGameGuidance(guidance: EMusicGuidance) {
        this.Change({ _musicGameGuidance: guidance });
    }

    get CurrentTransitionType(): ChapterTransitionType {
        return this._record._currentTransitionType;
    }

    set CurrentTransitionType(type: ChapterTransitionType) {
        this.Change({ _currentTransitionType: type });
    }

    /** Whether the music game at the present chapter's end has failed before. */
    IsMusicGameFailed() {
        return (this._record._musicfailed & (1 << this.CurrentChapter)) !== 0;
    }

    SetMusicGameFailed() {
        if (!this.IsMusicGameFailed()) {
            this.Change({ _musicfailed: this._record._musicfailed | (1 << this.CurrentChapter) });
        }
    }

    get CurrentPopupSpriteIntent() {
        return this._record._currentPopupIntent;
    }

    set CurrentPopupSpriteIntent(intent: CommonPopupIntent | undefined) {
        this.Change({ _currentPopupIntent: intent });
    }

    /** What has been reported to the desktop shell. */
    get Achievements() {
        return this._record._achievements;
    }

    PushAchievement(achievement: string) {
        this.Change({ _achievements: [...this.Achievements, achievement] });
    }

    /** What was reported once stays reported in the next game. */
    override Reset() {
        const { _achievements, _lastIdolId } = this._record;
        super.Reset();
        Object.assign(this._record, { _achievements, _lastIdolId });
    }
}
