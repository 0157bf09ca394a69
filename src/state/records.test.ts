import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { ItemDefine } from '#numbers';
import { StartWithSave } from '../../tests/player/LoadedSave';
import { EventDefine } from '../core/events/EventDefine';
import { EventSingle } from '../core/events/EventSingle';
import { Platform } from '../core/Platform';
import type { IArchive } from '../data/save/IArchive';
import type { MemoryStore } from '../engine/headless/HeadlessHost';
import { AdDataMgr } from './AdDataMgr';
import { AppDataMgr } from './AppDataMgr';
import { C1DataMgr } from './C1DataMgr';
import { C1ShoeItemDefine, EC1ProgressDefine, GiftType } from './C1Progress';
import { C3DataMgr } from './C3DataMgr';
import { EC3ProgressDefine } from './C3Progress';
import { ChapterType } from './ChapterType';
import { ItemDataMgr } from './ItemDataMgr';

let store: MemoryStore;
let reported: ReturnType<typeof vi.spyOn>;

beforeEach(() => {
    store = StartWithSave();
    reported = vi.spyOn(console, 'error').mockImplementation(() => {});
});
afterEach(() => vi.restoreAllMocks());

const managers = {
    APP_INFO: AppDataMgr,
    AD_INFO: AdDataMgr,
    ITEM_INFO: ItemDataMgr,
    CHAPTER1_INFO: C1DataMgr,
    CHAPTER3_INFO: C3DataMgr,
};

function Stored(key: keyof typeof managers) {
    const data: IArchive = managers[key].Instance;
    data.Write();
    const value = JSON.parse(store.Get(`u1_${key}`) ?? '');
    return typeof value === 'string' ? value : JSON.stringify(value);
}

/** A record may learn more; what older saves hold keeps its name, its form and its order. */
function ExpectAsBefore(key: keyof typeof managers, older: string) {
    const now = Object.entries(JSON.parse(Stored(key)) as object);
    expect(JSON.stringify(Object.fromEntries(now.filter(([name]) => older.includes(`"${name}":`))))).toBe(older);
}

test('the saved texts have the names and the order that older saves have', () => {
    AppDataMgr.Instance.Scene = 'Chapter1Scene';
    AppDataMgr.Instance.CurrentPopupSpriteIntent = { path: 'a/b/spriteFrame' };
    ExpectAsBefore(
        'APP_INFO',
        '{"_musicfailed":0,"_unLockPage":["BedroomPage"],"_news":[],"_scene":"Chapter1Scene","_nears":[],' +
            '"_currentTargetId":0,"_currentHeart":5,"_needFreezeMap":false,"_mapClickTip":0,"_musicGameGuidance":0,' +
            '"_currentTransitionType":0,"_currentPopupIntent":{"path":"a/b/spriteFrame"},"_achievements":[],' +
            '"_backTipId":0,"_currentChapter":0,"Dirty":false}',
    );
    ExpectAsBefore(
        'AD_INFO',
        '{"_currentHintId":-1,"_hintAds":[],"_hasWatchItemAd":[],"_hasWatchChapterAd":[],"_isPersonalized":false,' +
            '"_isPersonalizedNew":true,"_hasSetPersonalized":false,"_currentStickers":[],"_newStickers":[],' +
            '"_currentUnlockSticker":0,"_lastUnlockStciker":0,"_hasUploadRank":false,"_illustrateRank":0,"Dirty":false}',
    );
    ItemDataMgr.Instance.Add(ItemDefine.ITEM_9);
    ItemDataMgr.Instance.Add(ItemDefine.ITEM_3);
    ItemDataMgr.Instance.Remove(ItemDefine.ITEM_9);
    ExpectAsBefore(
        'ITEM_INFO',
        '{"3":{"Id":3,"IsPicked":true,"IsUsed":false},"9":{"Id":9,"IsPicked":true,"IsUsed":true}}',
    );
    C1DataMgr.Instance.Progress.Add(EC1ProgressDefine.POWER_UP);
    C1DataMgr.Instance.Progress.Add(EC1ProgressDefine.GIFT_CHECK_COMPLETED);
    ExpectAsBefore(
        'CHAPTER1_INFO',
        '{"progess":["POWER_UP","GIFT_CHECK_SUCCESS"],"_doll_password":[3,3,3],"_shoes_password":[0,0,0],' +
            '"_sound_console_password":[4,4,4,4,4,4],"_currentSelectGift":0,"_currentPickShoe":0}',
    );
    C3DataMgr.Instance.Progress.Add(EC3ProgressDefine.HAS_UNLOCK_LINE);
    ExpectAsBefore(
        'CHAPTER3_INFO',
        '{"progess":["HAS_UNLOCK_LINE"],"_waterPipes":[2,4,8,1,2,4,8,1,2,4,8,1,2,4,8,1],"_flowerPwd":[0,0,0,0,0,0,0,0],' +
            '"_lastOpenMagicCubeIndex":0,"_gameDrawerPwd":[0,0,0,0,0,0,0,0,0],"_currentClothLength":0,"_lines":[' +
            '{"id":1,"start":"0","end":"5"},{"id":2,"start":"0","end":"7"},{"id":3,"start":"1","end":"6"},' +
            '{"id":4,"start":"1","end":"8"},{"id":5,"start":"2","end":"7"},{"id":6,"start":"2","end":"9"},' +
            '{"id":7,"start":"3","end":"8"},{"id":8,"start":"3","end":"10"},{"id":9,"start":"4","end":"9"},' +
            '{"id":10,"start":"4","end":"11"},{"id":11,"start":"5","end":"10"},{"id":12,"start":"6","end":"11"}],' +
            '"_selected":"","_currentCabinetPwd":[0,0,0,0,0,0],"_dressingMakeUpBoxPwd":[0,0,0],' +
            '"_dressingManicureBoxPwd":[0,0,0],"_dressingJewelryPwd":[0,0,0],"_handbookPwd":[0,0,0,0,0,0],' +
            '"_repairBoxPwd":[0,0,0,0,0,0],"_currentTailorIndex":-1}',
    );
});

