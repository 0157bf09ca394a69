import { beforeEach, expect, test, vi } from 'vitest';
import { AudioDefine, ItemDefine, TipDefine } from '#numbers';
import { HeadlessHands } from '../../tests/player/HeadlessHands';
import type { Player } from '../../tests/player/Play';
import { AudioMgr } from '../audio/AudioMgr';
import { Async } from '../core/async/Async';
import { EventDefine } from '../core/events/EventDefine';
import { EventSingle } from '../core/events/EventSingle';
import { FrameworkEventDefine } from '../core/events/FrameworkEventDefine';
import { FrameworkEventSingle } from '../core/events/FrameworkEventSingle';
import type { DisplayNode } from '../engine/DisplayNode';
import { host, stage } from '../engine/Engine';
import { ItemState } from '../game/systems/items/ItemService';
import { ResDefine } from '../res/ResDefine';
import { ResMgr } from '../res/ResMgr';
import { ResProxy } from '../res/ResProxy';
import { ResResultAsync } from '../res/ResResultAsync';
import { AlertMgr, type AlertOptions, UIAlertAni } from '../view/AlertMgr';
import { WindowOpened } from '../view/ComeAndGo';
import { SceneKeys } from '../view/SceneKeys';
import { ShadyTransition } from '../view/ShadyTransition';
import { TIP } from '../view/Tip';
import { Toast } from '../view/Toast';
import { UIMgr } from '../view/UIMgr';

let player: Player;
let told: string[];

beforeEach(async () => {
    player = await HeadlessHands.Start();
    await player.See('LoginView');
    // The remarks come a second later.
    await player.Wait(1.1);
    told = [];
});

function tell(what: string) {
    return (state?: unknown) => void told.push(state === undefined ? what : `${what} ${state}`);
}

function raise(event: EventDefine.MASK_HIDE | EventDefine.LOADING_SHOW | EventDefine.LOADING_HIDE) {
    EventSingle.Instance.Dispatch(event);
}

/** Opens a dialog and gives its record, with which it can be closed. */
function ask(content: string, more: Partial<AlertOptions> = {}, state?: unknown) {
    let asked: AlertOptions | undefined;
    AlertMgr.Instance.Open(
        (alert) => {
            asked = Object.assign(alert, { Content: content, ...more });
        },
        undefined,
        state,
    );
    return asked as AlertOptions;
}

const zooms = {
    ShowOption: { Ani: UIAlertAni.Centre_Zoom_Entry, Callback: (state: unknown) => tell('shown')(state) },
    HideOption: { Ani: UIAlertAni.Centre_Zoom_Exist, Callback: (state: unknown) => tell('gone')(state) },
};

test('a dialog shows the buttons that it was given, and stays until somebody closes it', async () => {
    const alert = ask('Leave?', { LeftOption: { EvName: 'Yes', Callback: tell('yes') } });
    await player.Read('Leave?');
    expect(await player.Sees('RightBtn')).toBe(false);
    await player.Tap('LeftBtn');
    expect(told).toEqual(['yes']);
    expect(await player.Reads('Leave?')).toBe(true);
    AlertMgr.Instance.Close(alert);
    expect(await player.Reads('Leave?')).toBe(false);
});

test('a dialog tells when it has come and gone; on its way it cannot be touched', async () => {
    const reply = { EvName: 'Yes', Callback: tell('yes') };
    ask('Leave?', { ...zooms, LeftOption: reply, CloseOption: { state: 'by hand' } }, 'first');
    await player.Read('Leave?');
    await player.Tap('LeftBtn');
    expect(told).toEqual([]);
    await player.Wait(0.4);
    expect(told).toEqual(['shown first']);
    await player.Tap('LeftBtn');
    await player.Tap('CloseBtn');
    await player.Tap('LeftBtn');
    await player.Wait(0.3);
    expect(told).toEqual(['shown first', 'yes', 'gone by hand']);
    expect(await player.Sees('Alert')).toBe(false);
});

test('asked to close twice, a dialog leaves once, with the last word', async () => {
    const alert = ask('Leave?', zooms);
    await player.Wait(0.5);
    AlertMgr.Instance.Close(alert, 1);
    await player.Wait(0.1);
    AlertMgr.Instance.Close(alert, 2);
    await player.Wait(0.5);
    AlertMgr.Instance.Close(alert, 3);
    expect(told).toEqual(['shown', 'gone 2']);
});

test('several dialogs are seen at once, the newest in front, also when it uses an old one', async () => {
    const [first, second] = [ask('one'), ask('two', { CloseOption: {} })];
    await player.Read('two');
    expect(await player.Reads('one')).toBe(true);
    AlertMgr.Instance.Close(first);
    expect([await player.Reads('one'), await player.Reads('two')]).toEqual([false, true]);
    ask('three', { LeftOption: { EvName: 'ok', Callback: tell('three') } });
    await player.Tap('LeftBtn');
    expect(told).toEqual(['three']);
    expect(second.InstanceID).toBe(2);
});

