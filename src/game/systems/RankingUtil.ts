import { Platform } from '../../core/Platform';
import { GetNowUTCms } from '../../core/time/TimeUtil';
import type { I18nString } from '../../data/i18n/I18nString';
import { GetOpenServerTime } from '../../data/remote/OpenServerTime';
import { StringDefine } from '../../data/StringDefine';
import { KindOf, ParseJson } from '../../data/save/Kind';
import { LikeSample } from '../../data/save/LikeSample';
import { host } from '../../engine/Engine';
import { AnySDK } from '../../platform/AnySDK';
import { Ask } from '../../view/Ask';

enum Server {
    Test = 1,
    Formal = 2,
}

const { INSERT_RANK_FAIL, GET_RANK_FAIL, GET_RANGE_RANK_FAIL, Retry, Cancel } = StringDefine;

/** An entry of the leaderboard; `target_id` is the player. */
const rankBaseItem = { target_id: '', leader_board_id: '', server_id: 0, value: 0 };
export type RankBaseItem = Readonly<typeof rankBaseItem>;

// The leaderboard of those who have all stickers. A build without a gateway has none, and nobody hears of it.

export function HasLeaderboard() {
    return AnySDK.Instance.Enable && AnySDK.Instance.SDKGateway.Enable;
}

/** `done` hears what the service says besides. */
export function InsertRankById(player: string, done: (answer: RankAnswer) => void) {
    const entry = () => ({ ...boardAndServer(), target_id: player });
    request('/game/queue/up', entry, INSERT_RANK_FAIL, (answer) => {
        if (answer.code === 0) done(answer);
        return answer.code === 0;
    });
}

/** `done` hears the player's place, 0 for none, unless they give up asking for it. */
export function GetRankInfo(player: string, done: (place: number, answer: RankAnswer) => void) {
    const entry = () => ({ ...boardAndServer(), target_id: player });
    request('/game/GetSomeOneByIdAndServerId', entry, GET_RANK_FAIL, (answer) => {
        const place = fieldsOf(answer.data).ranking;
        if (typeof place !== 'number') return false;
        done(place, answer);
        return true;
    });
}

/** `done` hears who stands on the places from `start` to `end`. */
export function GetRangeRanking(start: number, end: number, done: (items: readonly RankBaseItem[]) => void) {
    const range = () => ({ leader_board_id: boardAndServer().leader_board_id, start, end });
    request('/game/GetRangOfLeaderBoardById', range, GET_RANGE_RANK_FAIL, ({ data }) => {
        const items = LikeSample(fieldsOf(data).items, [rankBaseItem]);
        if (items) done(items.filter((item) => item.target_id));
        return items !== undefined;
    });
}

/**
 * The question is written anew for each try: the board may have opened meanwhile. `read` says whether the answer was
 * one; otherwise the player may try again.
 */
function request(httpPath: string, ask: () => object, failure: I18nString, read: (answer: RankAnswer) => boolean) {
    if (!HasLeaderboard()) return;
    const data = JSON.stringify(ask());
    const answer = AnySDK.Instance.SDKGateway.Distribute({ servicePath: 'leaderboard', httpPath, data });
    answer.On(() => {
        if (answer.Result !== undefined && read(fieldsOf(ParseJson(answer.Result)))) return;
        Ask(failure.ToLocalString(), [Retry, () => request(httpPath, ask, failure, read)], [Cancel, () => {}]);
    });
}

/** Pages, builds for developers and those that are not out yet play on a board of their own. */
function boardAndServer() {
    const isTest = Platform.IsBrowser || host.system.isDevelopment || GetNowUTCms() < GetOpenServerTime();
    const { testLeaderboard = '', formalLeaderboard = '' } = host.system.settings;
    return {
        leader_board_id: isTest ? testLeaderboard : formalLeaderboard,
        server_id: isTest ? Server.Test : Server.Formal,
    };
}

type RankAnswer = Readonly<Record<string, unknown>>;

function fieldsOf(value: unknown): RankAnswer {
    return KindOf(value) === 'record' ? (value as RankAnswer) : {};
}
