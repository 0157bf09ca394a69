import { Platform } from '../../core/Platform';
import { GetNowUTCms } from '../../core/TimeUtil';
import type { I18nString } from '../../data/i18n/I18nString';
import { KindOf, ParseJson } from '../../data/Kind';
import { GetOpenServerTime } from '../../data/remote/OpenServerTime';
import { StringDefine } from '../../data/StringDefine';
import { host } from '../../engine/Engine';
import { AnySDK } from '../../platform/AnySDK';
import { Ask } from '../../view/Ask';

enum Server {
    Test = 1,
    Formal = 2,
}

/** The leaderboard of those who have all stickers. A build without a gateway has none, and nobody hears of it. */
export class RankingUtil {
    static get Enable() {
        return AnySDK.Instance.Enable && AnySDK.Instance.SDKGateway.Enable;
    }

    static InsertRankById(player: string, done: () => void) {
        request('/game/queue/up', player, StringDefine.INSERT_RANK_FAIL, ({ code }) => {
            if (code === 0) done();
            return code === 0;
        });
    }

    /** `done` hears the player's place, if they have one and don't give up asking for it. */
    static GetRankInfo(player: string, done: (place: number) => void) {
        request('/game/GetSomeOneByIdAndServerId', player, StringDefine.GET_RANK_FAIL, ({ data }) => {
            const place = fieldsOf(data).ranking;
            if (typeof place !== 'number') return false;
            if (place > 0) done(place);
            return true;
        });
    }
}

/** `read` says whether the answer was one; otherwise the player may try again. */
function request(httpPath: string, player: string, failure: I18nString, read: (answer: Fields) => boolean) {
    if (!RankingUtil.Enable) return;
    const data = JSON.stringify({ ...board(), target_id: player });
    const answer = AnySDK.Instance.SDKGateway.Distribute({ servicePath: 'leaderboard', httpPath, data });
    answer.On(() => {
        if (answer.Result !== undefined && read(fieldsOf(ParseJson(answer.Result)))) return;
        const retry = () => request(httpPath, player, failure, read);
        Ask(failure.ToLocalString(), [StringDefine.Retry1, retry], [StringDefine.Cancel, () => {}]);
    });
}

/** Pages and builds that are not out yet play on a board of their own. */
function board() {
    const isTest = Platform.IsBrowser || GetNowUTCms() < GetOpenServerTime();
    const { testLeaderboard = '', formalLeaderboard = '' } = host.system.settings;
    return {
        leader_board_id: isTest ? testLeaderboard : formalLeaderboard,
        server_id: isTest ? Server.Test : Server.Formal,
    };
}

type Fields = Readonly<Record<string, unknown>>;

function fieldsOf(value: unknown): Fields {
    return KindOf(value) === 'record' ? (value as Fields) : {};
}
