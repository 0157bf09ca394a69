import { beforeEach, expect, test } from 'vitest';
import { Component } from './Component';
import { DisplayNode } from './DisplayNode';
import { StartEngine, stage } from './Engine';
import { HeadlessHost } from './headless/HeadlessHost';

let log: string[] = [];

class Witness extends Component {
    private say(what: string) {
        log.push(`${this.Node.Name} ${what}`);
    }
    override OnLoad() {
        this.say('load');
    }
    override OnEnable() {
        this.say('enable');
    }
    override Start() {
        this.say('start');
    }
    override Update() {
        this.say('update');
    }
    override LateUpdate() {
        this.say('late');
    }
    override OnDisable() {
        this.say('disable');
    }
    override OnDestroy() {
        this.say('destroy');
    }
}

function node(name: string, size = 100) {
    const made = new DisplayNode(name);
    made.Resize(size, size);
    return made;
}

function witness(name: string) {
    const made = node(name);
    made.AddComponent(Witness);
    return made;
}

function taken() {
    const said = log;
    log = [];
    return said;
}

beforeEach(() => {
    StartEngine(new HeadlessHost());
    log = [];
});

test('a branch loads when it is first shown, within the call that shows it', () => {
    const room = witness('room');
    const door = witness('door');
    room.Add(door);
    door.Active = false;
    stage.Root.Add(room);
    expect(taken()).toEqual(['room load', 'room enable']);

    stage.Frame(0.1);
    expect(taken()).toEqual(['room start', 'room update', 'room late']);

    door.Active = true;
    expect(taken()).toEqual(['door load', 'door enable']);

    room.Active = false;
    expect(taken()).toEqual(['room disable', 'door disable']);
    room.Active = true;
    room.Destroy();
    expect(taken()).toEqual([
        'room enable',
        'door enable',
        'room disable',
        'door disable',
        'room destroy',
        'door destroy',
    ]);
    expect(door.IsValid).toBe(false);
    stage.Frame(0.1);
    expect(taken()).toEqual([]);
});

test('what moves from a hidden place to one that is shown wakes up, and falls asleep on its way back', () => {
    const [drawer, table] = [node('drawer'), node('table')];
    stage.Root.Add(drawer, table);
    drawer.Active = false;
    const clock = witness('clock');
    drawer.Add(clock);
    expect(taken()).toEqual([]);
    table.Add(clock);
    expect(taken()).toEqual(['clock load', 'clock enable']);
    drawer.Add(clock);
    expect(taken()).toEqual(['clock disable']);
});

test('what appears within a frame starts with the next one', () => {
    const lamp = node('lamp');
    lamp.AddComponent(
        class extends Component {
            override Start() {
                stage.Root.Add(witness('light'));
            }
            override Update() {
                if (stage.Frames === 1) stage.Root.Add(witness('moth'));
            }
        },
    );
    stage.Root.Add(lamp);
    stage.Frame(0.1);
    expect(taken()).toEqual(['light load', 'light enable', 'moth load', 'moth enable']);
    stage.Frame(0.1);
    expect(taken()).toEqual(['light start', 'moth start', 'light update', 'moth update', 'light late', 'moth late']);
});

test('a part that hides another while the branch appears keeps it asleep', () => {
    const room = node('room');
    const door = witness('door');
    room.AddComponent(
        class extends Component {
            override OnEnable() {
                door.Active = false;
            }
        },
    );
    room.Add(door);
    stage.Root.Add(room);
    expect(taken()).toEqual([]);
});

test('places go from a turned, mirrored branch to the world and back', () => {
    const arm = node('arm');
    const hand = node('hand', 20);
    stage.Root.Add(arm.Add(hand));
    arm.MoveTo(100, 50);
    arm.Angle = 90;
    arm.ScaleX = -2;
    hand.MoveTo(10, 0);
    const world = hand.ToWorld({ x: 0, y: 0 });
    expect([world.x, world.y].map(Math.round)).toEqual([100, 30]);
    const back = hand.ToLocal(world);
    expect([back.x, back.y].map((value) => Math.round(value) + 0)).toEqual([0, 0]);
    expect(Math.round(hand.WorldBox.height)).toBe(40);
});

test('siblings are put in order, beyond the end means in front', () => {
    const names = () => stage.Root.Children.map((child) => child.Name).join('');
    const [a, b, c] = ['a', 'b', 'c'].map((name) => node(name));
    if (!a || !b || !c) return;
    stage.Root.Add(a, b, c);
    a.SiblingIndex = 99;
    expect(names()).toBe('bca');
    a.SiblingIndex = 0;
    expect(names()).toBe('abc');
});

test('an event reaches whoever listens when it is raised, but nobody who has been taken off meanwhile', () => {
    const bell = node('bell');
    const heard: string[] = [];
    const second = () => heard.push('second');
    const late = () => heard.push('late');
    const first = () => {
        heard.push('first');
        bell.Off('ring', second);
        bell.On('ring', late);
        if (heard.length === 1) bell.Emit('ring');
    };
    bell.On('ring', first);
    bell.On('ring', second);
    bell.Emit('ring');
    expect(heard).toEqual(['first', 'first', 'late']);
    bell.On('ring', () => bell.Destroy());
    bell.On('ring', second);
    bell.Emit('ring');
    expect(heard.slice(3)).toEqual(['first', 'late']);
});
