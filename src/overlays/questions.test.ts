import { beforeEach, expect, test } from 'vitest';
import { HeadlessHands } from '../../tests/player/HeadlessHands';
import type { Player } from '../../tests/player/Play';
import type { AsyncResult } from '../core/async/AsyncResult';
import { EventDefine } from '../core/events/EventDefine';
import { EventSingle } from '../core/events/EventSingle';
import { host } from '../engine/Engine';
import type { HttpReply } from '../engine/Host';
import type { HeadlessHost } from '../engine/headless/HeadlessHost';
import { AnySDK } from '../platform/AnySDK';
import { NodeContext } from '../view/NodeContext';
import { UIKeys } from '../view/UIKeys';

let player: Player;

beforeEach(async () => {
    player = await HeadlessHands.Start();
    await player.See('LoginView');
});

const answerOf = <T>({ IsCompleted, Result, Error: error }: AsyncResult<T>) =>
    IsCompleted ? (Result ?? error) : 'still asks';

test('a player says who they are: a name, and one of 25 avatars', async () => {
    const asked = AnySDK.Instance.SDKChannel.GetUserInfo();
    await player.Tap('RegisterBtn');
    await player.Read('昵称不能为空');
    await player.Type('NicknameInput', '小夜');
    await player.Tap('RegisterBtn');
    await player.Read('头像尚未选择');
    expect(answerOf(asked)).toBe('still asks');

    await player.Tap('HeadBtn');
    await player.Tap('HeadItem'); // of those with this name, the last
    await player.Tap('RegisterBtn');
    const profile = { NickName: '小夜', AvatarUrl: 'PreRes/Images/avatar_25' };
    expect(answerOf(asked)).toEqual(profile);
    expect(await player.Sees('WebBrowserGetUserInfoView')).toBe(false);

    const again = AnySDK.Instance.SDKChannel.GetUserInfo();
    await player.Tap('RegisterBtn');
    expect(answerOf(again)).toEqual(profile);
});

test('a line is written within its limit; nothing written is an error, and questions wait for one another', async () => {
    const { SDKDevice } = AnySDK.Instance;
    const asked = [{ DefaultValue: '晚上好', MaxLength: 5 }, { MaxLength: 4 }, { DefaultValue: '晚安' }].map(
        (options) => SDKDevice.ShowKeyboard(options),
    );
    await player.Read('晚上好');
    await player.Type('Input', '晚上八点见');
    await player.Type('Input', '');
    await player.Read('晚安');
    expect(asked.map(answerOf)).toEqual(['晚上八点见', new Error(), 'still asks']);
    await player.Tap('WebBrowserInputView/CloseBtn');
    expect(answerOf(asked[2] as AsyncResult<string>)).toEqual(new Error());
    const short = SDKDevice.ShowKeyboard({ DefaultValue: '112358', MaxLength: 4 });
    await player.Read('1123');
    await player.Type('Input', '314159');
    expect(answerOf(short)).toBe('3141');
});

test('who signs in with an account is known the next time; who cannot reads why', async () => {
    const { http } = host as HeadlessHost;
    const replies: (HttpReply | Error)[] = [
        new Error('no line'),
        { status: 200, headers: { 'Gw-Code': '7', 'Gw-Info': 'busy' }, text: '' },
        { status: 200, headers: { 'Gw-Code': '1' }, text: '{"code":5,"info":"unknown"}' },
        { status: 200, headers: { 'Gw-Code': '1' }, text: '{"code":0,"info":""}' },
    ];
    http.Answer = () => replies.shift() ?? new Error('asked too often');
    const heard: unknown[] = [];
    EventSingle.Instance.On(EventDefine.USER_LOGIN_RESULT, null, (...result) => heard.push(result));
    const { UI } = new NodeContext();
    UI.OpenAsync(UIKeys.WebBrowserLoginView, 'https://gate.test/login');
    await player.Tap('WebBrowserLoginView/LoginBtn');
    await player.Read('账号不能为空');
    await player.Type('AccountInput', '小夜');
    for (const words of ['(-1-用户登录请求失败)', '(7-busy)', '(5-unknown)', '账号登录成功']) {
        await player.Tap('WebBrowserLoginView/LoginBtn');
        await player.Read(words);
    }
    expect(heard).toEqual([
        [false, -1, '用户登录请求失败'],
        [false, 7, 'busy'],
        [false, 5, 'unknown'],
        [true, 0, ''],
    ]);
    expect(JSON.parse(http.sent.at(-1)?.body ?? '')).toEqual({ account: '小夜' });
    expect(await player.Sees('WebBrowserLoginView')).toBe(false);
    UI.OpenAsync(UIKeys.WebBrowserLoginView, 'https://gate.test/login');
    await player.Read('小夜');
});
