import { afterEach, beforeAll, expect, test, vi } from 'vitest';
import { Outcome } from '../../../tests/Outcome';
import { StartEngine } from '../../engine/Engine';
import { HeadlessHost } from '../../engine/headless/HeadlessHost';
import { type Build, UseBuild } from '../Build';
import { exploreServices } from '../NativeLaunch';
import type { Settings } from '../ServiceConfig';
import { Tasker } from '../Tasker';
import { WebSystem } from '../utils/SystemFacts';
import { wechatUtils } from '../utils/WeChatVersion';
import { FacebookWebLoginService } from './FacebookWebLoginService';
import { GoogleWebLoginService } from './GoogleWebLoginService';
import type { AbsLoginService } from './LoginService';
import { TiktokWebLoginService, WeChatLoginService } from './MiniGameLogins';

const host = new HeadlessHost();
const settings = { app_id: 'app', client_id: 'client', redirect_url: 'back', script_url: 'https://vendor.test/' };
const system = WebSystem({ userAgent: '', platform: '', language: '' });
const token = `head.${Buffer.from('{"sub":"乐??>"}').toString('base64url')}.signature`;

beforeAll(() => {
    StartEngine(host);
    host.http.Answer = ({ url, body }) => {
        const data = body === '{"code":"code","redirect_uri":"back"}' ? { id_token: token } : undefined;
        return { status: 200, headers: {}, text: JSON.stringify({ code: data || url.endsWith('ping') ? 0 : 9, data }) };
    };
    const gateway_config = [{ routeList: [{ hostList: [{ default_host: 'gateway.test:1' }] }] }];
    const builtin = ['iDeviceService', 'iPackageService', 'iGatewayService'];
    exploreServices(JSON.stringify({ modules: { builtin: { gateway_config } }, service: { builtin } }));
});
afterEach(() => vi.unstubAllGlobals());

/** A page in which scripts load, or a desktop shell that answers for them. */
const page: Partial<Build> = { loadScript: (_id, url, done) => done(url ? null : new Error('lost')) };
const shell = (...answer: [number, string, Record<string, string>]) => ({ askShell: async () => answer });

const facebook = (known: string, asked: string) => {
    const authResponse = { userID: 'fay', accessToken: 'f' };
    return {
        FB: {
            init() {},
            getLoginStatus: (done: (answer: object) => void) => done({ status: known, authResponse }),
            login: (done: (answer: object) => void) => done({ status: asked, authResponse }),
        },
    };
};

type Callbacks = Record<'callback' | 'error_callback', (answer: object) => void>;
const google = (moment: 'signed in' | 'isNotDisplayed' | 'isSkippedMoment' | 'isDismissedMoment', code?: string) => {
    let signedIn: (answer: object) => void;
    const news = new Proxy({}, { get: (_, name) => () => name === moment });
    return {
        google: {
            accounts: {
                id: {
                    initialize: ({ callback }: Callbacks) => {
                        signedIn = callback;
                    },
                    prompt: (tell: (news: object) => void) =>
                        moment === 'signed in' ? signedIn({ credential: token }) : tell(news),
                },
                oauth2: {
                    initCodeClient: ({ callback, error_callback }: Callbacks) => ({
                        requestCode: () =>
                            code === undefined ? error_callback({ type: 'closed' }) : callback({ code }),
                    }),
                },
            },
        },
    };
};
const answers = (how: 'success' | 'fail', answer: object) => ({
    login: (wish: Record<string, (answer: object) => void>) => wish[how](answer),
});

test.each<[string, new (given: Settings) => AbsLoginService, Partial<Build>, object, object]>([
    ['Facebook knows them', FacebookWebLoginService, page, facebook('connected', ''), { uid: 'fay', token: 'f' }],
    ['Facebook asks them', FacebookWebLoginService, page, facebook('?', 'connected'), { uid: 'fay', token: 'f' }],
    ['Facebook is refused', FacebookWebLoginService, page, facebook('?', 'unknown'), { code: '10001' }],
    ['Facebook cannot be loaded', FacebookWebLoginService, {}, {}, { code: '10001' }],
    [
        'a shell asks Facebook',
        FacebookWebLoginService,
        shell(0, '', { userId: 's', token: 't' }),
        {},
        { uid: 's', token: 't' },
    ],
    ['a shell is refused', FacebookWebLoginService, shell(10002, 'left', {}), {}, { code: '10002', message: 'left' }],
    ['Google signs them in', GoogleWebLoginService, page, google('signed in'), { uid: '乐??>', token }],
    ['Google opens a window', GoogleWebLoginService, page, google('isNotDisplayed', 'code'), { uid: '乐??>', token }],
    ['that window is closed', GoogleWebLoginService, page, google('isNotDisplayed'), { code: '10001' }],
    ['nobody knows its code', GoogleWebLoginService, page, google('isNotDisplayed', 'odd'), { code: '9' }],
    ['Google is waved away', GoogleWebLoginService, page, google('isSkippedMoment'), { code: '10002' }],
    [
        'WeChat gives a code',
        WeChatLoginService,
        {},
        { wx: answers('success', { code: 'w' }) },
        { uid: '', token: 'w', attach: '{"sub_login_id": "2"}' },
    ],
    ['WeChat fails', WeChatLoginService, {}, { wx: answers('fail', { code: 5 }) }, { code: '10001', message: '5' }],
    [
        'ByteDance does not tell who they are',
        TiktokWebLoginService,
        {},
        { tt: answers('success', { code: '', anonymousCode: 'a' }) },
        { token: 'a', attach: '{"is_anonymous_code":true}' },
    ],
])('%s', async (_, Service, place, globals, expected) => {
    UseBuild({ system, callNative: () => Tasker.error('not started'), ...place });
    for (const [name, value] of Object.entries(globals)) vi.stubGlobal(name, value);
    const outcome = Outcome(new Service(settings).loginThirdPart()).catch((error) => error);
    for (let i = 0; i < 3; i++) host.clock.Step(1);
    expect(await outcome).toMatchObject(expected);
});

test('a login that nobody answers ends', async () => {
    vi.stubGlobal('wx', { login() {} });
    const outcome = Outcome(new WeChatLoginService(settings).login()).catch((error) => error);
    host.clock.Step(10 * 60_000);
    expect(await outcome).toMatchObject({ code: '901001', subCode: '10001' });
});

test('a version of WeChat counts by its numbers', () => {
    vi.stubGlobal('wx', { getSystemInfoSync: () => ({ SDKVersion: '2.10.1' }) });
    const enough = ['2.8.0', '2.10.1.0', '2.10', '2.10.2', '3'].map((minimum) => wechatUtils.checkSDKVersion(minimum));
    expect(enough).toEqual([true, true, true, false, false]);
});