test('a dialog without a movement of its own is seen also after one that has faded away', async () => {
    const faded = ask('one', zooms);
    await player.Wait(0.5);
    AlertMgr.Instance.Close(faded);
    await player.Wait(0.5);
    ask('two', { LeftOption: { EvName: 'ok', Callback: tell('two') } });
    expect(await player.Reads('two')).toBe(true);
    await player.Tap('LeftBtn');
    expect(told).toEqual(['shown', 'gone', 'two']);
});

test('a dialog that is closed while it loads never appears, and nothing stays blocked', async () => {
    const load = new ResResultAsync<DisplayNode>();
    const drawing = ResMgr.Instance.LoadPrefabAsync(ResDefine.Alert);
    await player.Wait(0.1);
    const slow = vi.spyOn(ResProxy.prototype, 'LoadPrefabAsync').mockReturnValueOnce(load);
    const alert = ask('Leave?', { HideOption: zooms.HideOption });
    slow.mockRestore();
    expect(await player.Sees('CommonAlertView/BlockInput')).toBe(true);
    AlertMgr.Instance.Close(alert, 'early');
    load.Finish(null, drawing.GetResult());
    await player.Wait(0.5);
    expect([await player.Sees('Alert'), await player.Sees('CommonAlertView/BlockInput')]).toEqual([false, false]);
    expect(told).toEqual(['gone early']);
});

test('that the network is lost can be said without it', async () => {
    vi.spyOn(host.files, 'ReadText').mockImplementation((path, done) => done(new Error(`no network for ${path}`), ''));
    ask('network lost');
    Toast('try again');
    await player.Read('network lost');
    await player.Read('try again');
});

test('notices rise side by side and are gone within a second', async () => {
    for (const text of ['one', 'two', 'three']) Toast(text);
    await player.Read('one');
    expect([await player.Reads('two'), await player.Reads('three')]).toEqual([true, true]);
    await player.Wait(1);
    expect(await player.Sees('Toast')).toBe(false);
    Toast('four');
    await player.Read('four');
});

test('a remark takes the place of the last one; an empty one is not shown', async () => {
    TIP(TipDefine.TIP_1013);
    expect(await player.Sees('DialogOpacity')).toBe(false);
    TIP(TipDefine.TIP_2264);
    await player.Wait(1.4);
    TIP(TipDefine.TIP_1027);
    expect([await player.Reads('现在没有要发布的东西。'), await player.Reads('网络已连接')]).toEqual([false, true]);
});

test('a remark stays until the player has had time to read it and touches something else', async () => {
    const touch = () => {
        stage.Pointer.Down(1, 100, 200);
        stage.Pointer.Up(1, 100, 200);
    };
    TIP(TipDefine.TIP_1027);
    await player.Wait(20);
    expect(await player.Sees('DialogOpacity')).toBe(true);
    touch();
    await player.Wait(0.6);
    expect(await player.Sees('DialogOpacity')).toBe(false);
    TIP(TipDefine.TIP_1027);
    await player.Wait(1);
    touch();
    await player.Wait(3.9);
    expect(await player.Sees('DialogOpacity')).toBe(true);
    await player.Wait(0.7);
    expect(await player.Sees('DialogOpacity')).toBe(false);
});

test.each([
    ['used', EventDefine.ITEMS_CHANGED, [ItemDefine.ITEM_1, ItemState.USED]],
    ['left', EventDefine.NEAR_VIEW_CLOSED, []],
    ['put away', EventDefine.PHONE_CLOSE, []],
] as const)(
    'what a remark speaks of is %s: it goes before it can have been read, unless just that brought it',
    async (_, event, args) => {
        const end = () => EventSingle.Instance.Dispatch(event, ...(args as never));
        TIP(TipDefine.TIP_1027);
        end();
        await player.Wait(0.6);
        expect(await player.Sees('DialogOpacity')).toBe(true);
        stage.Pointer.Down(1, 100, 200);
        stage.Pointer.Up(1, 100, 200);
        end();
        await player.Wait(0.6);
        expect(await player.Sees('DialogOpacity')).toBe(false);
    },
);

test('a window that opens has no older remark over its title; one that has just come is seen a moment longer', async () => {
    const isRemarked = () => player.Sees('DialogOpacity');
    const open = () => stage.Root.Emit(WindowOpened);
    TIP(TipDefine.TIP_1027);
    await player.Wait(2);
    await player.Tap('SeriesBtn');
    expect(await isRemarked()).toBe(false);
    TIP(TipDefine.TIP_1027);
    // That is what the window says itself.
    open();
    await player.Wait(2);
    expect(await isRemarked()).toBe(true);
    TIP(TipDefine.TIP_1027);
    stage.Pointer.Down(1, 100, 200);
    stage.Pointer.Up(1, 100, 200);
    open();
    await player.Wait(1.4);
    expect(await isRemarked()).toBe(true);
    await player.Wait(0.7);
    expect(await isRemarked()).toBe(false);
});

