import { existsSync, mkdtempSync, readdirSync, readFileSync, rmSync, symlinkSync, writeFileSync } from 'node:fs';
import { createServer, type Server } from 'node:http';
import type { AddressInfo } from 'node:net';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { FetchHttp } from '../src/browser/FetchHttp';
import { EventDefine } from '../src/core/events/EventDefine';
import { EventSingle } from '../src/core/events/EventSingle';
import { ForgetSingletons } from '../src/core/Singleton';
import { EProtocolType } from '../src/data/remote/LinkSelector';
import { PackageConfigMgr } from '../src/data/remote/PackageConfigMgr';
import { EGatewayType, RemoteConfigMgr } from '../src/data/remote/RemoteConfigMgr';
import { EUpdateType, UpdateDataMgr } from '../src/data/remote/UpdateDataMgr';
import { host, StartEngine } from '../src/engine/Engine';
import type { HttpRequest } from '../src/engine/Host';
import { HeadlessHost } from '../src/engine/headless/HeadlessHost';
import { NativeFileSystem } from '../src/platform/native/NativeFileSystem';
import { HotUpdate } from '../src/services/update/HotUpdate';
import { ParseManifest } from '../src/services/update/Manifest';
import { PACKAGE_CONFIG_FILE_NAME } from '../src/services/update/PackageConfigFile';
import { UpdateFolder } from '../src/services/update/UpdateFolder';
import { PhoneDisk } from './outside/PlatformDisk';
import { Publish, somebody, updateKey } from './outside/Updates';

let folder: string;
let server: Server;
let address: string;
/** Paths of which the server breaks the line off in the middle, each as often as it stands here. */
let broken: string[];
/** A path of which the server never stops to send, how much of it was taken, and whether the line was let go. */
let endless: { path: string; sent: number; isOver: boolean };
let served: string[];
let ended: string[];

/** The content server has a certificate, which this machine would not believe: the test comes in by the back door. */
class Https extends FetchHttp {
    override Send(request: HttpRequest, done: Parameters<FetchHttp['Send']>[1]) {
        expect(request.url).toMatch(/^https:/);
        return super.Send({ ...request, url: request.url.replace('https://cdn.test:443', address) }, done);
    }
}

type Files = Readonly<Record<string, string>>;

/** The game's files, version by version. */
const versions: Readonly<Record<number, Files>> = {
    1: { 'old.json': 'as installed', 'same.json': 'never changes' },
    2: { 'old.json': 'newer', 'same.json': 'never changes', 'deep/new.json': 'new', 'more.json': 'more' },
    3: { 'old.json': 'newer', 'same.json': 'never changes', 'deep/new.json': 'new', 'more.json': 'other' },
};

const publish = (version: number, root = content(version), key?: string) =>
    Publish(root, version, versions[version], { key });
const content = (version: number) => join(folder, `server/game/${version}.0/UpdateAssets`);
const packaged = () => join(folder, 'phone/package');
const user = () => join(folder, 'phone/user');

