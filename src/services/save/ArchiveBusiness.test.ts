import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { Async } from '../../core/async/Async';
import { AsyncResult } from '../../core/async/AsyncResult';
import { BusinessGroup } from '../../core/BusinessGroup';
import { EventDefine } from '../../core/events/EventDefine';
import { EventSingle } from '../../core/events/EventSingle';
import { Platform } from '../../core/Platform';
import { ForgetSingletons, Singleton } from '../../core/Singleton';
import { ArchiveDataMgr, EArchiveState } from '../../data/save/ArchiveDataMgr';
import { ArchiveGroup } from '../../data/save/ArchiveGroup';
import { CoverStored, DumpStored, FormatArchiveKey } from '../../data/save/ArchiveKeys';
import { ArchReset, NormalRead, NormalWrite } from '../../data/save/ArchiveUtils';
import type { ArchiveDump, IArchive } from '../../data/save/IArchive';
import { host, StartEngine, stage } from '../../engine/Engine';
import { HeadlessHost, MemoryStore } from '../../engine/headless/HeadlessHost';
import { AnySDK } from '../../platform/AnySDK';
import type { ISDKStorage } from '../../platform/SDK';
import { UserDataMgr } from '../../state/UserDataMgr';
import type { AlertOptions } from '../../view/AlertMgr';
import { NodeContext } from '../../view/NodeContext';
import { SceneKeys } from '../../view/SceneKeys';
import { SceneMgr } from '../../view/SceneMgr';
import { ArchiveBusiness } from './ArchiveBusiness';

const secret = 'a-very-private-place';

/** Where the player is, and how often something has happened there. */
class Flow extends Singleton implements IArchive {
    static get Instance() {
        return Singleton.Of(Flow);
    }

    Dirty = false;
    _scene = '';
    _page = '';
    _far = '';
    _steps = 0;

    Step() {
        [this._scene, this._page, this._far] = ['Chapter1Scene', secret, 'W1'];
        this._steps++;
        this.Dirty = true;
    }

    Read() {
        NormalRead(FormatArchiveKey('APP_INFO'), this);
    }
    Write() {
        NormalWrite(FormatArchiveKey('APP_INFO'), this);
    }
    Dump(dump: ArchiveDump) {
        DumpStored(dump, 'APP_INFO', '{}');
    }
    Cover(dump: ArchiveDump) {
        CoverStored(dump, 'APP_INFO');
    }
    Reset() {
        [this._scene, this._page, this._far, this._steps] = ['', '', '', 0];
    }
}

/** A second record, which a cloud copy may lack. */
class Bag extends Singleton implements IArchive {
    static get Instance() {
        return Singleton.Of(Bag);
    }

    Dirty = false;
    _items: unknown[] = [];

    Read() {
        NormalRead(FormatArchiveKey('ITEM_INFO'), this);
    }
    Write() {
        NormalWrite(FormatArchiveKey('ITEM_INFO'), this);
    }
    Dump(dump: ArchiveDump) {
        DumpStored(dump, 'ITEM_INFO', '{}');
    }
    Cover(dump: ArchiveDump) {
        CoverStored(dump, 'ITEM_INFO');
    }
    Reset() {
        this._items = [];
    }
}

/** Answers in the next frame. */
class FakeCloud implements ISDKStorage {
    text = '';
    error?: Error;
    readonly sent: string[] = [];

    GetData() {
        const reply = new AsyncResult<string>();
        host.clock.After(0, () => reply.Run(() => this.error ?? this.text));
        return reply;
    }

    SaveData(_key: string, text: string) {
        const reply = new Async();
        this.sent.push(text);
        host.clock.After(0, () => {
            reply.Error = this.error;
            if (!this.error) this.text = text;
            reply.Completed();
        });
        return reply;
    }

    DeleteData() {
        return new Async();
    }
}

let cloud: FakeCloud;
let alerts: AlertOptions[];
let businesses: BusinessGroup;
let lines: string[];

beforeEach(() => {
    cloud = new FakeCloud();
    lines = [];
    for (const level of ['info', 'error', 'warn'] as const) {
        vi.spyOn(console, level).mockImplementation((line) => lines.push(String(line)));
    }
});

afterEach(() => vi.restoreAllMocks());

