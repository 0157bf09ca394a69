import { beforeEach, expect, test, vi } from 'vitest';
import { ServeSketches } from '../../tests/Sketch';
import { Async } from '../core/async/Async';
import type { AsyncGroup } from '../core/async/AsyncGroup';
import { EventDefine } from '../core/events/EventDefine';
import { EventSingle } from '../core/events/EventSingle';
import { Log } from '../core/Log';
import { ForgetSingletons } from '../core/Singleton';
import { TimerMgr } from '../core/time/TimerMgr';
import { RegisterComponents } from '../engine/assets/Build';
import type { DisplayNode } from '../engine/DisplayNode';
import { assets, host, StartEngine, stage } from '../engine/Engine';
import { HeadlessHost } from '../engine/headless/HeadlessHost';
import { UIButton } from '../widgets/buttons/UIButton';
import { DefineView } from './DefineView';
import { NodeContext } from './NodeContext';
import { TransitionBusiness } from './TransitionBusiness';
import { UIBaseCtrl } from './UIBaseCtrl';
import { UIKey } from './UIKey';
import { UIMgr } from './UIMgr';
import { UIPanel } from './UIPanel';

interface BoxModel {
    OpenBtn: UIButton;
    Lid: DisplayNode;
}

const Box = new UIKey('Box', 'Test/Box');
const Safe = new UIKey('Safe', 'Test/Safe');
const Speech = new UIKey('Speech', 'Test/Box');
const Lost = new UIKey('Lost', 'Test/Lost');
const Fade = new UIKey('Fade', 'Test/Box');
const Choice = new UIKey('Choice', 'Test/Box');
const Unmakeable = new UIKey('Unmakeable', 'Test/Box');

let heard: string[] = [];
let context: NodeContext;
let preparation: Async | undefined;
const logged = vi.spyOn(Log, 'Error').mockImplementation(() => {});

class BoxCtrl extends UIBaseCtrl<BoxModel> {
    OnPreShow(group: AsyncGroup) {
        group.AddAsync(preparation);
    }

    OnShow(data?: string) {
        heard.push(`show ${data}`);
        this.OnClick('OpenBtn', this.OnOpen);
        this.Listen(EventDefine.C1_POWER_UP, this.OnPower);
    }

    OnHide() {
        heard.push('hide');
    }

    Refused() {
        // @ts-expect-error: a lid is no button.
        this.OnClick('Lid', this.OnOpen);
    }

    private OnOpen() {
        heard.push('click');
    }

    private OnPower() {
        heard.push('power');
    }
}

class BrokenCtrl extends UIBaseCtrl {
    OnShow() {
        throw new Error('no show');
    }
}

class UnmakeableCtrl extends UIBaseCtrl {
    readonly Part = this.NoPart();

    private NoPart(): string {
        throw new Error('no such part');
    }
}

/** A screen that begins only when no fade is running, and closes itself twice. */
class SpeechCtrl extends UIBaseCtrl {
    OnShow() {
        heard.push('show');
    }

    OnTransitioning() {
        heard.push('wait');
    }

    OnTransitionEnd() {
        heard.push('speak');
    }

    OnHide() {
        this.Context.UI.Close(Speech);
        heard.push('hide');
    }
}

/** Offers a choice, and another one soon after it was taken. */
class ChoiceCtrl extends UIBaseCtrl {
    OnShow() {
        this.HoldInput(0.6);
        this.After(0.4, () => {
            this.GiveInputBack();
            this.HoldInput(0.6);
        });
    }
}

/** The end of a fade may be heard by somebody who wants the next one. */
class FadeCtrl extends BoxCtrl {
    override OnHide() {
        super.OnHide();
        if (heard.length < 3) this.Context.UI.OpenAsync(Fade, 'next');
    }
}

DefineView(Box, BrokenCtrl, BoxCtrl);
DefineView(Fade, FadeCtrl);
DefineView(Safe, BoxCtrl);
DefineView(Lost, BoxCtrl);
DefineView(Unmakeable, UnmakeableCtrl);
DefineView(Speech, SpeechCtrl);
DefineView(Choice, ChoiceCtrl);

