import { beforeAll, expect, test } from 'vitest';
import { components } from '#components';
import { LoadAllScreenCode } from '../src/app/ScreenCode';
import { LookFor } from '../src/devtools/Look';
import { DrawingAsset } from '../src/engine/assets/Asset';
import { BuildDrawing, RegisterComponents } from '../src/engine/assets/Build';
import { DisplayNode } from '../src/engine/DisplayNode';
import type { DrawingData } from '../src/engine/Drawing';
import { StartEngine, stage } from '../src/engine/Engine';
import { HeadlessHost } from '../src/engine/headless/HeadlessHost';
import { Text } from '../src/engine/text/Text';
import { applications } from '../src/game/phone/Applications';
import { UIKeys } from '../src/view/UIKeys';
import { UIPanel } from '../src/view/UIPanel';
import { UIButton } from '../src/widgets/buttons/UIButton';
import { ReadBuiltAsset } from './outside/DiskFiles';

/** The least that a thumb finds without looking, across its narrow side. */
const Thumb = 76;

/** Of the game on 绫花's table, under its rules at first. */
const cards = [
    ...['H1_Green2', 'H1_Green1', 'H1_Yellow8', 'H1_Red3', 'H1_Blue9'],
    ...['H2_Green1', 'H2_Green8', 'H2_Yellow3', 'H2_Red9'],
    ...['H3_Blue4', 'H3_Yellow0', 'H3_Blue8', 'H3_Red9'],
];

/** What lies behind a door, under a lid, a towel or a pillow, until the player opens it. */
const behind: Readonly<Record<string, readonly string[]>> = {
    C1Bedchamber_W3: ['PinkBtn', 'BlueBtn', 'YellowBtn'],
    C2AnRoom_W1: ['DanceBtn'],
    C3DressingRoom_W1Manicure: ['GlueBtn'],
    C3FangRoom_W1WaterPipe: Array.from({ length: 16 }, (_, index) => `Point${index}`),
    C3FangRoom_W4Tape: ['TapeButton'],
    C4LingRoom_W1: ['ClipsBtn'],
    C4LingRoom_W1Script: ['Script2Node'],
    C4LingRoom_W3DoorLock: ['Drop1', 'Drop2', 'Drop3', 'Drop4', 'ColoursBtn'],
    C4LingRoom_W3Uno: ['CardBox', ...cards],
    C4Studio_W1Box: ['BalloonBtn'],
    C4Studio_W2Screen: ['BackBtn'],
    C5Corridor_MainAlarm: ['Dot1', 'Dot2', 'Dot3', 'Dot4', 'Dot5', 'Dot6', 'EnterBtn', 'SwitchBtn'],
    C5Office_W1BookShelf: ['PutBookBtn'],
    C5Room_W2Lock: ['RedBtn', 'BlueBtn', 'GreenBtn', 'YellowBtn'],
};

const screens = Object.values(UIKeys).flatMap((key) => {
    const data = read(key.key);
    return data ? [{ name: key.name, path: key.key, data }] : [];
});

/** What the display shows in front of a wall, in front of a close-up, and in front of phone, map and cards. */
const corner = ['CommonSystemView/HomeBtn', 'CommonSystemView/SettingBtn', 'CommonSystemView/TipBtn'];
const everywhere = [
    ...corner,
    ...['TaskCircleButton', 'AddBtn', 'Heart1', 'Heart2', 'Heart3', 'Heart4', 'Heart5'].map(
        (part) => `CommonTopView/${part}`,
    ),
    ...['ItemsLs', 'DetailsBtn'].map((part) => `CommonLeftView/${part}`),
    ...['PhoneBtn', 'MapBtn'].map((part) => `CommonRightView/${part}`),
];
const inFront: Readonly<Record<string, readonly string[]>> = {
    Far: [...everywhere, 'CommonLeftRightView/LeftBtn', 'CommonLeftRightView/RightBtn'],
    Near: [...everywhere, 'CommonLeftView/BackBtn'],
    Normal: [...everywhere, 'CommonLeftView/BackBtn'],
    Middle: corner,
    High: corner,
    Top: corner,
};

/** Apps have no layer of their own: they stand in a screen. */
const apps = [
    ...['MediaApp', 'ConsoleApp', 'HackerApp'].map((app) => ({
        path: `Chapter1/RecordingStudio/W2/Prefabs/Apps/C1RecordingStudio_W2${app}`,
        layer: 'Near',
    })),
    ...Object.values(applications).map(({ path }) => ({ path, layer: 'Middle' })),
];

