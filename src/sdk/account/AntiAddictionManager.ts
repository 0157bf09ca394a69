import { Singleton } from '../../core/Singleton';
import type { Pending } from '../../engine/Clock';
import { host } from '../../engine/Engine';
import { IsRecord } from '../errors/SDKError';
import { ask } from '../gateway/ask';
import { HttpCode, HttpPath, ServicePath } from '../gateway/GatewayRequests';
import { logger } from '../log/Logger';
import { type UserInfo, UserType } from '../login/UserInfo';
import { Tasker } from '../Tasker';
import type { Reply } from '../utils/Fields';

/** What the server says about somebody's play time. */
export interface AddictionBean {
    readonly can_still_play: boolean;
    readonly online_time: number;
    readonly left_time: number;
    readonly server_time: number;
    readonly identity_type: UserType;
    readonly away_time: number | undefined;
    readonly age: number;
}

const CHECK_INTERVAL = 60_000;
/** The watch ends, and nobody needs to know. */
const quietEnds: readonly unknown[] = [221, 222, 225, 226, 227];

/**
 * In mainland China the server counts how long minors play, and those whose age it does not know. It is asked once a
 * minute and decides everything; we tell whoever listens when the time has run out.
 */
export class AntiAddictionManager extends Singleton {
    static get Instance() {
        return Singleton.Of(AntiAddictionManager);
    }

    private _listener: ((bean: AddictionBean) => void) | null = null;
    private _next: Pending | null = null;
    /** Counts the watches: answers to an earlier one come too late. */
    private _watch = 0;

    setTimeUpListener(listener: (bean: AddictionBean) => void) {
        this._listener = listener;
    }

    /** Begins to watch somebody, in the place of whoever was watched before; gives the first answer. */
    dealBwTimeLimit(uid: string): Tasker<AddictionBean> {
        return Tasker.from2(() => {
            this.stopWatching();
            const watch = this._watch;
            return this.isAllowToPlay(uid).map((reply) => {
                const bean = readBean(reply.data);
                if (reply.code === HttpCode.OK) this.CheckLater(uid, watch);
                return bean;
            });
        });
    }

    /** They have left. */
    stopWatching() {
        this._next?.Cancel();
        this._watch++;
    }

    private isAllowToPlay(uid: string) {
        return ask(ServicePath.anti_addiction, HttpPath.is_allow_play, () => ({ account_id: uid }));
    }

    private CheckLater(uid: string, watch: number) {
        if (watch !== this._watch) return;
        this._next = host.clock.After(CHECK_INTERVAL, () =>
            this.isAllowToPlay(uid).await({
                onSuccess: (reply) => {
                    if (watch === this._watch) this.Judge(reply, uid, watch);
                },
                onError: (error) => {
                    logger.d('play time unknown', error);
                    this.CheckLater(uid, watch);
                },
                onCancel() {},
            }),
        );
    }

    private Judge({ code, data }: Reply, uid: string, watch: number) {
        if (code === HttpCode.OK) this.CheckLater(uid, watch);
        else if (!quietEnds.includes(code)) this._listener?.(readBean(data));
    }
}

function readBean(data: unknown): AddictionBean {
    if (!IsRecord(data)) throw new Error('the server tells no play time');
    const number = (value: unknown) => Number(value) || 0;
    const identity = number(data.identity_type);
    return {
        can_still_play: !!data.can_still_play,
        online_time: number(data.online_time),
        left_time: number(data.left_time),
        server_time: number(data.server_time),
        identity_type: identity in UserType ? identity : UserType.UNNAMED,
        away_time: data.away_time === undefined ? undefined : number(data.away_time),
        age: number(data.age),
    };
}

/** Writes what the server says into the user whom it is about. */
export function copyPlayTime(bean: AddictionBean, user: UserInfo): UserInfo {
    return Object.assign(user, {
        isPlayable: bean.can_still_play,
        userType: bean.identity_type,
        leftTime: bean.left_time,
        onlineTime: bean.online_time,
        serverTime: bean.server_time,
        away_time: bean.away_time,
        age: bean.age,
    });
}
