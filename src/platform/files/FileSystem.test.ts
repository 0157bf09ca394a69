import { existsSync, mkdtempSync, readdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { gzipSync, zipSync } from 'fflate';
import { afterEach, beforeEach, expect, test } from 'vitest';
import { Disk } from '../../../desktop/Disk';
import { FileRequests } from '../../../desktop/FileRequests';
import { MakeBridge } from '../../../desktop/MakeBridge';
import { DiskManager, PhoneDisk } from '../../../tests/outside/PlatformDisk';
import type { Async } from '../../core/async/Async';
import { StartEngine } from '../../engine/Engine';
import { HeadlessHost } from '../../engine/headless/HeadlessHost';
import { MiniGameFileSystem } from '../minigame/MiniGameFileSystem';
import { NativeFileSystem } from '../native/NativeFileSystem';
import type { IFileSystem } from './IFileSystem';

let folder: string;
let root: string;
beforeEach(() => {
    StartEngine(new HeadlessHost());
    folder = mkdtempSync(join(tmpdir(), 'files-'));
    const disk = new PhoneDisk(folder);
    root = disk.writablePath;
});
afterEach(() => rmSync(folder, { recursive: true }));

const systems: [string, () => IFileSystem][] = [
    ['phones', () => new NativeFileSystem(new PhoneDisk(folder))],
    ['desktops', () => new NativeFileSystem(MakeBridge(AskShell(), () => {}).files)],
    ['WeChat', () => new MiniGameFileSystem(new DiskManager('stats'), `${folder}/user`, `${folder}/temp`)],
    ['ByteDance', () => new MiniGameFileSystem(new DiskManager('stat'), `${folder}/user`, `${folder}/temp`)],
];

function AskShell() {
    const shell = FileRequests(new Disk(`${folder}/user`, `${folder}/package`));
    return (request: string, given: readonly unknown[]) => ({ value: shell[request](...(given as never[])) });
}

const bytes = Uint8Array.of(0, 255, 128, 7);

test.each(systems)('%s keep what is written, byte for byte, and say what they cannot do', (_, open) => {
    const files = open();
    const path = (name: string) => root + name;
    const succeeds: [string, () => Async][] = [
        ['a folder', () => files.Mkdir(path('a/b'), true)],
        ['bytes', () => files.Write(path('a/bytes'), bytes.subarray(0, 4))],
        ['a text', () => files.Write(path('a/text'), '灯', 'utf8')],
        ['a copy', () => files.Copy(path('a/bytes'), path('a/b/copy'))],
        ['another name', () => files.Rename(path('a/text'), path('a/b/text'))],
        ['what is there', () => files.Exist(path('a/b'))],
        ['one less', () => files.Remove(path('a/bytes'))],
    ];
    for (const [what, act] of succeeds) expect([what, act().Error]).toEqual([what, undefined]);
    expect(files.Read(path('a/b/copy')).Result).toEqual(bytes);
    expect(files.Read(path('a/b/text'), 'utf8').Result).toBe('灯');
    expect(files.FileInfo(path('a/b/copy')).Result).toBe(4);
    expect(files.Readdir(path('a')).Result?.map((name) => name.split('/').pop())).toEqual(['b']);
    const stats = files.Stat(path('a/b'), true).Result;
    expect(stats).toMatchObject([
        { Path: path('a/b/copy'), Size: 4, IsFile: true },
        { Path: path('a/b/text'), Size: 3, IsDirecory: false },
    ]);
    files.WriteSync(path('empty'), '');
    const fails: [string, () => Async][] = [
        ['nothing there', () => files.Exist(path('none'))],
        ['an empty text', () => files.Read(path('empty'), 'utf8')],
        ['no copy of nothing', () => files.Copy(path('none'), path('copy'))],
        ['no other name for nothing', () => files.Rename(path('none'), path('copy'))],
        ['nothing to remove', () => files.Remove(path('none'))],
        ['nowhere to write', () => files.Write(path('none/file'), bytes)],
    ];
    for (const [what, act] of fails) expect([what, act().Error]).toEqual([what, expect.any(Error)]);
    expect(files.Rmdir(path('a'), true).Error).toBeUndefined();
    expect(readdirSync(root)).toEqual(['empty']);
});

test.each(systems)('nothing outside the player’s folder is touched on %s', (_, open) => {
    const files = open();
    const outside = join(folder, 'secret');
    writeFileSync(outside, 'mine');
    files.Write(`${root}own`, 'own');
    for (const path of [outside, `${root}../secret`, `${root}x/../../secret`, `${root}..\\secret`, root, `${root}./`]) {
        const tries = [
            files.Write(path, 'theirs'),
            files.Copy(`${root}own`, path),
            files.Rename(`${root}own`, path),
            files.Rename(path, `${root}stolen`),
            files.Remove(path),
            files.Rmdir(path, true),
            files.UnZip(`${root}own`, path),
        ];
        expect(tries.map((one) => one.Error?.message)).toEqual(tries.map(() => expect.stringContaining('Not a place')));
        expect(() => files.WriteSync(path, 'theirs')).toThrow();
    }
    expect([readFileSync(outside, 'utf8'), readFileSync(`${root}own`, 'utf8')]).toEqual(['mine', 'own']);
});

test('a phone unpacks one file, a mini-game a folder; a damaged one leaves nothing', () => {
    const [phone, game] = [systems[0][1](), systems[2][1]()];
    writeFileSync(`${root}one`, gzipSync(bytes));
    writeFileSync(`${root}many`, zipSync({ 'a/file': bytes }));
    writeFileSync(`${root}damaged`, gzipSync(bytes).subarray(0, 12));
    expect([phone.UnZip(`${root}one`, `${root}file`).Error, game.UnZip(`${root}many`, `${root}dir`).Error]).toEqual([
        undefined,
        undefined,
    ]);
    expect([phone.Read(`${root}file`).Result, game.Read(`${root}dir/a/file`).Result]).toEqual([bytes, bytes]);
    for (const files of [phone, game]) expect(files.UnZip(`${root}damaged`, `${root}new`).Error).toBeDefined();
    expect(existsSync(`${root}new`)).toBe(false);
});
