import { beforeEach, expect, test, vi } from 'vitest';
import { Log } from '../core/Log';
import { ForgetSingletons } from '../core/Singleton';
import type { Asset } from '../engine/assets/Asset';
import type { DisplayNode } from '../engine/DisplayNode';
import type { BundleIndex, PartData, PicturesData } from '../engine/Drawing';
import { assets, StartEngine, stage } from '../engine/Engine';
import { HeadlessHost } from '../engine/headless/HeadlessHost';
import type { AssetModule } from './AssetModule';
import { ResMgr } from './ResMgr';
import { ResProxy } from './ResProxy';
import { ResRegistry } from './ResRegistry';
import type { ResResultAsync } from './ResResultAsync';

const part = { x: 0, y: 0, size: [10, 10], anchor: [0.5, 0.5] } as const;
const root = { ...part, name: 'Door', children: [{ ...part, name: 'Knob', key: true }] } as unknown as PartData;
const piece = { sheet: [0, 0, 9, 9], at: [0, 0, 9, 9], box: [0, 0, 9, 9] } as const;
const pictures = { pictures: { red: piece, blue: piece }, sheet: '', sheetSize: [9, 18] } as unknown as PicturesData;

const room: BundleIndex = {
    dependencies: ['Shared'],
    assets: {
        Door: { kind: 'drawing', file: 'Door.json' },
        Empty: { kind: 'drawing', file: 'Empty.json' },
        Lost: { kind: 'drawing', file: 'Lost.json' },
        Red: { kind: 'picture', file: 'colors.json', picture: 'red' },
        Blue: { kind: 'picture', file: 'colors.json', picture: 'blue' },
        Rows: { kind: 'json', file: 'Rows.json' },
    },
};
const files: Readonly<Record<string, unknown>> = {
    'Room/index.json': room,
    // The two need each other.
    'Shared/index.json': { dependencies: ['Room'], assets: {} },
    'Broken/index.json': { dependencies: ['Nowhere'], assets: room.assets },
    'Room/Door.json': { root, clips: [], pieces: [], sheet: '', sheetSize: [0, 0] },
    'Room/Empty.json': { root: { ...root, components: 7 }, clips: [], pieces: [], sheet: '', sheetSize: [0, 0] },
    'Room/colors.json': pictures,
    'Room/Rows.json': { 1: { Name: 'one' } },
    'Chinese/index.json': { dependencies: [], assets: { Rows: { kind: 'json', file: 'Rows.json' } } },
    'Chinese/Rows.json': { 1: { Name: '一' } },
    'InnerRes/index.json': {
        dependencies: [],
        assets: { 'Configs/AssetManifest': { kind: 'json', file: 'Manifest.json' } },
    },
    'InnerRes/Manifest.json': { 'Room/Rows': { normal: 'Room', variants: { 'zh-cn': 'Chinese' } } },
};

const logged = vi.spyOn(Log, 'Error').mockImplementation(() => {});

let host: HeadlessHost;
let reads: string[];
/** Sheets that are painted now. */
let painted: string[];

beforeEach(() => {
    ForgetSingletons();
    logged.mockClear();
    reads = [];
    painted = [];
    host = new HeadlessHost(undefined, (path) => {
        reads.push(path);
        return path in files ? JSON.stringify(files[path]) : null;
    });
    const prepare = host.pictures.Prepare.bind(host.pictures);
    host.pictures.Prepare = (sheet, done) => {
        painted.push(sheet.path);
        prepare(sheet, done);
    };
    host.pictures.Release = (sheet) => painted.splice(painted.indexOf(sheet.path), 1);
    StartEngine(host);
});

function Frames(count = 10) {
    for (let frame = 0; frame < count; frame++) stage.Frame(1 / 60);
}

function Loaded<T>(load: ResResultAsync<T>): T {
    Frames();
    const result = load.GetResult();
    if (result === undefined) throw load.Error ?? new Error('still on its way');
    return result;
}

const door = (res: AssetModule) => res.LoadAsync('Room/Door', 'drawing');

test.each<[what: string, errors: number, play: (res: AssetModule) => void]>([
    [
        'each request given back',
        0,
        (res) => {
            const loads = [door(res), door(res)];
            Frames();
            loads.push(door(res));
            expect(Loaded(loads[0]).Holders).toBe(3);
            for (const load of loads) res.Recycle(load.GetResult());
        },
    ],
    [
        'one given back too often',
        1,
        (res) => {
            const asset = Loaded(door(res));
            res.Recycle(asset);
            res.Recycle(asset);
        },
    ],
    [
        'given back while others still hear of it',
        0,
        (res) => {
            const other = new ResProxy();
            res.LoadAsync('Room/Red', 'picture').Then((frame) => res.Recycle(frame));
            const late = [other.LoadAsync('Room/Red', 'picture'), other.LoadAsync('Room/Blue', 'picture')];
            for (const load of late) expect(Loaded(load).Holders).toBe(1);
            expect(painted).toEqual(['Room/colors.json', 'Room/colors.json']);
            other.Dispose();
        },
    ],
    [
        'nodes',
        0,
        (res) => {
            const nodes = [res.LoadPrefabAsync('Room/Door'), res.LoadPrefabAsync('Room/Door')].map(Loaded);
            expect(nodes[0]).not.toBe(nodes[1]);
            stage.Root.Add(...nodes);
            for (const node of nodes) res.Recycle(node, true);
            expect(nodes.some((node) => node.IsValid)).toBe(false);
            expect(stage.Root.Children).toEqual([]);
        },
    ],
    [
        'a drawing that cannot be built',
        1,
        (res) => {
            expect(() => Loaded(res.LoadPrefabAsync('Room/Empty'))).toThrow('iterable');
        },
    ],
    [
        'a file that is not there',
        2,
        (res) => {
            const loads = [res.LoadPrefabAsync('Room/Lost'), res.LoadPrefabAsync('Room/Lost')];
            for (const load of loads) expect(() => Loaded(load)).toThrow('no file Room/Lost.json');
            expect(() => Loaded(res.LoadPrefabAsync('Room/Lost'))).toThrow('no file Room/Lost.json');
        },
    ],
    [
        'a bundle whose dependency is not there',
        3,
        (res) => {
            expect(() => Loaded(res.LoadAsync('Broken/Door', 'drawing'))).toThrow('no file Nowhere/index.json');
        },
    ],
    [
        'a file that may be missing',
        0,
        (res) => {
            expect(() => Loaded(res.LoadAsync('Room/Lost', 'drawing', true))).toThrow('no file');
        },
    ],
    [
        'disposal, also of what is on its way, which can be asked for again',
        0,
        (res) => {
            const node = Loaded(res.LoadPrefabAsync('Room/Door'));
            door(res);
            const cleared = res.Preload('Room/Red');
            Frames(1);
            res.Dispose();
            expect(node.IsValid).toBe(true);
            const again = res.Preload('Room/Red');
            expect(Loaded(again).Holders).toBe(1);
            expect(cleared.IsCompleted).toBe(false);
            res.Dispose();
            res.Dispose();
        },
    ],
])('nothing is held in the end: %s', (_what, errors, play) => {
    play(new ResProxy());
    Frames();
    expect([assets.Count, painted]).toEqual([0, []]);
    expect(logged.mock.calls).toHaveLength(errors);
});

