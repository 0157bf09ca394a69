import { beforeEach, expect, test, vi } from 'vitest';
import { Answer } from '../../core/async/Answers';
import { EventDefine } from '../../core/events/EventDefine';
import { EventSingle } from '../../core/events/EventSingle';
import { ForgetSingletons } from '../../core/Singleton';
import { EParamKeys } from '../../data/remote/RemoteConfigKeys';
import { RemoteConfigMgr } from '../../data/remote/RemoteConfigMgr';
import { StartEngine } from '../../engine/Engine';
import { HeadlessHost } from '../../engine/headless/HeadlessHost';
import { AnySDK } from '../../platform/AnySDK';
import type { SDKGatewayParam } from '../../platform/SDK';
import { AdDataMgr } from '../../state/AdDataMgr';
import type { AlertOptions } from '../../view/AlertMgr';
import { RankBusiness } from './RankBusiness';
import { GetRangeRanking, GetRankInfo, InsertRankById } from './RankingUtil';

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
    GetRankInfo('u1', (place) => places.push(place));
    host.clock.Step(16);
    expect(places).toEqual([]);
    answer(200, '{"code":0,"data":{"ranking":7}}');
    alerts[0]?.LeftOption?.Callback?.();
    host.clock.Step(16);
    expect(places).toEqual([7]);
});

test('who is not in the list has no place, and nobody asks for one again and again', () => {
    answer(200, '{"code":0,"data":{"ranking":0}}');
    const places: number[] = [];
    GetRankInfo('u1', (place) => places.push(place));
    host.clock.Step(16);
    expect([places, alerts]).toEqual([[0], []]);
});

test.each([
    ['a released app', 'android', false, 0, 'formal', 2],
    ['an app for developers', 'ios', true, 0, 'board', 1],
    ['an app that is not out yet', 'android', false, 3600_000, 'board', 1],
    ['a page', 'browser', false, 0, 'board', 1],
])('%s enters its own board', (_, name, isDevelopment, opensIn, leader_board_id, server_id) => {
    const sent: SDKGatewayParam[] = [];
    const Distribute = (request: SDKGatewayParam) => {
        sent.push(request);
        return Answer('{"code":0}');
    };
    vi.spyOn(AnySDK.Instance, 'Enable', 'get').mockReturnValue(true);
    vi.spyOn(AnySDK.Instance, 'SDKGateway', 'get').mockReturnValue({ Enable: true, Distribute });
    answer(200, '');
    Object.assign(host.system, { name, isDevelopment });
    Object.assign(host.system.settings, { formalLeaderboard: 'formal' });
    RemoteConfigMgr.Instance.SetParamValue(EParamKeys.OPEN_SERVER_TIME, `${host.clock.Now + opensIn}`);
    InsertRankById('u1', () => {});
    expect(JSON.parse(sent[0]?.data ?? '')).toEqual({ leader_board_id, server_id, target_id: 'u1' });
});

test('who stands on some places is read entry by entry', () => {
    const found: string[] = [];
    const items = [{ target_id: 'u1', value: 15 }, { value: 3 }, 'u2', { target_id: 'u3' }];
    answer(200, JSON.stringify({ code: 0, data: { items } }));
    GetRangeRanking(1, 4, (entries) => found.push(...entries.map((entry) => entry.target_id)));
    host.clock.Step(16);
    expect(found).toEqual(['u1', 'u3']);
    expect(JSON.parse(host.http.sent[0]?.body ?? '')).toEqual({ leader_board_id: 'board', start: 1, end: 4 });
    answer(200, '{"code":0,"data":{}}');
    GetRangeRanking(1, 4, () => expect.unreachable());
    host.clock.Step(16);
    expect(alerts[0]?.Content).toBe('获取批量排名失败');
});
