import { beforeAll, beforeEach, expect, test } from 'vitest';
import { components } from '#components';
import { MiniGamePlatform } from '../../../../tests/outside/MiniGamePlatform';
import { StartWithSave } from '../../../../tests/player/LoadedSave';
import { LoadAllScreenCode } from '../../../app/ScreenCode';
import { EventDefine } from '../../../core/events/EventDefine';
import { EventSingle } from '../../../core/events/EventSingle';
import { TimerMgr } from '../../../core/time/TimerMgr';
import { RegisterComponents } from '../../../engine/assets/Build';
import { DisplayNode } from '../../../engine/DisplayNode';
import { host, stage } from '../../../engine/Engine';
import type { FilmNews } from '../../../engine/Host';
import type { HeadlessHost } from '../../../engine/headless/HeadlessHost';
import { BytedanceFilms } from '../../../platform/bytedance/BytedanceFilms';
import { WechatFilms } from '../../../platform/wechat/WechatFilms';
import { ResProxy } from '../../../res/ResProxy';
import type { AlertOptions } from '../../../view/AlertMgr';
import { UIAnimation } from '../../../widgets/movements/UIAnimation';
import { UIVideoPlayer } from '../../../widgets/video/UIVideoPlayer';
import { MediaVideoProxy, VideoProxyState } from './MediaVideoProxy';
import { VideoDefine } from './VideoDefine';

beforeAll(LoadAllScreenCode);

let player: UIVideoPlayer;
/** The question that is open. */
let question: AlertOptions | undefined;
let ends: number;

beforeEach(() => {
    StartWithSave();
    RegisterComponents({ ...components, UIAnimation });
    const screen = new DisplayNode('Video');
    screen.Resize(1680, 756);
    player = screen.AddComponent(UIVideoPlayer);
    stage.Root.Add(screen);
    question = undefined;
    ends = 0;
    EventSingle.Instance.On(EventDefine.ALERT_OPEN, null, (alert) => {
        question = alert;
    });
    EventSingle.Instance.On(EventDefine.ALERT_CLOSE, null, () => {
        question = undefined;
    });
});

function show(source: string) {
    const film = new MediaVideoProxy(source, new ResProxy(), player);
    film.OnCompleted.on(() => ends++);
    return film;
}

function pass(seconds: number) {
    for (let frame = 0; frame < seconds * 60; frame++) {
        stage.Frame(1 / 60);
        TimerMgr.Instance.OnUpdate(1 / 60);
    }
}

test('a drawn film plays to its end, with its sound', () => {
    const film = show(VideoDefine.C2);
    pass(1);
    expect(film.State).toBe(VideoProxyState.PLAYING);
    expect(player.Duration).toBeCloseTo(16.5, 0);
    pass(17);
    expect([film.State, ends]).toEqual([VideoProxyState.COMPLETED, 1]);
    film.Dispose();
    expect(player.Node.Children).toEqual([]);
});

test('on a slow device a drawn film waits for its sound', () => {
    let ready = () => {};
    host.sound.Await = (_clip, done) => {
        ready = done;
    };
    const film = show(VideoDefine.C3);
    pass(10);
    ready();
    expect([film.State, question]).toEqual([VideoProxyState.PLAYING, undefined]);
});

test('a file plays over the same contract', () => {
    const film = show('https://films.test/ending.mp4');
    pass(1);
    expect(film.State).toBe(VideoProxyState.PLAYING);
    pass(5);
    expect(ends).toBe(1);
});

test.each(['Video/lost', 'https://films.test/lost.mp4'])('%s cannot be had: again, or skip', (source) => {
    const film = show(source);
    pass(1);
    expect(question?.Content).toContain('请选择重试或跳过');
    question?.RightOption?.Callback?.call(film);
    pass(1);
    expect([question !== undefined, player.Node.Active, ends]).toEqual([true, false, 0]);
    question?.LeftOption?.Callback?.call(film);
    expect([question, ends]).toEqual([undefined, 1]);
});

test('a film on a slow line is waited for; one that hangs after its head is asked about, and takes its question along', () => {
    let ready = () => {};
    (host as HeadlessHost).films.Open = (_url, _over, tell) => {
        tell('meta-loaded');
        ready = () => tell('ready-to-play');
        return { time: 0, duration: 1, volume: 1, Play: () => tell('playing'), Pause() {}, Stop() {}, Close() {} };
    };
    const slow = show('https://films.test/slow.mp4');
    pass(20);
    ready();
    expect([slow.State, question]).toEqual([VideoProxyState.PLAYING, undefined]);
    slow.Dispose();
    const film = show('https://films.test/stuck.mp4');
    pass(29.9);
    expect(question).toBeUndefined();
    pass(0.2);
    expect(question).toBeDefined();
    film.Dispose();
    expect(question).toBeUndefined();
});