/**
 * The display itself, what is never seen with it (the opening, the title, the developers' panel, the chase, the ending),
 * and the darkness, through which everything can be touched.
 */
const elsewhere =
    /^(Opening|Login|Cheat|Ending|Chapter5\/Corridor\/Chase)\/|\/(Common(Top|Left|Right|LeftRight|System)|C4_Dark)View$/;

beforeAll(async () => {
    RegisterComponents(components);
    await LoadAllScreenCode();
});

function read(path: string) {
    const text = ReadBuiltAsset(`${path}.json`);
    return text ? (JSON.parse(text) as DrawingData) : undefined;
}

/** A screen alone on the stage, as it is drawn. */
function show(path: string, data = read(path)) {
    if (!data) throw new Error(`there is no drawing ${path}`);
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

/** Players touch a button where its words are: those must not keep the finger to themselves. Another button may lie there. */
function wordsOver(button: DisplayNode) {
    const { x, y, width, height } = button.WorldBox;
    const found = stage.Pointer.At(x + width / 2, y + height / 2);
    const isWord = found?.target.GetComponent(Text) && !IsInButton(found.target);
    const covered = isWord && !found.target.IsInside(button);
    return covered ? `${button.Name} is covered by its words` : undefined;
}

function IsInButton(node: DisplayNode | null): boolean {
    return !!node && (!!node.GetComponent(UIButton) || IsInButton(node.Parent));
}

test.each(screens)('a thumb reaches every button of $name', ({ name, path, data }) => {
    const buttons = show(path, data).GetComponentsInChildren(UIButton);
    const shown = buttons.filter(({ Node, IsRunning }) => IsRunning && !behind[name]?.includes(Node.Name));
    expect(shown.map(faultOf).filter(Boolean)).toEqual([]);
});

/** Whether a finger somewhere on the stage comes to what lies behind everything else. */
function letsThrough() {
    const wall = new DisplayNode('Wall');
    wall.Resize(1680, 756);
    wall.Solid = true;
    stage.Root.Add(wall);
    wall.SiblingIndex = 0;
    let isTouched = false;
    wall.On('touch-start', () => {
        isTouched = true;
    });
    for (let x = -800; x <= 800; x += 50) {
        for (let y = -350; y <= 350; y += 50) {
            stage.Pointer.Down(0, x, y);
            stage.Pointer.Cancel(0);
        }
    }
    return isTouched;
}

test('no finger reaches through a close-up, the phone or the map to the wall behind them', () => {
    const open = screens.filter(({ path, data }) => {
        const layer = show(path, data).GetComponent(UIPanel)?.LayerName ?? '';
        return ['Near', 'Normal', 'Middle'].includes(layer) && !elsewhere.test(path) && letsThrough();
    });
    expect(open.map(({ name }) => name)).toEqual([]);
});

/** How far the visible heart of a button reaches from its middle, such as the cross of a close button. */
const Core = 24;

function boxOfDisplay(part: string) {
    const [view, name = ''] = part.split('/');
    const node = show(`Common/Prefabs/${view}`).Find(name);
    if (!node) throw new Error(`the display has no ${part}`);
    return { part, box: node.WorldBox };
}

test('the display leaves every button free, also those that are hidden at first', () => {
    const display = [...new Set(Object.values(inFront).flat())].map(boxOfDisplay);
    const covered = [...screens, ...apps]
        .filter(({ path }) => !elsewhere.test(path))
        .flatMap((screen) => {
            const root = show(screen.path);
            const layer = 'layer' in screen ? screen.layer : root.GetComponent(UIPanel)?.LayerName;
            const shown = display.filter(({ part }) => inFront[layer ?? '']?.includes(part));
            return root.GetComponentsInChildren(UIButton).flatMap(({ Node: { Name, WorldBox: own } }) => {
                const [x, y] = [own.x + own.width / 2, own.y + own.height / 2];
                const over = shown.find(
                    ({ box }) =>
                        x + Core > box.x &&
                        x - Core < box.x + box.width &&
                        y + Core > box.y &&
                        y - Core < box.y + box.height,
                );
                return over ? [`${screen.path}: ${Name} lies under ${over.part}`] : [];
            });
        });
    expect(covered).toEqual([]);
});
