/** What has been sent to a server, or comes from it. */
type Values = Readonly<Record<string, unknown>>;

const ok = (data?: object) => ({ code: 0, info: '', data });
const refuse = (code: number, info: string) => ({ code, info });

/** The maker's servers behind the gateway, as far as players meet them: accounts, play time, cloud saves, logs. */
export class UserCentre {
    /** The tokens that count; whoever comes with another must refresh theirs. */
    readonly tokens = new Set<unknown>();
    readonly saves = new Map<unknown, unknown>();
    readonly logs: Values[] = [];
    /** What the next questions about play time are told, the last one over and over. */
    playTime: object[] = [ok({ can_still_play: true, identity_type: 3, left_time: 60 })];
    private _issued = 0;

    readonly handlers: Readonly<Record<string, (body: Values) => object>> = {
        '/ping': () => ok(),
        '/usercenter/client/LoginDevice': ({ device_id }) => this.Enter(`mereth of ${device_id}`),
        '/usercenter/client/SocialLogin': ({ social_uid }) => this.Enter(`mereth of ${social_uid}`),
        '/usercenter/client/LoginAmberSpire': ({ account, password }) =>
            password === '5f4dcc3b5aa765d61d8327deb882cf99'
                ? this.Enter(`mereth of ${account}`)
                : refuse(5, 'wrong password'),
        '/usercenter/bwsdk/LoginAmberSpireByMail': () => this.Enter('mereth by mail'),
        '/usercenter/client/FastLogin': ({ refresh_token }) =>
            this.Enter(String(refresh_token).slice('refresh '.length)),
        '/usercenter/client/ThirdLogin': ({ third_uid, third_token }) =>
            this.Check(third_token, () =>
                ok({ uid: `player of ${third_uid}`, user_token: 'secret of the game', refresh_token: 'secret, too' }),
            ),
        '/usercenter/bwsdk/GetUserInfo': ({ mereth_token }) =>
            this.Check(mereth_token, () =>
                ok({ social_type_list: ['105', '999'], is_adult: true, email: 'anna@game.test', phone: 13800138000 }),
            ),
        '/game/IsUserAllowToPlay': () => (this.playTime.length > 1 ? this.playTime.shift() : this.playTime[0]) ?? {},
        '/user/PutObject': ({ key, object_data }) => {
            this.saves.set(key, object_data);
            return ok({ status: true });
        },
        '/user/GetObject': ({ key }) => ok({ object_data: this.saves.get(key) ?? '' }),
        '/user/DeleteObject': ({ key }) => ok({ status: this.saves.delete(key) }),
        '/adtrace.v2/client_event_multiple': (batch) => {
            if (JSON.stringify(batch).includes('"refuse":"me"')) return { status: 0 };
            this.logs.push(batch);
            return { status: 1 };
        },
    };

    private Enter(uid: string) {
        const mereth_token = `secret ${++this._issued}`;
        this.tokens.add(mereth_token);
        return ok({ uid, mereth_token, refresh_token: `refresh ${uid}` });
    }

    private Check(token: unknown, answer: () => object) {
        return this.tokens.has(token) ? answer() : refuse(342, 'token expired');
    }
}
