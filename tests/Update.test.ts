import { generateKeyPairSync } from 'node:crypto';
import { cpSync, existsSync, mkdirSync, mkdtempSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { createServer, type Server } from 'node:http';
import type { AddressInfo } from 'node:net';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { FetchHttp } from '../src/browser/FetchHttp';
import { EventDefine } from '../src/core/EventDefine';
import { EventSingle } from '../src/core/EventSingle';
import { ForgetSingletons } from '../src/core/Singleton';
import { EProtocolType } from '../src/data/remote/LinkSelector';
import { PackageConfigMgr } from '../src/data/remote/PackageConfigMgr';
import { EGatewayType, RemoteConfigMgr } from '../src/data/remote/RemoteConfigMgr';
import { EUpdateType, UpdateDataMgr } from '../src/data/remote/UpdateDataMgr';
import { StartEngine } from '../src/engine/Engine';
import type { HttpRequest } from '../src/engine/Host';
import { HeadlessHost } from '../src/engine/headless/HeadlessHost';
import { NativeFileSystem } from '../src/platform/native/NativeFileSystem';
import { HotUpdate } from '../src/services/update/HotUpdate';
import { UpdateFolder } from '../src/services/update/UpdateFolder';
import { SignUpdate } from '../tools/SignUpdate';
import { PhoneDisk } from './PlatformDisk';

const { publicKey, privateKey } = generateKeyPairSync('ed25519');
const updateKey = publicKey.export({ format: 'der', type: 'spki' }).subarray(-32).toString('hex');
const studio = privateKey.export({ format: 'pem', type: 'pkcs8' }).toString();
const somebody = generateKeyPairSync('ed25519').privateKey.export({ format: 'pem', type: 'pkcs8' }).toString();

let folder: string;
let server: Server;
let address: string;
/** Paths of which the server breaks the line off in the middle, each as often as it stands here. */
let broken: string[];
let served: string[];
let ended: string[];

/** The content server has a certificate, which this machine would not believe: the test comes in by the back door. */
class Https extends FetchHttp {
    override Send(request: HttpRequest, done: Parameters<FetchHttp['Send']>[1]) {
        expect(request.url).toMatch(/^https:/);
        return super.Send({ ...request, url: request.url.replace('https://cdn.test:443', address) }, done);
    }
}

function write(files: Readonly<Record<string, string>>, root: string) {
    for (const [name, text] of Object.entries(files)) {
        mkdirSync(join(root, name, '..'), { recursive: true });
        writeFileSync(join(root, name), text);
    }
}

const content = () => join(folder, 'server/game/2.0/UpdateAssets');
const updated = () => join(folder, 'phone/user/UpdateAssets');
const read = (name: string) => readFileSync(join(updated(), name), 'utf8');

beforeEach(async () => {
    vi.spyOn(console, 'error').mockImplementation(() => undefined);
    vi.spyOn(console, 'info').mockImplementation(() => undefined);
    ForgetSingletons();
    folder = mkdtempSync(join(tmpdir(), 'update-'));
    [broken, served, ended] = [[], [], []];
    server = createServer((request, response) => {
        const path = request.url?.replace('/game/2.0/UpdateAssets/', '') ?? '';
        const file = join(folder, 'server', request.url ?? '');
        served.push(path);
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

    const installed = { 'old.json': 'as installed', 'same.json': 'never changes' };
    write(installed, join(folder, 'phone/package'));
    SignUpdate(join(folder, 'phone/package'), '1.0', studio);
    write({ ...installed, 'old.json': 'newer', 'deep/new.json': 'new', 'more.json': 'more' }, content());
    SignUpdate(content(), '2.0', studio);

    const host = Object.assign(new HeadlessHost(), { http: new Https() });
    host.system.settings = { ...host.system.settings, updateKey };
    StartEngine(host);
    PackageConfigMgr.Instance.Refresh({ ProjectId: 'game', PackageId: 'p', VersionCode: 1, VersionName: '1.0' });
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
async function update(times = 1) {
    const found = new UpdateFolder(new NativeFileSystem(new PhoneDisk(join(folder, 'phone'))));
    const hot = new HotUpdate(found);
    for (let time = 0; time < times; time++) await hot.Start();
    return found;
}

test('a line that breaks twice costs two attempts, and nothing is fetched that is there already', async () => {
    broken = ['more.json', 'more.json'];
    await update(2);
    expect(ended).toEqual(['121', '121']);
    expect(existsSync(updated()), 'half a version is none').toBe(false);
    // The program is killed here.
    served = [];
    const found = await update();
    expect(ended.at(-1)).toBe('finished');
    expect(
        served.filter((path) => !path.startsWith('project')),
        'the rest has come before',
    ).toEqual(['more.json']);
    expect([read('old.json'), read('deep/new.json'), read('more.json')]).toEqual(['newer', 'new', 'more']);
    expect(existsSync(join(updated(), 'same.json')), 'the app has it').toBe(false);
    expect(found.ReadVerified(updateKey)?.version).toBe('2.0');

    // The next version takes over what has not changed.
    cpSync(content(), content().replace('2.0', '3.0'), { recursive: true });
    writeFileSync(join(content().replace('2.0', '3.0'), 'more.json'), 'other');
    SignUpdate(content().replace('2.0', '3.0'), '3.0', studio);
    offer('3.0');
    served = [];
    await update();
    expect(served.filter((path) => !path.includes('project'))).toEqual(['/game/3.0/UpdateAssets/more.json']);
    expect([read('more.json'), read('deep/new.json')]).toEqual(['other', 'new']);
});

test.each<[string, string, () => void]>([
    ['a file that was changed on its way', '121', () => writeFileSync(join(content(), 'old.json'), 'never')],
    ['a manifest that was changed', '120', () => writeFileSync(join(content(), 'project.manifest'), '{}')],
    ['a manifest that somebody else has signed', '120', () => SignUpdate(content(), '2.0', somebody)],
    ['an older version under a new name', '120', () => SignUpdate(content(), '1.5', studio)],
    ['a version that climbs out', '110', () => offer('../../secrets')],
    ['no such version', '110', () => offer('9.0')],
])('%s is no update', async (_, status, spoil) => {
    spoil();
    await update();
    expect(ended).toEqual([status]);
    expect(existsSync(updated())).toBe(false);
});

test('a signed manifest that names a file elsewhere is refused', async () => {
    const { ParseManifest } = await import('../src/services/update/Manifest');
    const file = { size: 1, md5: '0', sha256: '0' };
    for (const path of ['../out', '/etc/passwd', 'a/../../b', 'a//b', 'a\\b', '.hidden', ''])
        expect(() => ParseManifest(JSON.stringify({ version: '1', assets: { [path]: file } })), path).toThrow();
    expect(ParseManifest(JSON.stringify({ version: '1', assets: { 'a/b-c_1.png': file } })).assets.size).toBe(1);
});
