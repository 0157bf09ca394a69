import { beforeEach, expect, test, vi } from 'vitest';
import { components } from '#components';
import { TipDefine } from '#numbers';
import { StartWithSave } from '../../../../tests/player/LoadedSave';
import { DefineSketches } from '../../../../tests/Sketch';
import { EventDefine } from '../../../core/events/EventDefine';
import { EventSingle } from '../../../core/events/EventSingle';
import { Platform } from '../../../core/Platform';
import { GuidanceStepTableRepository } from '../../../data/tables/GuidanceTables';
import { RegisterComponents } from '../../../engine/assets/Build';
import type { DisplayNode } from '../../../engine/DisplayNode';
import { stage } from '../../../engine/Engine';
import { DesignWidth } from '../../../engine/Stage';
import { NodeContext } from '../../../view/NodeContext';
import { UIBaseCtrl } from '../../../view/UIBaseCtrl';
import type { UIKey } from '../../../view/UIKey';
import { UIKeys } from '../../../view/UIKeys';
import { UIMgr } from '../../../view/UIMgr';
import { UIButton } from '../../../widgets/buttons/UIButton';
import { FindControl } from './FindControl';
import { GuidanceContinue, GuidancePause, GuidanceStart } from './Guidance';
import { GuidanceBusiness } from './GuidanceBusiness';
import { EGuidanceType, GuidanceDefine, GuidanceStepDefine as Step } from './GuidanceDefine';
import './GuidanceView';

const { NEW_GAME, CORRIDOR, COMMON_OPEN_BREAKING } = GuidanceDefine;
const { C1Bedchamber_W1, C1Bedchamber_W1DoorView, C1Bedchamber_W2 } = UIKeys;
const { CommonLeftRightView, CommonLeftView, CommonRightView, CommonSystemView, CommonTopView } = UIKeys;

/** The drawings alone: what their screens do is another story. */
class Still extends UIBaseCtrl {}
const screens = [C1Bedchamber_W1, C1Bedchamber_W1DoorView, C1Bedchamber_W2];
const display = [CommonLeftRightView, CommonLeftView, CommonRightView, CommonSystemView, CommonTopView];
await DefineSketches([...screens, ...display], Still);

let tutorials: GuidanceBusiness;
let heard: string[];

beforeEach(() => {
    StartWithSave();
    RegisterComponents(components);
    stage.Root.Add(UIMgr.Instance.Root);
    tutorials = new GuidanceBusiness();
    tutorials.Context = new NodeContext();
    tutorials.OnEnable();
    heard = [];
    EventSingle.Instance.On(EventDefine.GUIDANCE_STEP_COMPLETED, null, (_, step) => heard.push(Step[step]))
        .On(EventDefine.GUIDANCE_COMPLETED, null, (id) => heard.push(GuidanceDefine[id]))
        .On(EventDefine.TIP, null, (tip) => heard.push(TipDefine[tip]));
});

function frames(count = 30) {
    for (let i = 0; i < count; i++) {
        stage.Frame(1 / 60);
        UIMgr.Instance.OnLateUpdate(1 / 60);
    }
}

function open(key: UIKey) {
    tutorials.Context.UI.OpenAsync(key);
    frames();
}

function start(Step?: Step, Id = NEW_GAME, OutTip?: TipDefine) {
    GuidanceStart({ Id, Step, OutTip });
    frames();
}

/** The hole that the player sees. */
function hole(): DisplayNode | undefined {
    const view = UIMgr.Instance.Root.Find('GuidanceView');
    const shapes = ['ShapeOval', 'ShapeRect', 'RoundShapeRect'].map((name) => view?.Find(name));
    return shapes.find((shape) => shape?.IsShown) ?? undefined;
}

function middle({ WorldBox: { x, y, width, height } }: DisplayNode) {
    return { x: x + width / 2, y: y + height / 2 };
}

function tap(x: number, y: number) {
    stage.Pointer.Down(1, x, y);
    stage.Pointer.Up(1, x, y);
    frames(2);
}

const controls: [Step, UIKey][] = [
    [Step.DOOR, C1Bedchamber_W1],
    [Step.BACK, CommonLeftView],
    [Step.LEFT, CommonLeftRightView],
    [Step.COAT_HANGER, C1Bedchamber_W2],
    [Step.TASK, CommonTopView],
    [Step.TIP, CommonSystemView],
    [Step.IDOL, CommonTopView],
    [Step.IDOL_ADD, CommonTopView],
];

test.each(controls)(
    'step %i stands in the table where its control is drawn, and goes along with it',
    (step, screen) => {
        // Shown without its control, the hole is where the table says; a tap may do anything then.
        const row = GuidanceStepTableRepository.Instance.GetByPk(step);
        if (!row) throw new Error('no row');
        const type = row.Type;
        Object.assign(row, { Type: EGuidanceType.BlockingUp_Fill });
        start(step);
        const byTable = middle(hole() as DisplayNode);
        Object.assign(row, { Type: type });

        open(screen);
        for (const node of UIMgr.Instance.Root.Find(screen.name)?.Branch() ?? []) node.Active = true;
        start(step);
        const followed = middle(hole() as DisplayNode);
        expect(Math.hypot(followed.x - byTable.x, followed.y - byTable.y)).toBeLessThan(6);

        const control = FindControl(step) as DisplayNode;
        control.X += 200;
        frames(1);
        expect(middle(hole() as DisplayNode).x - followed.x).toBeGreaterThan(100);
    },
);