beforeEach(async () => {
    ForgetSingletons();
    folder = mkdtempSync(join(tmpdir(), 'update-'));
    [broken, served, ended] = [[], [], []];
    endless = { path: '', sent: 0, isOver: true };
    server = createServer((request, response) => {
        const { url = '' } = request;
        const path = url.replace(/^\/game\/[^/]*\/UpdateAssets\//, '');
        served.push(path);
        if (path === endless.path) {
            const send = () => {
                while (!response.destroyed && response.write(Buffer.alloc(2 ** 16))) endless.sent += 2 ** 16;
            };
            endless.isOver = false;
            response.on('drain', send).on('close', () => {
                endless.isOver = true;
            });
            return send();
        }
        const file = join(folder, 'server', url);
        if (!existsSync(file)) return response.writeHead(404).end();
        const bytes = readFileSync(file);
        response.writeHead(200, { 'content-length': bytes.length });
        const at = broken.indexOf(path);
        if (at < 0) return response.end(bytes);
        broken.splice(at, 1);
        response.write(bytes.subarray(0, 2));
        return setTimeout(() => request.socket.destroy(), 10);
    });
    await new Promise<void>((listening) => server.listen(0, '127.0.0.1', listening));
    address = `http://127.0.0.1:${(server.address() as AddressInfo).port}`;

    publish(1, packaged());
    publish(2);
    const body = Object.assign(new HeadlessHost(), { http: new Https() });
    body.system.settings = { ...body.system.settings, updateKey };
    StartEngine(body);
    const cdn = { type: EGatewayType.CDN, protocol: EProtocolType.HTTPS, address: 'cdn.test', port: 443, priority: 0 };
    RemoteConfigMgr.Instance.Refresh({ gateways: [cdn, { ...cdn, protocol: EProtocolType.HTTP, priority: -1 }] });
    offer('2.0');
    EventSingle.Instance.On(EventDefine.UPDATE_FINISHED, null, () => ended.push('finished'));
    EventSingle.Instance.On(EventDefine.HOT_UPDATE_FAILED, null, (status) => ended.push(`${status}`));
});
afterEach(() => {
    server.close();
    rmSync(folder, { recursive: true });
    vi.restoreAllMocks();
});

function offer(new_res_version: string) {
    UpdateDataMgr.Instance.SetUpdateData({
        update_type: EUpdateType.HOT_UPDATE,
        must_update: false,
        need_apply: true,
        notice: '',
        hot_update_data: { new_res_version },
    });
}

/** A new start of the phone's program finds what lies on its disk. */
function start(disk = new PhoneDisk(join(folder, 'phone'))) {
    const found = new UpdateFolder(new NativeFileSystem(disk));
    const config = { ProjectId: 'game', PackageId: 'p', VersionCode: 1, VersionName: '' };
    const VersionCode = found.ReadRunning(updateKey)?.versionCode ?? 1;
    PackageConfigMgr.Instance.Refresh(config, { ...config, VersionCode });
    return new HotUpdate(found);
}

/** The version whose files the program reads, all of them; it looks where it was told first, then among its own. */
function running() {
    const told: string[] = JSON.parse(host.store.Get('HOT_UPDATE_SEARCH_PATHS') ?? '[]');
    const read = (name: string) => {
        const path = [...told, packaged()].map((root) => join(root, name)).find((file) => existsSync(file));
        return path && readFileSync(path, 'utf8');
    };
    const whole = Object.entries(versions).filter(([, files]) =>
        Object.entries(files).every(([name, text]) => read(name) === text),
    );
    return Number(whole.at(-1)?.[0]);
}

test('a line that breaks twice costs two attempts, and nothing is fetched that is there already', async () => {
    broken = ['more.json', 'more.json'];
    const first = start();
    await first.Start();
    await first.Start();
    expect([ended, running()], 'half a version is none').toEqual([['121', '121'], 1]);
    served = [];
    await start().Start();
    expect([ended.at(-1), running()]).toEqual(['finished', 2]);
    const files = () => served.filter((path) => !path.startsWith('project'));
    expect(files(), 'the rest has come before').toEqual(['more.json']);

    publish(3);
    offer('3.0');
    served = [];
    await start().Start();
    expect([running(), files().sort()]).toEqual([3, ['more.json', PACKAGE_CONFIG_FILE_NAME]]);
    await new UpdateFolder(new NativeFileSystem(new PhoneDisk(join(folder, 'phone')))).Sweep();
    expect(readdirSync(user())).toHaveLength(1);
});

test.each<[string, string, () => void]>([
    ['a file that was changed on its way', '121', () => writeFileSync(join(content(2), 'old.json'), 'never')],
    ['a file that never ends', '121', () => Object.assign(endless, { path: 'old.json' })],
    ['a manifest that never ends', '110', () => Object.assign(endless, { path: 'project.manifest' })],
    ['a manifest that was changed', '120', () => writeFileSync(join(content(2), 'project.manifest'), '{}')],
    ['a manifest that somebody else has signed', '120', () => publish(2, content(2), somebody)],
    ['another version under this name', '120', () => publish(3, content(2))],
    [
        'the version that is here already',
        '120',
        () => {
            publish(1);
            offer('1.0');
        },
    ],
    ['a version that climbs out', '110', () => offer('../../secrets')],
    ['no such version', '110', () => offer('9.0')],
])('%s is no update', async (_, status, spoil) => {
    spoil();
    await start().Start();
    expect([ended, running()]).toEqual([[status], 1]);
    expect(endless.sent).toBeLessThan(2 ** 26);
    await expect.poll(() => endless.isOver).toBe(true);
});

test('a file that is exchanged after it was checked is noticed, and fetched again', async () => {
    let exchanged = '';
    EventSingle.Instance.On(EventDefine.UPDATE_PROGRESSION, null, ({ Percent }) => {
        if (Percent < 1 || exchanged) return;
        exchanged = join(user(), readdirSync(user())[0], 'old.json');
        writeFileSync(exchanged, 'never');
    });
    const update = start();
    await update.Start();
    expect([ended, running()]).toEqual([['121'], 1]);
    await update.Start();
    expect([ended, running()]).toEqual([['121', 'finished'], 2]);
});

/** Has room for so many changes. The file that is written then is cut, and nothing changes any more, as after a kill. */
class SmallDisk extends PhoneDisk {
    constructor(private _room: number) {
        super(join(folder, 'phone'));
        for (const change of ['WriteText', 'WriteBytes', 'MakeDirectory', 'RemoveDirectory'] as const) {
            const act = this[change] as (path: string, data?: string | Uint8Array) => boolean;
            const limited = (path: string, data?: string | Uint8Array) => {
                if (this.Take()) return act(path, data);
                if (this._room === -1 && data) act(path, data.slice(0, 1));
                return false;
            };
            Object.assign(this, { [change]: limited });
        }
    }

    Take() {
        return this._room-- > 0;
    }
}

test('wherever it is killed, or the disk is full, a whole version runs, and the next attempt finishes', async () => {
    const { Set: set } = host.store;
    for (const [from, to] of [
        [1, 2],
        [2, 3],
    ]) {
        publish(to);
        offer(`${to}.0`);
        let room = 0;
        for (let isDone = false; !isDone; room++) {
            rmSync(user(), { recursive: true, force: true });
            host.store.Remove('HOT_UPDATE_SEARCH_PATHS');
            offer(`${from}.0`);
            if (from > 1) await start().Start();
            offer(`${to}.0`);
            const disk = new SmallDisk(room);
            host.store.Set = (key, text) => {
                if (!disk.Take()) throw new Error('full');
                set.call(host.store, key, text);
            };
            await start(disk).Start();
            host.store.Set = set;
            isDone = ended.at(-1) === 'finished';
            expect(running(), `after ${room} changes`).toBe(isDone ? to : from);
            start();
            expect(PackageConfigMgr.Instance.ResVersionCode, 'the game knows which').toBe(running());
            if (!isDone) await start().Start();
            expect([ended.at(-1), running()]).toEqual(['finished', to]);
        }
        expect(room).toBeGreaterThan(5);
    }
});

test('a newer app from the store does not run among the files of an older download', async () => {
    await start().Start();
    Publish(packaged(), 1, { 'same.json': 'changes now' });
    start();
    expect(PackageConfigMgr.Instance.ResVersionCode).toBe(1);
});

test('a signed manifest that names a file elsewhere is refused', () => {
    const file = { size: 1, md5: '0', sha256: '0' };
    const read = (path: string) =>
        ParseManifest(JSON.stringify({ version: '1', versionCode: 1, assets: { [path]: file } }));
    for (const path of ['../out', '/etc/passwd', 'a/../../b', 'a//b', 'a\\b', '.hidden', ''])
        expect(() => read(path), path).toThrow('cannot be');
    expect(read('a/b-c_1.png').assets.size).toBe(1);
});

test('what phones would refuse is not signed', () => {
    const folder = content(2);
    const manifest = () => readFileSync(join(folder, 'project.manifest'), 'utf8');
    const before = manifest();
    Publish(`${folder}/`, 2);
    expect(manifest(), 'however the folder is written').toBe(before);
    for (const [name, why] of [
        ['link.json', 'no file of its own'],
        ['.hidden', 'cannot be'],
    ]) {
        if (name.startsWith('.')) writeFileSync(join(folder, name), '');
        else symlinkSync('old.json', join(folder, name));
        expect(() => Publish(folder, 2)).toThrow(why);
        rmSync(join(folder, name));
    }
    expect(() => Publish(folder, 0)).toThrow('VersionCode');
});