function Load(key: keyof typeof managers, value: unknown) {
    store.Set(`u1_${key}`, JSON.stringify(value));
    managers[key].Instance.Read();
}

test('whatever is damaged in a save costs only itself', () => {
    Load(
        'APP_INFO',
        '{"_scene":7,"_page":"AnRoom","_nears":["A",null,"B"],"_currentHeart":"5","_idolRecordId":[3],' +
            '"_currentPopupIntent":{"path":"p","tipId":"x","other":1},"_currentChapter":2,"Change":1}',
    );
    const { Scene, Page, Nears, CurrentHeart, IdolRecordId, CurrentPopupSpriteIntent, CurrentChapter } =
        AppDataMgr.Instance;
    expect({ Scene, Page, Nears, CurrentHeart, IdolRecordId, CurrentPopupSpriteIntent, CurrentChapter }).toEqual({
        Scene: undefined,
        Page: 'AnRoom',
        Nears: ['A', 'B'],
        CurrentHeart: 5,
        IdolRecordId: undefined,
        CurrentPopupSpriteIntent: { path: 'p' },
        CurrentChapter: ChapterType.Chapter2,
    });

    Load(
        'CHAPTER1_INFO',
        '{"progess":["POWER_UP"],"_doll_password":[1,2],"_shoes_password":[1,"2",3],"_currentPickShoe":12}',
    );
    const { Progress } = C1DataMgr.Instance;
    expect(Progress.Has(EC1ProgressDefine.POWER_UP)).toBe(true);
    expect([Progress.DollPassword, Progress.ShoesPassword]).toEqual([
        [3, 3, 3],
        [0, 0, 0],
    ]);
    expect([Progress.CurrentPickShoe, Progress.CurrentSelectGift]).toEqual([C1ShoeItemDefine.Pink, GiftType.COSMETICS]);
    expect(reported).not.toHaveBeenCalled();
});

test('an item that nobody knows costs that item only, is logged, and stays in the save', () => {
    const held = { IsPicked: true, IsUsed: false };
    Load('ITEM_INFO', {
        999: { Id: 999, ...held },
        3: { Id: 3, ...held },
        4: null,
        5: { Id: 5, IsPicked: true, IsUsed: true },
    });
    expect(ItemDataMgr.Instance.Items).toEqual([3]);
    expect(ItemDataMgr.Instance.HasUse(ItemDefine.ITEM_5)).toBe(true);
    expect(reported).toHaveBeenCalledTimes(2);
    expect(JSON.parse(Stored('ITEM_INFO'))).toHaveProperty('999');
});

test('a new game forgets the old one, but not what belongs to the player', () => {
    AppDataMgr.Instance.PushAchievement('ACHIEVEMENT_1');
    AppDataMgr.Instance.CurrentHeart = -2;
    expect(AppDataMgr.Instance.CurrentHeart).toBe(0);
    AdDataMgr.Instance.WatchHintAd(12);
    AdDataMgr.Instance.UnlockSticker();
    for (const manager of Object.values(managers)) manager.Instance.Reset();
    expect(AppDataMgr.Instance.CurrentHeart).toBe(5);
    expect(AppDataMgr.Instance.Achievements).toEqual(['ACHIEVEMENT_1']);
    expect(AdDataMgr.Instance.HasWatchHintAd(12)).toBe(false);
    expect(AdDataMgr.Instance.CurrentStickers).toHaveLength(1);

    // Another player, who has no save yet, signs in.
    for (const manager of Object.values(managers)) manager.Instance.Read();
    expect(AppDataMgr.Instance.Achievements).toEqual([]);
    expect(AdDataMgr.Instance.CurrentStickers).toEqual([]);
});