/** Opens the game on a device that has `store`, up to the title. */
function open(store = new MemoryStore(), user = 'u1') {
    ForgetSingletons();
    StartEngine(new HeadlessHost(store));
    vi.spyOn(AnySDK.Instance, 'SDKStorage', 'get').mockReturnValue(cloud);
    alerts = [];
    EventSingle.Instance.On(EventDefine.ALERT_OPEN, null, (alert) => alerts.push(alert));
    ArchiveGroup.Instance.Add(Flow.Instance);
    ArchiveGroup.Instance.Add(Bag.Instance);
    UserDataMgr.Instance.UserId = user;
    businesses = new BusinessGroup(new NodeContext());
    businesses.AddBusiness(new ArchiveBusiness());
    businesses.Enable();
    return store;
}

function frames(count: number, play = () => {}) {
    for (let i = 0; i < count; i++) {
        stage.Frame(1 / 60);
        businesses.Update(1 / 60);
        play();
    }
}

function signIn() {
    EventSingle.Instance.Dispatch(EventDefine.ARCHIVE_REMOTE_CHECK);
    frames(3);
}

/** Presses a button of the newest dialog. */
function press(label: string) {
    const alert = alerts.at(-1);
    const button = [alert?.LeftOption, alert?.RightOption].find((one) => one?.EvName === label);
    if (!button) throw new Error(`no ${label} in ${alert?.Content}`);
    button.Callback?.();
    frames(3);
}

const device = () => AnySDK.Instance.SDKDevice.GetDeviceId();
const noon = Date.UTC(2027, 0, 1, 12);

/** A cloud copy in which nine steps were made. */
function copy(change: object = {}, flow: object = {}) {
    const position = { _scene: 'Chapter2Scene', _page: 'Room', _far: 'W1', _steps: 9, ...flow };
    const Info = JSON.stringify({ APP_INFO: JSON.stringify(position) });
    return JSON.stringify({ Tag: 'other', Date: noon, Device: device(), Info, ...change });
}

/** A device on which five steps were made and one thing found, and nothing of it sent. */
function played() {
    const store = open();
    signIn();
    for (let i = 0; i < 5; i++) Flow.Instance.Step();
    Bag.Instance._items = ['key'];
    Bag.Instance.Dirty = true;
    frames(70);
    cloud.sent.length = 0;
    return store;
}

const later = { Date: noon + 3600e3 };
const elsewhere = { Device: 'other' };

test.each<[string, boolean, 'steam' | '', () => string, string, number, number]>([
    ['the same save', true, '', () => copy({ Tag: ArchiveDataMgr.Instance.Tag }), '', 5, 0],
    ['an older copy from here', true, '', () => copy(), '', 5, 1],
    ['a later copy from here, the player takes it', true, '', () => copy(later), '使用云存档', 9, 0],
    ['a copy from elsewhere, the player takes it', true, '', () => copy(elsewhere), '使用云存档', 9, 0],
    ['a copy from elsewhere, the player keeps this one', true, '', () => copy(elsewhere), '使用本地存档', 5, 1],
    ['no copy', true, '', () => '', '', 5, 1],
    ['a copy without a position', true, '', () => copy(later, { _far: '' }), '', 5, 1],
    ['the copy of a new game', true, '', () => copy({ Tag: '', Date: 0 }), '', 5, 1],
    ['a copy cut off', true, '', () => copy(later).slice(0, 90), '', 5, 1],
    ['a copy, nothing here', false, '', () => copy(elsewhere), '', 9, 0],
    ['nothing at all', false, '', () => '', '', 0, 0],
    ['a copy cut off, nothing here', false, '', () => copy().slice(0, 90), '重置', 0, 0],
    ['desktop: no copy', true, 'steam', () => '', '', 5, 1],
    ['desktop: the copy of a new game', true, 'steam', () => copy({ Tag: '', Date: 0 }), '', 5, 1],
    ['desktop: an older copy', true, 'steam', () => copy(elsewhere), '', 5, 1],
    ['desktop: a later copy', true, 'steam', () => copy({ ...later, ...elsewhere }), '', 9, 0],
    ['desktop: nothing at all', false, 'steam', () => '', '', 0, 0],
])('which save is played on: %s', (_, hasLocal, platform, text, answer, steps, uploads) => {
    const store = hasLocal ? played() : open();
    cloud.text = text();
    open(store);
    vi.spyOn(Platform, 'IsSteam', 'get').mockReturnValue(platform === 'steam');
    signIn();
    expect(alerts).toHaveLength(answer ? 1 : 0);
    if (answer) press(answer);
    expect(Flow.Instance._steps).toBe(steps);
    // The cloud copies have no bag: taking one must empty it.
    expect(Bag.Instance._items).toEqual(steps === 5 ? ['key'] : []);
    expect(cloud.sent).toHaveLength(uploads);
    if (answer !== '重置') expect(ArchiveDataMgr.Instance.State).toBe(EArchiveState.SYNC_COMPLETED);
    expect(lines.join()).not.toContain(secret);
    expect(lines.join()).not.toContain('Chapter2');
});

