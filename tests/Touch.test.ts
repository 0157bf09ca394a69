import { beforeAll, expect, test } from 'vitest';
import { components } from '#components';
import { LoadAllScreenCode } from '../src/app/ScreenCode';
import { LookFor } from '../src/devtools/Look';
import { DrawingAsset } from '../src/engine/assets/Asset';
import { BuildDrawing, RegisterComponents } from '../src/engine/assets/Build';
import type { DisplayNode } from '../src/engine/DisplayNode';
import type { DrawingData } from '../src/engine/Drawing';
import { StartEngine, stage } from '../src/engine/Engine';
import { HeadlessHost } from '../src/engine/headless/HeadlessHost';
import { Text } from '../src/engine/text/Text';
import { UIKeys } from '../src/view/UIKeys';
import { UIButton } from '../src/widgets/UIButton';
import { ReadBuiltAsset } from './DiskFiles';

/** The least that a thumb finds without looking, across its narrow side. */
const Thumb = 76;

/** What lies behind a closed door until the player opens it. */
const behind: Readonly<Record<string, readonly string[]>> = {
    C1Bedchamber_W3: ['PinkBtn', 'BlueBtn', 'YellowBtn'],
    C2AnRoom_W1: ['DanceBtn'],
};

const screens = Object.values(UIKeys).flatMap((key) => {
    const text = ReadBuiltAsset(`${key.key}.json`);
    return text ? [{ name: key.name, path: key.key, data: JSON.parse(text) as DrawingData }] : [];
});

beforeAll(async () => {
    RegisterComponents(components);
    await LoadAllScreenCode();
});

/** A screen alone on the stage, as it is drawn. */
function show(path: string, data: DrawingData) {
    StartEngine(new HeadlessHost());
    const sheet = { path, svg: data.sheet, size: data.sheetSize, pieces: data.pieces };
    const { Root } = BuildDrawing(new DrawingAsset(path, data, sheet));
    stage.Root.Add(Root);
    stage.Frame(1 / 60);
    return Root;
}

function faultOf({ Node: node }: UIButton) {
    const { width, height } = node.WorldBox;
    const size = `${Math.round(width)} x ${Math.round(height)}`;
    if (Math.min(width, height) < Thumb) return `${node.Name} is too small: ${size}`;
    return LookFor(node.Name).why ?? wordsOver(node);
}

/** Players touch a button where its words are: those must not keep the finger to themselves. */
function wordsOver(button: DisplayNode) {
    const { x, y, width, height } = button.WorldBox;
    const found = stage.Pointer.At(x + width / 2, y + height / 2);
    const covered = found && !found.target.IsInside(button) && found.target.GetComponent(Text);
    return covered ? `${button.Name} is covered by its words` : undefined;
}

test.each(screens)('a thumb reaches every button of $name', ({ name, path, data }) => {
    const buttons = show(path, data).GetComponentsInChildren(UIButton);
    const shown = buttons.filter(({ Node, IsRunning }) => IsRunning && !behind[name]?.includes(Node.Name));
    expect(shown.map(faultOf).filter(Boolean)).toEqual([]);
});
