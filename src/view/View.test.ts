import { beforeEach, expect, test, vi } from 'vitest';
import { ServeSketches } from '../../tests/Sketch';
import type { Async } from '../core/Async';
import type { AsyncGroup } from '../core/AsyncGroup';
import { EventDefine } from '../core/EventDefine';
import { EventSingle } from '../core/EventSingle';
import { Log } from '../core/Log';
import { ForgetSingletons } from '../core/Singleton';
import { RegisterComponents } from '../engine/assets/Build';
import { assets, StartEngine, stage } from '../engine/Engine';
import { HeadlessHost } from '../engine/headless/HeadlessHost';
import { UIButton } from '../widgets/UIButton';
import { DefineView } from './DefineView';
import { NodeContext } from './NodeContext';
import { UIBaseCtrl } from './UIBaseCtrl';
import { UIKey } from './UIKey';
import { UIMgr } from './UIMgr';
import { UIPanel } from './UIPanel';

interface BoxModel {
    OpenBtn: UIButton;
}

const Box = new UIKey('Box', 'Test/Box');
const Safe = new UIKey('Safe', 'Test/Safe');
const Lost = new UIKey('Lost', 'Test/Lost');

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

DefineView(Box, BrokenCtrl, BoxCtrl);
DefineView(Safe, BoxCtrl);
DefineView(Lost, BoxCtrl);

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
    expect(logged.mock.calls.map(([line]) => String(line).split('\n')[0])).toEqual([
        'BrokenCtrl.OnShow error: no show',
    ]);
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
