import { beforeEach, expect, test, vi } from 'vitest';
import { Async } from './async/Async';
import type { AsyncGroup } from './async/AsyncGroup';
import { BaseBusiness } from './BaseBusiness';
import type { BusinessGroup } from './BusinessGroup';
import type { Context } from './Context';
import type { DataGroup } from './DataGroup';
import { DataSingleton } from './DataSingleton';
import { Log } from './Log';
import { Node } from './Node';
import { TimerMgr } from './time/TimerMgr';

let heard: string[] = [];
const logged = vi.spyOn(Log, 'Error').mockImplementation(() => {});

beforeEach(() => {
    heard = [];
    logged.mockClear();
});

class Lamps extends DataSingleton {
    static get Instance() {
        return Lamps.Of(Lamps);
    }

    override OnLoadAsync() {
        heard.push('data');
    }
}

class Light extends BaseBusiness {
    constructor(private readonly _load = new Async()) {
        super();
    }

    override OnLoadAsync(group: AsyncGroup) {
        heard.push('load');
        group.AddAsync(this._load);
    }

    override OnEnable(room: string) {
        heard.push(`enable ${room}`);
        this.Timer.AddDelayTimer(100, () => heard.push('timer'));
    }

    override OnDisable() {
        heard.push('disable');
    }

    override OnUpdate(dt: number) {
        heard.push(`update ${dt}`);
    }
}

class Broken extends BaseBusiness {
    override OnLoadAsync() {
        throw new Error('no load');
    }

    override OnEnable() {
        throw new Error('no enable');
    }

    override OnUpdate() {
        throw new Error('no update');
    }
}

class Room extends Node {
    readonly load = new Async();

    protected override RegisterData(group: DataGroup) {
        group.Add(Lamps.Instance);
    }

    protected override RegisterBusiness(group: BusinessGroup) {
        group.AddBusiness(new Broken());
        group.AddBusiness(new Light(this.load));
    }
}

function NewRoom() {
    return new Room({ Dispose: () => heard.push('context gone') } as Partial<Context> as Context);
}

test('a node lives from load to unload, and what breaks in it stays alone', () => {
    const room = NewRoom();
    room.Enable('too early');
    room.LoadAsync().On(() => room.Enable('hall'));
    expect(room.LoadAsync()).toBe(room.LoadAsync());
    expect(heard).toEqual(['data', 'load']);
    room.OnUpdate(1);
    room.load.Error = new Error('lost');
    room.load.Completed();
    room.Enable('twice');
    for (let frame = 0; frame < 3; frame++) room.OnUpdate(0.5);
    room.Disable();
    room.OnUpdate(1);
    expect(room.UnloadAsync().IsCompleted).toBe(true);
    TimerMgr.Instance.OnUpdate(1);
    expect(heard.slice(2)).toEqual([
        'enable hall',
        'update 0.5',
        'update 0.5',
        'update 0.5',
        'disable',
        'context gone',
    ]);
    expect(logged.mock.calls.map(([line]) => String(line).split('\n')[0])).toEqual([
        'Broken.OnLoadAsync error: no load',
        'Broken.OnEnable error: no enable',
        'Broken.OnUpdate error: no update',
    ]);
});

test('a node that is still loading does not unload', () => {
    const room = NewRoom();
    room.LoadAsync();
    const unload = room.UnloadAsync();
    room.load.Completed();
    expect(unload.IsCompleted).toBe(false);
    expect(heard).not.toContain('context gone');
});
