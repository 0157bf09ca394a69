import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { AudioDefine, IdolDefine } from '#numbers';
import { StartWithSave } from '../../../tests/player/LoadedSave';
import { GameAudioMgr } from '../../audio/GameAudioMgr';
import { EventDefine } from '../../core/events/EventDefine';
import { EventSingle } from '../../core/events/EventSingle';
import { Platform } from '../../core/Platform';
import type { MemoryStore } from '../../engine/headless/HeadlessHost';
import type { AdIntent } from '../../platform/ISDKAd';
import { AdDataMgr } from '../../state/AdDataMgr';
import { AppDataMgr } from '../../state/AppDataMgr';
import type { AlertOptions } from '../../view/AlertMgr';
import { NodeContext } from '../../view/NodeContext';
import { SceneKeys } from '../../view/SceneKeys';
import { GameBusiness } from './GameBusiness';
import { ShowIdolAlert } from './ShowIdolAlert';

let store: MemoryStore;
let hearts: GameBusiness;
let alerts: AlertOptions[];
let ads: AdIntent[];
let settled: number[];

/** A scene begins; the save is written whenever somebody asks for it, as the archive does. */
function Enter() {
    alerts = [];
    ads = [];
    settled = [];
    EventSingle.Instance.On(EventDefine.ALERT_OPEN, null, (alert) => alerts.push(alert))
        .On(EventDefine.ALERT_CLOSE, null, (id) => {
            alerts = alerts.filter((alert) => alert.InstanceID !== id);
        })
        .On(EventDefine.SHOW_AD, null, (ad) => ads.push(ad))
        .On(EventDefine.ReduceHeartCompleted, null, (penalty) => settled.push(penalty))
        .On(EventDefine.ARCHIVE_SAVE, null, () => AppDataMgr.Instance.Write());
    hearts = new GameBusiness();
    hearts.Context = new NodeContext();
    vi.spyOn(hearts.Context.UI, 'OpenAsync').mockImplementation(() => undefined as never);
    hearts.OnEnable();
}

/** The program is killed and started again. */
function StartAgain() {
    StartWithSave(store);
    AppDataMgr.Instance.Read();
    Enter();
}

function Press(button: 'LeftOption' | 'RightOption', alert = alerts[0]) {
    alert[button]?.Callback?.call(alert.Caller);
}

const data = () => AppDataMgr.Instance;

beforeEach(() => {
    store = StartWithSave();
    Enter();
});
afterEach(() => vi.restoreAllMocks());

test('paying takes one heart, saves, and lets the waiting go on; a second tap on the button pays nothing', () => {
    data().CurrentHeart = 3;
    ShowIdolAlert(IdolDefine.IDOL_2);
    const [alert] = alerts;
    expect(settled).toEqual([]);
    Press('RightOption', alert);
    Press('RightOption', alert);
    expect([data().CurrentHeart, alerts.length, settled]).toEqual([2, 0, [IdolDefine.IDOL_2]]);
    StartAgain();
    expect([data().CurrentHeart, data().IdolRecordId]).toEqual([2, undefined]);
});

test('whoever leaves the game instead of answering pays once, without being asked', () => {
    ShowIdolAlert(IdolDefine.IDOL_1);
    data().Write();
    for (let run = 0; run < 2; run++) {
        StartAgain();
        expect([data().CurrentHeart, alerts.length, settled]).toEqual([4, 0, []]);
    }
});

test('a scene that ends takes its questions along', () => {
    ShowIdolAlert(IdolDefine.IDOL_1);
    const [alert] = alerts;
    hearts.OnDisable();
    expect(alerts).toEqual([]);
    hearts.OnEnable();
    Press('RightOption', alert);
    expect(data().CurrentHeart).toBe(4);
});

test('an ad frees from the penalty, and a closed one leaves the choice', () => {
    ShowIdolAlert(IdolDefine.IDOL_1);
    Press('LeftOption');
    ads[0].onCanceled?.call(ads[0].thisArg);
    expect([alerts.length, settled]).toEqual([1, []]);
    ads[0].onCompleted?.call(ads[0].thisArg);
    expect([data().CurrentHeart, alerts.length, settled]).toEqual([5, 0, [IdolDefine.IDOL_1]]);
    expect(AdDataMgr.Instance.CurrentStickers).toHaveLength(1);
    StartAgain();
    expect(data().CurrentHeart).toBe(5);
});

test('without a heart the game waits for an ad, which gives one, or ends at the title', () => {
    data().CurrentHeart = 1;
    ShowIdolAlert(IdolDefine.IDOL_3);
    Press('RightOption');
    expect([alerts.length, settled]).toEqual([1, []]);
    const run = vi.spyOn(hearts.Context.Scene, 'RunSceneAsync').mockImplementation(() => undefined as never);
    Press('LeftOption');
    expect(run).toHaveBeenCalledWith(SceneKeys.LoginScene);
    // The last one may be lost where the music has stopped, as before a song.
    expect(GameAudioMgr.Instance.BGM).toBe(AudioDefine.AUDIO_4);

    StartAgain();
    Press('RightOption');
    ads[0].onCompleted?.call(ads[0].thisArg);
    expect([data().CurrentHeart, alerts.length]).toEqual([1, 0]);
});

test('the last heart comes back with an ad, and who waited for the penalty goes on', () => {
    data().CurrentHeart = 1;
    ShowIdolAlert(IdolDefine.IDOL_3);
    Press('RightOption');
    Press('RightOption');
    ads[0].onCompleted?.call(ads[0].thisArg);
    expect([data().CurrentHeart, settled]).toEqual([1, [IdolDefine.IDOL_3]]);
});

test('some penalties offer no ad, and closing their question settles nothing', () => {
    ShowIdolAlert(IdolDefine.IDOL_23, false);
    expect(alerts[0].LeftOption).toBeUndefined();
    expect(alerts[0].CloseOption).toBeDefined();
    StartAgain();
    expect(data().CurrentHeart).toBe(5);
});

test.each([
    [5, 0, 1],
    [4, 1, 0],
])('with %i hearts the button asks %i times and flashes %i remarks', (count, questions, remarks) => {
    const tip = vi.fn();
    EventSingle.Instance.On(EventDefine.TIP, null, tip);
    data().CurrentHeart = count;
    EventSingle.Instance.Dispatch(EventDefine.IncreaseHeart);
    expect([alerts.length, tip.mock.calls.length]).toEqual([questions, remarks]);
});

test('the desktop shell has no hearts', () => {
    vi.spyOn(Platform, 'IsSteam', 'get').mockReturnValue(true);
    ShowIdolAlert(IdolDefine.IDOL_1);
    expect([data().CurrentHeart, data().IdolRecordId, alerts.length, settled]).toEqual([5, undefined, 0, [1]]);
});