test('the hand comes from where there is room for it', () => {
    open(CommonRightView);
    start(Step.MAP_ENTRY, CORRIDOR);
    const hand = UIMgr.Instance.Root.Find('Hand');
    if (!hand) throw new Error('no hand');
    expect(hand.IsShown).toBe(true);
    expect(hand.WorldBox.x + hand.WorldBox.width).toBeLessThan(DesignWidth / 2);
});

test.each([
    [EGuidanceType.Force, 'in', ['clicked']],
    [EGuidanceType.Force, 'beside', ['TIP_1002']],
    [EGuidanceType.Feeble, 'in', ['DOOR', 'clicked']],
    [EGuidanceType.Feeble, 'beside', ['TIP_1002']],
    [EGuidanceType.BlockingUp_Hole, 'in', ['DOOR']],
    [EGuidanceType.BlockingUp_Hole, 'beside', ['TIP_1002']],
    [EGuidanceType.BlockingUp_Fill, 'in', ['DOOR']],
    [EGuidanceType.BlockingUp_Fill, 'beside', ['TIP_1002', 'DOOR']],
])('in a step of type %i, a tap %s the hole', (Type, place, result) => {
    Object.assign(GuidanceStepTableRepository.Instance.GetByPk(Step.DOOR) ?? {}, { Type });
    open(C1Bedchamber_W1);
    FindControl(Step.DOOR)?.On(UIButton.EventClick, () => heard.push('clicked'));
    start(Step.DOOR, NEW_GAME, TipDefine.TIP_1002);
    const { x, y } = middle(hole() as DisplayNode);
    // Beside the ring there is still the door.
    tap(x, place === 'in' ? y : y - 150);
    expect(heard).toEqual(result);
});

test('a tutorial that waits for a control steps aside while nobody can reach it', () => {
    start(Step.DOOR);
    expect(hole()).toBeUndefined();
    open(C1Bedchamber_W1);
    expect(hole()).toBeDefined();
    open(C1Bedchamber_W1DoorView);
    expect(hole()).toBeUndefined();
    tutorials.Context.UI.Close(C1Bedchamber_W1DoorView);
    frames(1);
    expect(hole()).toBeDefined();
});

function go(...steps: Step[]) {
    for (const step of steps) GuidanceContinue({ Step: step });
    frames();
}

test('the steps follow each other, whoever is quick or late, and the last one ends the tutorial', () => {
    start();
    go(Step.BACK, Step.DOOR, Step.DOOR, Step.BACK, Step.LEFT, Step.COAT_HANGER, Step.TASK, Step.TASK_DETAILS);
    expect(heard.join()).toBe('DOOR,BACK,LEFT,COAT_HANGER,TASK,TASK_DETAILS');
    heard = [];
    go(Step.TIP, Step.IDOL, Step.IDOL_ADD, Step.IDOL_ADD);
    expect(heard.join()).toBe('TIP,IDOL,IDOL_ADD,NEW_GAME');
    expect(hole()).toBeUndefined();
});

test('what began while the screen was still on its way is what it shows', () => {
    GuidanceStart({ Id: NEW_GAME, Step: Step.COAT_HANGER });
    GuidanceContinue({ Step: Step.COAT_HANGER });
    frames();
    const { x } = middle(hole() as DisplayNode);
    expect(x).toBeCloseTo(-608);
});

test('a pause hides the next step too, until it is started or done', () => {
    EventSingle.Instance.On(EventDefine.GUIDANCE_STEP_COMPLETED, null, (id, step) => {
        if (step === Step.COAT_HANGER) GuidancePause(id);
    });
    start(Step.COAT_HANGER);
    go(Step.COAT_HANGER);
    expect(hole()).toBeUndefined();
    start(Step.TASK);
    expect(hole()).toBeDefined();
    GuidancePause(CORRIDOR);
    expect(hole()).toBeDefined();
});

test('a more important tutorial takes over; lesser ones wait until it is done', () => {
    start(Step.TASK);
    start(undefined, COMMON_OPEN_BREAKING);
    start(Step.TASK);
    go(Step.TASK, Step.PHONE_CHAT_BREAKING);
    expect(heard.join()).toBe('PHONE_CHAT_BREAKING,COMMON_OPEN_BREAKING');
    start(Step.TASK);
    expect(hole()).toBeDefined();
    tutorials.OnDisable();
    expect(hole()).toBeUndefined();
});

test('the desktop shell has no hearts to explain', () => {
    vi.spyOn(Platform, 'IsSteam', 'get').mockReturnValue(true);
    start(Step.IDOL);
    expect(hole()).toBeUndefined();
    start(Step.TIP);
    go(Step.TIP);
    expect(heard.join()).toBe('TIP,NEW_GAME');
    vi.restoreAllMocks();
});