beforeEach(() => {
    heard = [];
    preparation = undefined;
    logged.mockClear();
    ForgetSingletons();
    RegisterComponents({ UIButton, UIPanel });
    const part = { OpenBtn: 'UIButton' };
    StartEngine(
        new HeadlessHost(undefined, ServeSketches({ 'Test/Box': part, 'Test/Safe': part }, { 'Test/Safe': 'top' })),
    );
    stage.Root.Add(UIMgr.Instance.Root, UIMgr.Instance.BlockInput.Node);
    context = new NodeContext();
});

function frames(count = 10) {
    for (let i = 0; i < count; i++) stage.Frame(1 / 60);
}

function tap() {
    stage.Pointer.Down(1, 0, 0);
    stage.Pointer.Up(1, 0, 0);
}

test('a screen opens, works, hides and comes back as it was', () => {
    const opened: string[] = [];
    context.UI.OpenAsync(Box, 'first')?.On(() => opened.push(`open ${context.UI.IsOpened(Box)}`));
    tap();
    expect(context.UI.BlockInput.Node.Active).toBe(true);
    frames();
    tap();
    EventSingle.Instance.Dispatch(EventDefine.C1_POWER_UP);
    expect([...opened, ...heard]).toEqual(['open true', 'show first', 'click', 'power']);
    expect(String(logged.mock.calls[0]?.[0])).toMatch(/^BrokenCtrl.OnShow error: no show\n/);
    const node = context.UI.GetOpenedNode(Box);

    context.UI.Close(Box);
    EventSingle.Instance.Dispatch(EventDefine.C1_POWER_UP);
    heard = [];
    context.UI.OpenAsync(Box, 'again');
    expect(context.UI.GetOpenedNode(Box)).toBe(node);
    tap();
    expect(heard).toEqual(['show again', 'click']);

    context.Dispose();
    expect(heard).toEqual(['show again', 'click', 'hide']);
    expect([assets.Count, node?.IsValid]).toEqual([0, false]);
});

test.each([
    { what: 'without a drawing', key: Lost, why: 'no drawing Test/Lost' },
    { what: 'whose controller cannot be made', key: Unmakeable, why: 'no such part' },
])('a screen $what gives input back and says why, once', async ({ key, why }) => {
    for (let attempt = 0; attempt < 2; attempt++) {
        const opening = context.UI.OpenAsync(key);
        frames();
        await new Promise((done) => setTimeout(done));
        expect(opening?.Error?.message).toBe(why);
        expect([context.UI.IsOpened(key), context.UI.BlockInput.Node.Active, assets.Count]).toEqual([false, false, 0]);
        expect(logged).toHaveBeenCalledTimes(attempt + 1);
    }
});

test('code that cannot be fetched is asked for again, and meanwhile the player is told', async () => {
    const { missing } = host.system;
    const Late = new UIKey('Late', 'Test/Box');
    UIMgr.Instance.LoadBundleCode = () => Promise.reject(new Error('no network'));
    context.UI.OpenAsync(Late);
    await new Promise((done) => setTimeout(done));
    expect([missing.Any, heard]).toEqual([true, []]);
    UIMgr.Instance.LoadBundleCode = async () => DefineView(Late, BoxCtrl);
    frames(70);
    await new Promise((done) => setTimeout(done));
    expect([missing.Any, heard]).toEqual([false, ['show undefined']]);
});

test('a screen whose code comes with its bundle opens when both are there', async () => {
    const Late = new UIKey('Late', 'Test/Box');
    UIMgr.Instance.LoadBundleCode = async (bundle) => heard.push(`${bundle} code`) && DefineView(Late, BoxCtrl);
    context.UI.OpenAsync(Late);
    frames();
    expect(heard).toEqual(['Test code']);
    await new Promise((done) => setTimeout(done));
    expect(heard).toEqual(['Test code', 'show undefined']);
});

test.each([
    { when: 'before its drawing has come', count: 1 },
    { when: 'while its controllers prepare', count: 10 },
])('a context that ends $when takes the screen along', ({ count }) => {
    preparation = new Async();
    const opening = context.UI.OpenAsync(Box);
    frames(count);
    context.Dispose();
    preparation.Completed();
    frames();
    expect(opening?.Error).toBeDefined();
    expect(context.UI.OpenAsync(Safe)?.Error).toBeDefined();
    frames();
    expect([...heard, context.UI.BlockInput.Node.Active, assets.Count]).toEqual([false, 0]);
});