test('who has read a remark taps it away', async () => {
    TIP(TipDefine.TIP_1025);
    stage.Pointer.Down(1, 100, 200);
    stage.Pointer.Up(1, 100, 200);
    await player.Wait(0.6);
    expect(await player.Sees('DialogOpacity')).toBe(true);
    stage.Pointer.Down(1, 100, -332);
    stage.Pointer.Up(1, 100, -332);
    await player.Wait(0.6);
    expect(await player.Sees('DialogOpacity')).toBe(false);
});

test('the mask holds until everybody has let go of it, and reports taps to the last who asked', async () => {
    const mask = (reportTaps?: boolean) => EventSingle.Instance.Dispatch(EventDefine.MASK_SHOW, reportTaps);
    EventSingle.Instance.On(EventDefine.MASK_CLICK, null, tell('tap'));
    raise(EventDefine.MASK_HIDE);
    mask();
    mask(true);
    await player.Tap('CommonMaskView/UIButton');
    expect(told).toEqual(['tap']);
    mask();
    expect(await player.Sees('CommonMaskView/UIButton')).toBe(false);
    for (const isHeld of [true, true, false]) {
        raise(EventDefine.MASK_HIDE);
        expect(await player.Sees('BlockInputNode')).toBe(isHeld);
    }
    for (const [left, isHeld] of [
        [SceneKeys.UpdateScene, true],
        [SceneKeys.Chapter1Scene, false],
    ] as const) {
        mask();
        FrameworkEventSingle.Instance.Dispatch(FrameworkEventDefine.SCENE_SWITCH, SceneKeys.LoginScene, left);
        expect(await player.Sees('BlockInputNode')).toBe(isHeld);
    }
});

test('one hide ends the loading screen, however often it was asked for', async () => {
    raise(EventDefine.LOADING_SHOW);
    raise(EventDefine.LOADING_SHOW);
    await player.See('CommonLoadingView');
    raise(EventDefine.LOADING_HIDE);
    expect(await player.Sees('CommonLoadingView')).toBe(false);
});

test('a fade changes the scene in the dark, waits for it, and tells in order; others are not heard', async () => {
    const change = new Async();
    for (const [event, name] of [
        [EventDefine.TRANSITION_START, 'start'],
        [EventDefine.TRANSITION_END, 'end'],
    ] as const) {
        EventSingle.Instance.On(event, null, tell(name));
    }
    EventSingle.Instance.On(EventDefine.TOAST, null, tell('event'));
    const onReady = () => {
        tell('dark')();
        return change;
    };
    const [eventId, eventArgs] = [EventDefine.TOAST, ['done']] as const;
    ShadyTransition({ duration: 400, onReady, onCompleted: tell('bright'), eventId, eventArgs: [...eventArgs] });
    ShadyTransition({ onReady: () => void tell('second')() });
    await player.Wait(3);
    expect(told).toEqual(['start', 'dark']);
    change.Completed();
    await player.Wait(0.25);
    expect(told).toEqual(['start', 'dark']);
    await player.Wait(0.1);
    expect(told).toEqual(['start', 'dark', 'bright', 'event done', 'end']);
});

test('a fade in which everything goes wrong ends all the same, and the next one is heard', async () => {
    const fail = () => {
        throw new Error('no such scene');
    };
    ShadyTransition({ onReady: fail, onCompleted: fail });
    await player.Wait(1.5);
    expect(UIMgr.Instance.BlockInput.Node.Active).toBe(false);
    ShadyTransition({ onCompleted: tell('again') });
    await player.Wait(1.5);
    expect(told).toEqual(['again']);
});

test('a dialog that is asked for during a fade is answered after it', async () => {
    ShadyTransition({ onReady: () => void ask('Leave?', { LeftOption: { EvName: 'Yes', Callback: tell('yes') } }) });
    await player.Read('Leave?');
    await player.Tap('LeftBtn');
    expect(told).toEqual(['yes']);
    expect(await player.Sees('CommonShadyTransition')).toBe(false);
});

test('every tap clicks once, and not at all while a game is played by ear', async () => {
    const play = vi.spyOn(AudioMgr.Instance, 'Play').mockImplementation(() => {});
    const clicks = () => play.mock.calls.filter(([id]) => id === AudioDefine.AUDIO_3).length;
    EventSingle.Instance.Dispatch(EventDefine.APP_OPEN_CLICK_VIEW);
    ask('Leave?', { LeftOption: { EvName: 'Yes' } });
    await player.See('CommonClickAudioView');
    await player.Tap('LeftBtn');
    await player.Tap('Veil');
    expect(clicks()).toBe(2);
    EventSingle.Instance.Dispatch(EventDefine.CLICK_AUDIO_UPDATE, false);
    await player.Tap('Veil');
    expect(clicks()).toBe(2);
});
