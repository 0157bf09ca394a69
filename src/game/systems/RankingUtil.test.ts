import { beforeEach, expect, test } from 'vitest';
import { EventDefine } from '../../core/EventDefine';
import { EventSingle } from '../../core/EventSingle';
import { ForgetSingletons } from '../../core/Singleton';
import { StartEngine } from '../../engine/Engine';
import { HeadlessHost } from '../../engine/headless/HeadlessHost';
import { AdDataMgr } from '../../state/AdDataMgr';
import type { AlertOptions } from '../../view/AlertMgr';
import { RankBusiness } from './RankBusiness';
import { RankingUtil } from './RankingUtil';

let host: HeadlessHost;
let alerts: AlertOptions[];

beforeEach(() => {
    ForgetSingletons();
    host = new HeadlessHost();
    StartEngine(host);
    alerts = [];
    EventSingle.Instance.On(EventDefine.ALERT_OPEN, null, (alert) => alerts.push(alert));
    new RankBusiness().OnEnable();
});

function answer(status: number, text: string) {
    const gateway = { gatewayUrl: 'https://gate.test', gatewayProduct: '7', gatewayToken: 'a' };
    host.system.settings = { ...gateway, testLeaderboard: 'board' };
    host.http.Answer = () => ({ status, headers: {}, text });
}

test('without a gateway nothing is sent and nobody is asked', () => {
    AdDataMgr.Instance.UploadRank();
    host.clock.Step(16);
    expect([host.http.sent.length, alerts.length]).toEqual([0, 0]);
});

test.each([
    [200, '{"code":0}', true],
    [200, '{"code":7}', false],
    [200, 'no JSON', false],
    [500, '{"code":0}', false],
])('an entry that is answered with %i %s counts: %s', (status, text, counts) => {
    answer(status, text);
    AdDataMgr.Instance.UploadRank();
    host.clock.Step(16);
    expect([AdDataMgr.Instance.HasUploadRank, alerts.length]).toEqual([counts, counts ? 0 : 1]);
    expect(JSON.parse(host.http.sent[0]?.body ?? '')).toMatchObject({ leader_board_id: 'board', server_id: 1 });
    AdDataMgr.Instance.UploadRank();
    expect(host.http.sent.length).toBe(counts ? 1 : 2);
});

test('a place that could not be read is asked for again when the player wants it', () => {
    const places: number[] = [];
    answer(200, '{"code":0,"data":{"ranking":"7"}}');
    RankingUtil.GetRankInfo('u1', (place) => places.push(place));
    host.clock.Step(16);
    expect(places).toEqual([]);
    answer(200, '{"code":0,"data":{"ranking":7}}');
    alerts[0]?.LeftOption?.Callback?.();
    host.clock.Step(16);
    expect(places).toEqual([7]);
});

test('who is not in the list has no place, and nobody asks for one again and again', () => {
    answer(200, '{"code":0,"data":{"ranking":0}}');
    RankingUtil.GetRankInfo('u1', () => expect.unreachable());
    host.clock.Step(16);
    expect(alerts).toEqual([]);
});