test('one load serves all who ask, and what is held is there at once', () => {
    const res = new ResProxy();
    const heard: Asset[] = [];
    door(res).Then((asset) => heard.push(asset));
    new ResProxy().Preload('Room/Door').Then((asset) => heard.push(asset));
    Frames();
    door(res).Then((asset) => heard.push(asset));
    expect(heard).toHaveLength(3);
    expect(new Set(heard).size).toBe(1);
    expect(reads.sort()).toEqual(['Room/Door.json', 'Room/index.json', 'Shared/index.json']);
});

test('a picture that had to make room is painted again before anybody gets it', () => {
    const res = new ResProxy();
    const red = Loaded(res.LoadAsync('Room/Red', 'picture'));
    const lost = new Set([red.Sheet]);
    host.pictures.IsReady = (sheet) => !lost.has(sheet);
    const paint: (() => void)[] = [];
    host.pictures.Prepare = (sheet, done) => {
        paint.push(() => {
            lost.delete(sheet);
            done(null);
        });
    };
    const again = [res, new ResProxy()].map((owner) => owner.LoadAsync('Room/Red', 'picture'));
    Frames();
    expect(again.map((load) => load.IsCompleted)).toEqual([false, false]);
    for (const done of paint) done();
    expect(again.map((load) => load.GetResult())).toEqual([red, red]);
    expect(red.Holders).toBe(3);
});

test('an owner gives back only its own, and the end of the program the rest', () => {
    const [one, two] = [new ResProxy(), new ResProxy()];
    const asset = Loaded(door(one));
    Loaded(door(two));
    Loaded(door(ResMgr.Instance));
    one.Dispose();
    expect(asset.Holders).toBe(2);
    two.Recycle(Loaded(one.LoadPrefabAsync('Room/Door')));
    expect(logged).toHaveBeenLastCalledWith('[Res1] [Asset] Recycle Node Without Record! AutoAsset:[Door]');
    one.Dispose();
    ResMgr.Instance.Dispose();
    expect(assets.Count).toBe(0);
    expect(new ResProxy().Flag).toBe(0);
});

test('a node that is not destroyed keeps its drawing', () => {
    const res = new ResProxy();
    const node: DisplayNode = Loaded(res.LoadPrefabAsync('Room/Door'));
    stage.Root.Add(node);
    res.Recycle(node);
    expect([node.Parent, node.IsValid, assets.Count]).toEqual([null, true, 1]);
});

test('the manifest serves a path from the bundle of the language', () => {
    let flag = '';
    const names = () => {
        const res = new ResProxy();
        return Loaded(res.LoadAsync('Room/Rows', 'json')).Json;
    };
    expect(names()).toEqual({ 1: { Name: 'one' } });
    ResRegistry.Instance.Initialize({ GetVariantKey: () => flag });
    Frames();
    expect(names()).toEqual({ 1: { Name: 'one' } });
    flag = 'zh-cn';
    expect(names()).toEqual({ 1: { Name: '一' } });
    expect(ResRegistry.Instance.GetBundleInfo('plain')).toEqual({ bundle_name: '', res_path: 'plain' });
});

test.each([
    ['https://films.test/end.mp4', 200, true],
    ['https://films.test/end.mp4', 404, false],
    ['/films/end.mp4', 200, true],
    ['https://game.test/films/end.mp4', 200, true],
    ['http://films.test/end.mp4', 200, false],
    ['//films.test/end.mp4', 200, false],
    ['/\\films.test/end.mp4', 200, false],
    ['/\n/films.test/end.mp4', 200, false],
    ['file:///etc/passwd', 200, false],
    ['javascript:alert(1)', 200, false],
])('from outside: %j with status %i', (url, status, loads) => {
    host.http.Answer = () => ({ status, headers: {}, text: '' });
    const res = new ResProxy();
    const load = res.LoadRemote(url);
    Frames();
    expect([load.GetResult()?.Path, !!load.Error]).toEqual(loads ? [url, false] : [undefined, true]);
    expect(host.http.sent).toHaveLength(loads || status !== 200 ? 1 : 0);
    expect(assets.Count).toBe(loads ? 1 : 0);
});
