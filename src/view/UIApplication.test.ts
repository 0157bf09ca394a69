import { beforeEach, expect, test, vi } from 'vitest';
import { ServeSketches } from '../../tests/Sketch';
import { Log } from '../core/Log';
import { ForgetSingletons } from '../core/Singleton';
import { DisplayNode } from '../engine/DisplayNode';
import { StartEngine, stage } from '../engine/Engine';
import { HeadlessHost } from '../engine/headless/HeadlessHost';
import { ApplicationCtrl } from './ApplicationCtrl';
import { NodeContext } from './NodeContext';
import { UIApplication } from './UIApplication';

let heard: string[] = [];
let context: NodeContext;
let phone: UIApplication;
vi.spyOn(Log, 'Error').mockImplementation(() => {});

class AppCtrl extends ApplicationCtrl {
    OnInit() {
        heard.push(`init ${this.Index}`);
    }

    OnShow() {
        heard.push(`show ${this.Index}`);
    }

    OnHide() {
        this.Close();
        heard.push(`hide ${this.Index}`);
    }
}

beforeEach(() => {
    heard = [];
    ForgetSingletons();
    StartEngine(new HeadlessHost(undefined, ServeSketches({ 'Test/Chat': {}, 'Test/Camera': {} })));
    context = new NodeContext();
    const node = new DisplayNode('Phone');
    phone = node.AddComponent(UIApplication);
    phone.OnClose = (index) => heard.push(`closed ${index}`);
    const paths = ['Test/Chat', 'Test/Camera', 'Test/Lost'];
    phone.Setup(
        paths.map((path) => ({ path, ctrlType: AppCtrl })),
        context,
    );
});

function frames(count = 10) {
    for (let i = 0; i < count; i++) stage.Frame(1 / 60);
}

test('a phone shows one app at a time, and none when it is taken out again', () => {
    phone.OpenApp(0, false);
    frames();
    expect(heard.splice(0)).toEqual(['init 0']);
    stage.Root.Add(phone.Node);
    expect(heard.splice(0)).toEqual(['show 0']);
    phone.OpenApp(1);
    expect(phone.OpenApp(0)).toBeUndefined();
    frames();
    expect(heard.splice(0)).toEqual(['init 1', 'hide 0', 'closed 0', 'show 1']);
    phone.OpenApp(0);
    phone.Node.Active = false;
    phone.Node.Active = true;
    expect(heard).toEqual(['hide 1', 'closed 1', 'show 0', 'hide 0', 'closed 0']);
    expect(phone.HasAppOpened).toBe(false);
});

test('an app whose phone is put away while it loads stays closed', () => {
    stage.Root.Add(phone.Node);
    phone.OpenApp(0);
    phone.Node.Active = false;
    frames();
    phone.Node.Active = true;
    expect([heard, phone.HasAppOpened]).toEqual([['init 0'], false]);
});

test('an app that cannot be loaded leaves the present one in its place', () => {
    stage.Root.Add(phone.Node);
    phone.OpenApp(0);
    frames();
    const opening = phone.OpenApp(2);
    expect(context.UI.BlockInput.Node.Active).toBe(true);
    frames();
    expect([...heard, opening?.Error?.message]).toEqual(['init 0', 'show 0', 'no drawing Test/Lost']);
    expect([context.UI.BlockInput.Node.Active, phone.HasAppOpened]).toEqual([false, true]);
    phone.OpenApp(1);
    context.Dispose();
    expect(context.UI.BlockInput.Node.Active).toBe(false);
});
