import * as fs from 'node:fs';
import { sep } from 'node:path';
import type { PhoneFiles } from '../src/engine/PhonePort';

/** Files as the game asks for them: its paths have slashes on Windows, too, and folders end with one. */
export class Disk implements PhoneFiles {
    readonly writablePath: string;
    readonly resourceRoot: string;

    constructor(own: string, page: string) {
        this.writablePath = FolderPath(own);
        this.resourceRoot = FolderPath(page);
        fs.mkdirSync(own, { recursive: true });
    }

    FullPath = (name: string) => this.resourceRoot + name;
    IsFile = (path: string) => fs.statSync(path, { throwIfNoEntry: false })?.isFile() ?? false;
    IsDirectory = (path: string) => fs.statSync(path, { throwIfNoEntry: false })?.isDirectory() ?? false;
    Size = (path: string) => fs.statSync(path, { throwIfNoEntry: false })?.size ?? 0;

    List = (path: string, recursive: boolean) => {
        const names = this.IsDirectory(path) ? fs.readdirSync(path, { recursive, encoding: 'utf8' }) : [];
        return names.map((name) => FolderPath(path) + Slashed(name));
    };

    ReadText = (path: string) => (this.IsFile(path) ? fs.readFileSync(path, 'utf8') : '');
    ReadBytes = (path: string) => (this.IsFile(path) ? new Uint8Array(fs.readFileSync(path)) : null);
    WriteText = (path: string, text: string) => Try(() => fs.writeFileSync(path, text));
    WriteBytes = (path: string, bytes: Uint8Array) => Try(() => fs.writeFileSync(path, bytes));
    Rename = (from: string, to: string) => Try(() => fs.renameSync(from, to));
    MakeDirectory = (path: string) => Try(() => fs.mkdirSync(path, { recursive: true }));
    RemoveDirectory = (path: string) => Try(() => fs.rmSync(path, { recursive: true }));
    RemoveFile = (path: string) => Try(() => fs.unlinkSync(path));
}

function FolderPath(path: string) {
    return Slashed(path).replace(/\/*$/, '/');
}

function Slashed(path: string) {
    return path.split(sep).join('/');
}

function Try(change: () => void) {
    try {
        change();
        return true;
    } catch {
        return false;
    }
}