function shownOn(layer: string) {
    const screens = UIMgr.Instance.Root.GetLayerByName(layer)?.Children ?? [];
    return screens.filter((screen) => screen.Active).map((screen) => screen.Name);
}

test('screens stand in the order in which they were asked for, and input waits for the last', () => {
    preparation = new Async();
    context.UI.OpenAsync(Box, 'slow');
    frames();
    const slow = preparation;
    preparation = undefined;
    context.UI.OpenAsync(Safe, 'quick', 'NEAR');
    frames();
    expect([...heard, context.UI.BlockInput.Node.Active]).toEqual(['show quick', true]);
    slow.Completed();
    expect(context.UI.BlockInput.Node.Active).toBe(false);
    expect(shownOn('Near')).toEqual(['Box', 'Safe']);

    context.UI.Close(Box);
    context.UI.OpenAsync(Box);
    expect(shownOn('Near')).toEqual(['Safe', 'Box']);
    context.UI.ForceChangedLayer(Box, 'Top');
    context.UI.Close(Safe);
    context.UI.OpenAsync(Safe);
    expect([shownOn('Near'), shownOn('Top')]).toEqual([[], ['Box', 'Safe']]);
});

test('a screen that is closed while it loads closes once it is shown, unless it is wanted again', () => {
    const opening = context.UI.OpenAsync(Box, 'first');
    context.UI.Close(Box);
    expect(context.UI.OpenAsync(Box, 'second')).toBe(opening);
    frames();
    expect(heard.splice(0)).toEqual(['show first']);
    context.UI.OpenAsync(Safe);
    context.UI.Close(Safe);
    frames();
    expect(heard.splice(0)).toEqual(['show undefined', 'hide']);
    context.UI.CloseAll(Box);
    expect([...heard, context.UI.IsOpened(Box), context.UI.IsAnyOpened(Box)]).toEqual(['hide', false, true]);
});

test('a screen that is wanted again while it hides comes back whole', () => {
    context.UI.OpenAsync(Fade, 'first');
    frames();
    context.UI.Close(Fade);
    tap();
    expect(heard).toEqual(['show first', 'hide', 'show next', 'click']);
    context.UI.Close(Fade);
    expect([context.UI.IsOpened(Fade), context.UI.BlockInput.Node.Active]).toEqual([false, false]);
});

test('a screen that speaks waits for the end of a fade, and can be closed before', () => {
    const fades = new TransitionBusiness();
    fades.Context = context;
    fades.OnEnable();
    const blocker = context.UI.BlockInput.Node;
    context.UI.OpenAsync(Speech);
    frames();
    context.UI.Close(Speech);
    expect(heard.splice(0)).toEqual(['show', 'speak', 'hide']);

    EventSingle.Instance.Dispatch(EventDefine.TRANSITION_START);
    context.UI.OpenAsync(Speech);
    EventSingle.Instance.Dispatch(EventDefine.TRANSITION_END);
    expect([...heard, blocker.Active]).toEqual(['show', 'wait', true]);
    TimerMgr.Instance.OnUpdate(0.201);
    expect([...heard.splice(0), blocker.Active]).toEqual(['show', 'wait', 'speak', false]);

    context.UI.Close(Speech);
    EventSingle.Instance.Dispatch(EventDefine.TRANSITION_START);
    context.UI.OpenAsync(Speech);
    EventSingle.Instance.Dispatch(EventDefine.TRANSITION_END);
    context.UI.Close(Speech);
    TimerMgr.Instance.OnUpdate(0.201);
    expect([...heard, blocker.Active]).toEqual(['hide', 'show', 'wait', 'hide', false]);
});

test('input is held for as long as the last wait says, also when an earlier one ends before', () => {
    context.UI.OpenAsync(Choice);
    frames();
    const held = Array.from({ length: 12 }, () => {
        stage.Frame(0.1);
        return UIMgr.Instance.BlockInput.Node.Active ? 1 : 0;
    });
    expect(held.join('')).toMatch(/^1{8,10}0+$/);
});

test('a second definition cannot take the place of a screen', () => {
    expect(() => DefineView(Box, BrokenCtrl)).toThrow('Box is defined twice');
});