test('who moves forgets what was inside the old place', () => {
    const data = AppDataMgr.Instance;
    const place = () => [data.Scene, data.Page, data.Far, data.Nears.length];
    const enter = () => {
        data.Scene = 'Chapter1Scene';
        data.Page = 'BedroomPage';
        data.Far = 'W1';
        data.Nears = ['Door'];
    };
    enter();
    enter();
    data.Far = 'W1';
    expect(place()).toEqual(['Chapter1Scene', 'BedroomPage', 'W1', 1]);
    data.Far = 'W2';
    expect(place()).toEqual(['Chapter1Scene', 'BedroomPage', 'W2', 0]);
    data.Page = 'RecordingRoom';
    expect(place()).toEqual(['Chapter1Scene', 'RecordingRoom', undefined, 0]);
    enter();
    data.Scene = 'UpdateScene';
    expect(place()).toEqual(['UpdateScene', undefined, undefined, 0]);
    expect(data.GetSceneKey()).toBeUndefined();
});

test('a room is news on the map once', () => {
    const data = AppDataMgr.Instance;
    data.UnlockPageNotNew('AnRoom');
    data.UnlockPage('AnRoom');
    data.UnlockPage('RecordingRoom');
    data.UnlockPage('RecordingRoom');
    expect([data.UnLockPage, data.News]).toEqual([['BedroomPage', 'AnRoom', 'RecordingRoom'], ['RecordingRoom']]);
});

test('a flag is told of at every call, another field only makes the record worth saving', () => {
    const told = vi.fn();
    EventSingle.Instance.On(EventDefine.C1_PROGRESS_CHANGED, null, told);
    const data = C1DataMgr.Instance;
    data.Progress.DollPassword = [3, 3, 4];
    expect([data.Dirty, told.mock.calls.length]).toEqual([true, 0]);
    data.Progress.Add(EC1ProgressDefine.DARWER_LEFT_OPENED, 1);
    data.Progress.Add(EC1ProgressDefine.DARWER_LEFT_OPENED);
    data.Progress.Deleted(EC1ProgressDefine.DARWER_LEFT_OPENED, 2);
    data.Progress.Deleted(EC1ProgressDefine.DARWER_LEFT_OPENED);
    expect(told.mock.calls).toEqual([
        ['DARWER_LEFT_OPENED', 1],
        ['DARWER_LEFT_OPENED'],
        ['DARWER_LEFT_OPENED', 2],
        ['DARWER_LEFT_OPENED'],
    ]);
    data.Reset();
    expect([data.Dirty, told.mock.calls.length, data.Progress.DollPassword]).toEqual([false, 4, [3, 3, 3]]);
});

test('the sticker that is promised is the one that is won, until the book is full', () => {
    const heard: string[] = [];
    for (const event of [EventDefine.AD_UNLOCK_STICKER, EventDefine.UPLOAD_RANK, EventDefine.ARCHIVE_SAVE] as const) {
        EventSingle.Instance.On(event, null, () => heard.push(EventDefine[event]));
    }
    const data = AdDataMgr.Instance;
    for (let i = 0; i < 15; i++) {
        heard.length = 0;
        const promised = data.CurrentUnlockSticker;
        expect(data.CurrentUnlockSticker).toBe(promised);
        data.UnlockSticker();
        expect(data.LastUnlockSticker).toBe(promised);
    }
    expect(heard).toEqual(['AD_UNLOCK_STICKER', 'UPLOAD_RANK', 'ARCHIVE_SAVE']);
    expect([...data.CurrentStickers].sort((a, b) => a - b)).toEqual(Array.from({ length: 15 }, (_, i) => i + 1));
    data.UnlockSticker();
    expect([data.CurrentUnlockSticker, data.CurrentStickers.length]).toEqual([0, 15]);
});

test('the desktop shell gives hints for nothing', () => {
    vi.spyOn(Platform, 'IsSteam', 'get').mockReturnValue(true);
    expect(AdDataMgr.Instance.HasWatchHintAd(1)).toBe(true);
    AdDataMgr.Instance.WatchChapterAd(1);
    expect(AdDataMgr.Instance.Dirty).toBe(false);
});
