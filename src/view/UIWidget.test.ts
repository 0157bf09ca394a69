import { expect, test, vi } from 'vitest';
import { ForgetSingletons } from '../core/Singleton';
import { DisplayNode } from '../engine/DisplayNode';
import { StartEngine, stage } from '../engine/Engine';
import { HeadlessHost } from '../engine/headless/HeadlessHost';
import { AnySDK } from '../platform/AnySDK';
import { UISafeArea } from './UISafeArea';
import { UIWidget } from './UIWidget';

function child(width: number, height: number) {
    ForgetSingletons();
    StartEngine(new HeadlessHost());
    const parent = new DisplayNode('Parent');
    parent.Resize(1000, 500);
    const node = new DisplayNode('Child');
    node.Resize(width, height);
    stage.Root.Add(parent.Add(node));
    return node;
}

function edges({ BoxInParent: box }: DisplayNode) {
    return [box.x, box.x + box.width, box.y, box.y + box.height];
}

test('a widget keeps its distance to the edges also when the parent grows', () => {
    const node = child(100, 50);
    node.SetAnchor(0, 1);
    node.AddComponent(UIWidget).Align({ right: 20, top: 10, bottom: 30 });
    expect(edges(node)).toEqual([380, 480, -220, 240]);
    node.Parent?.Resize(1200, 500);
    expect(edges(node)).toEqual([480, 580, -220, 240]);
});

test('a safe area leaves only the edges free that it minds', () => {
    const node = child(100, 50);
    const device = AnySDK.Instance.SDKDevice;
    const safeArea = { top: 20, bottom: 10, left: 22, right: 22, width: 796, height: 348 };
    const screen = { ...device.GetWindowInfo(), screenWidth: 840, screenHeight: 378, safeArea };
    vi.spyOn(device, 'GetWindowInfo').mockReturnValue(screen);
    node.AddComponent(UISafeArea);
    expect(edges(node)).toEqual([-500, 500, -250, 210]);
});