test('whenever the program is killed, at most a second of play is lost, and nothing of it in part', () => {
    const store = open();
    signIn();
    const killed: [steps: number, store: MemoryStore][] = [];
    const kill = () => {
        const left = new MemoryStore();
        for (const key of store.Keys()) left.Set(key, store.Get(key) ?? '');
        killed.push([Flow.Instance._steps, left]);
    };
    const set = store.Set.bind(store);
    store.Set = (key, text) => {
        set(key, text);
        kill();
    };
    frames(200, () => {
        Flow.Instance.Step();
        Bag.Instance._items = [Flow.Instance._steps];
        Bag.Instance.Dirty = true;
        kill();
    });
    for (const [steps, left] of killed) {
        open(left);
        EventSingle.Instance.Dispatch(EventDefine.ARCHIVE_DEFAULT_CHECK);
        expect(steps - Flow.Instance._steps).toBeLessThanOrEqual(60);
        expect(Bag.Instance._items).toEqual(Flow.Instance._steps ? [Flow.Instance._steps] : []);
        expect(ArchiveDataMgr.Instance.HasArchive()).toBe(Flow.Instance._steps > 0);
    }
});

test.each<[string, string, (text: string) => string, number, unknown[]]>([
    ['a cut position', 'u1_APP_INFO', (text) => text.slice(0, 40), 0, ['key']],
    ['a position cut inside', 'u1_APP_INFO', (text) => JSON.stringify(JSON.parse(text).slice(0, 40)), 0, ['key']],
    ['a lost header', 'u1_ARCHIVE_INFO', () => '{"_date":', 5, ['key']],
    ['an older save without the field', 'u1_ITEM_INFO', () => '"{}"', 5, []],
    ['a hostile list', 'u1_ITEM_INFO', () => '"{\\"_items\\":{\\"length\\":9},\\"Read\\":1}"', 5, []],
])('a damaged save without its copy loses no more than what is damaged: %s', (_, key, damage, steps, items) => {
    const store = played();
    store.Remove('u1_SAVE_COPY');
    const broken = damage(store.Get(key) ?? '');
    store.Set(key, broken);
    open(store);
    signIn();
    expect([Flow.Instance._steps, Bag.Instance._items]).toEqual([steps, items]);
    expect(ArchiveDataMgr.Instance.HasArchive()).toBe(true);
    Flow.Instance.Step();
    frames(70);
    const kept = store.Get(`${key}_UNREADABLE`);
    if (kept) expect(JSON.parse(kept)).toBe(broken);
    expect(kept !== null).toBe(!/older|hostile/.test(_));
});

test('a damaged save never replaces its intact copy', () => {
    const store = played();
    EventSingle.Instance.Dispatch(EventDefine.ARCHIVE_SAVE);
    frames(3);
    store.Set('u1_APP_INFO', '"{');
    open(store);
    signIn();
    expect([Flow.Instance._steps, Bag.Instance._items, alerts]).toEqual([5, ['key'], []]);
});

test('a store that refuses to write is spoken of once, and the evening is not lost before the window closes', () => {
    const store = open();
    vi.spyOn(store, 'Set').mockImplementation(() => {
        throw new Error('full');
    });
    signIn();
    for (let i = 0; i < 3; i++) {
        Flow.Instance.Step();
        frames(70);
    }
    expect(alerts.map((alert) => alert.Content)).toEqual([expect.stringContaining('存储空间已满')]);
    press('知道了');
    signIn();
    expect(Flow.Instance._steps).toBe(3);
});