test('on iOS a file that has ended is stopped, too, and ends once all the same', () => {
    Object.assign(host.system, { name: 'ios' });
    const film = show('https://films.test/ending.mp4');
    pass(6);
    expect([film.State, ends]).toEqual([VideoProxyState.STOPPED, 1]);
});

test('a film that is ready and does not begin is asked about, too', () => {
    (host as HeadlessHost).films.Open = (_url, _over, tell) => {
        tell('ready-to-play');
        return { time: 0, duration: 1, volume: 1, Play() {}, Pause() {}, Stop() {}, Close() {} };
    };
    const film = show('https://films.test/dark.mp4');
    pass(30.1);
    expect([film.State, question !== undefined]).toEqual([VideoProxyState.PAUSED_TIMEOUT, true]);
});

test('a film of which nothing more comes is asked about, and one that only halts goes on', () => {
    let tell: (news: FilmNews) => void = () => {};
    (host as HeadlessHost).films.Open = (_url, _over, hear) => {
        tell = hear;
        return { time: 0, duration: 1, volume: 1, Play: () => hear('playing'), Pause() {}, Stop() {}, Close() {} };
    };
    const film = show('https://films.test/half.mp4');
    tell('ready-to-play');
    tell('waiting');
    pass(29);
    tell('playing');
    pass(40);
    expect(question).toBeUndefined();
    tell('waiting');
    pass(31);
    question?.LeftOption?.Callback?.call(film);
    // The rest comes after all.
    tell('playing');
    tell('completed');
    expect(ends).toBe(1);
});

/** The films of both mini-game platforms, in players of their own. */
function enterMiniGame(name: string, filmsUrl = 'https://films.test/') {
    const platform = new MiniGamePlatform();
    const drawn: string[] = [];
    const draw = ({ src }: { src: string }) => {
        drawn.push(src);
        return () => drawn.pop();
    };
    const films =
        name === 'wechat'
            ? new WechatFilms(platform.Api as never, ({ x, y }) => ({ x: (x + 840) / 2, y: (378 - y) / 2 }))
            : new BytedanceFilms(platform.Api as never, draw);
    Object.assign(host, { films });
    Object.assign(host.system, { name, settings: { ...host.system.settings, filmsUrl } });
    return { platform, drawn };
}

test.each(['wechat', 'bytedance'])('on %s a film of the story comes from elsewhere and ends once', (name) => {
    const { platform, drawn } = enterMiniGame(name);
    const film = show(VideoDefine.C2);
    pass(1);
    const [video] = platform.videos;
    expect(video).toMatchObject({ src: 'https://films.test/wickfen/qlm3/client/video/c2.mp4', muted: false });
    expect(video).toMatchObject(name === 'wechat' ? { x: 0, y: 0, width: 840, height: 378 } : { width: 1680 });
    expect([film.State, drawn.length]).toEqual([VideoProxyState.PLAYING, name === 'wechat' ? 0 : 1]);

    // The platform pauses while the game is out of sight, and nobody asks before half a minute has passed.
    video.pause();
    pass(4);
    expect([film.State, question]).toEqual([VideoProxyState.PAUSED, undefined]);
    host.system.events.Emit('show');
    pass(4);
    expect([film.State, ends]).toEqual([VideoProxyState.COMPLETED, 1]);
    film.Dispose();
    expect([video.isGone, drawn]).toEqual([true, []]);
});

test('a film that WeChat cannot play makes room for the question', () => {
    const { platform } = enterMiniGame('wechat', 'https://lost.test');
    const film = show(`${VideoDefine.Ending}#Item14,Item52`);
    pass(1);
    expect([film.State, question !== undefined, platform.videos[0].width]).toEqual([VideoProxyState.ERROR, true, 0]);
    question?.LeftOption?.Callback?.call(film);
    expect(ends).toBe(1);
});

test('a mini-game that knows no place for films plays the drawn ones', () => {
    const { platform } = enterMiniGame('bytedance', '');
    const film = show(VideoDefine.C2);
    pass(1);
    expect([film.State, platform.videos]).toEqual([VideoProxyState.PLAYING, []]);
});