test('one upload at a time, then the newest', () => {
    played();
    const completed = vi.fn();
    EventSingle.Instance.On(EventDefine.ARCHIVE_SAVE_COMPLETED, null, completed);
    for (let i = 0; i < 4; i++) {
        Flow.Instance.Step();
        EventSingle.Instance.Dispatch(EventDefine.ARCHIVE_SAVE);
    }
    expect(cloud.sent).toHaveLength(1);
    frames(5);
    expect(cloud.sent).toHaveLength(2);
    expect(JSON.parse(cloud.text)).toMatchObject({ Tag: ArchiveDataMgr.Instance.Tag });
    expect(JSON.parse(JSON.parse(JSON.parse(cloud.text).Info).APP_INFO)._steps).toBe(9);
    expect(completed).toHaveBeenCalledTimes(1);
});

test('an upload that fails is asked about once, and input is free again', () => {
    played();
    cloud.error = new Error('offline');
    const { BlockInput } = new NodeContext().UI;
    for (let i = 0; i < 2; i++) {
        Flow.Instance.Step();
        EventSingle.Instance.Dispatch(EventDefine.APP_HIDE);
        frames(3);
    }
    expect(alerts).toHaveLength(1);
    expect(BlockInput.Node.Active).toBe(false);
    cloud.error = undefined;
    press('是');
    expect(JSON.parse(cloud.text).Tag).toBe(ArchiveDataMgr.Instance.Tag);
    expect(ArchiveDataMgr.Instance.Sync2Remote).toBe(false);
});

test('offline, a first evening on a device does not replace the copy that could not be seen', () => {
    open();
    cloud.text = copy();
    cloud.error = new Error('offline');
    signIn();
    press('使用本地存档');
    cloud.error = undefined;
    Flow.Instance.Step();
    EventSingle.Instance.Dispatch(EventDefine.ARCHIVE_SAVE);
    frames(3);
    expect(cloud.sent).toHaveLength(0);
});

test('a new game empties the save here and in the cloud', () => {
    const store = played();
    ArchReset();
    frames(3);
    expect(ArchiveDataMgr.Instance.HasArchive()).toBe(false);
    expect(JSON.parse(cloud.text)).toMatchObject({ Tag: '', Date: 0 });
    open(store);
    signIn();
    expect([Flow.Instance._steps, Bag.Instance._items]).toEqual([0, []]);
});

test('each player has their own save', () => {
    const store = played();
    Flow.Instance.Step();
    UserDataMgr.Instance.UserId = 'u2';
    cloud.text = '';
    signIn();
    expect([Flow.Instance._steps, Bag.Instance._items]).toEqual([0, []]);
    open(store);
    signIn();
    expect(Flow.Instance._steps).toBe(6);
});

test('a copy that arrives for somebody who has left is not played on', () => {
    open();
    vi.spyOn(SceneMgr.Instance, 'FocusScene', 'get').mockReturnValue(SceneKeys.LoginScene);
    cloud.text = copy();
    EventSingle.Instance.Dispatch(EventDefine.ARCHIVE_REMOTE_CHECK);
    UserDataMgr.Instance.UserId = 'u2';
    frames(3);
    expect(Flow.Instance._steps).toBe(0);
    cloud.text = '';
    press('重试');
    expect(ArchiveDataMgr.Instance).toMatchObject({ UserId: 'u2', State: EArchiveState.SYNC_COMPLETED });
});

test('the window opened last writes; the other stops and says so', () => {
    const store = played();
    host.system.events.Emit('stored', 'LANGUAGE');
    expect(alerts).toHaveLength(0);
    store.Set('ARCHIVE_WRITER', '"another window"');
    host.system.events.Emit('stored', 'ARCHIVE_WRITER');
    const before = store.Get('u1_APP_INFO');
    Flow.Instance.Step();
    frames(70);
    for (const event of [EventDefine.APP_HIDE, EventDefine.ARCHIVE_RESET, EventDefine.ARCHIVE_REMOTE_CHECK] as const) {
        EventSingle.Instance.Dispatch(event);
        frames(3);
    }
    expect(store.Get('u1_APP_INFO')).toBe(before);
    expect(cloud.sent).toHaveLength(0);
    expect(alerts).toHaveLength(1);
    businesses.Disable();
});
