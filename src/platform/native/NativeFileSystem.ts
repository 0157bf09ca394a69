import { gunzipSync } from 'fflate';
import { Answer } from '../../core/async/Answers';
import { Platform } from '../../core/Platform';
import type { PhoneFiles } from '../../engine/PhonePort';
import { type FileData, type FileStat, Forbidden, Found, type IFileSystem } from '../files/IFileSystem';

/** Lies beside the game's own files on iOS, and is there to be found. */
const marker = 'res-root.hook';

/** A phone's files. Everything is done when a call returns. */
export class NativeFileSystem implements IFileSystem {
    readonly USER_DATA_PATH: string;
    readonly TEMP_DATA_PATH = '';
    readonly PACKAGE_DATA_PATH: string;

    constructor(private readonly _files: PhoneFiles) {
        this.USER_DATA_PATH = _files.writablePath;
        this.PACKAGE_DATA_PATH = Platform.IsiOS ? _files.FullPath(marker).replace(marker, '') : _files.resourceRoot;
    }

    Exist(path: string) {
        return Report(this.ExistSync(path), `File or Directory No Exist. Path:${path}`);
    }

    ExistSync(path: string) {
        return this._files.IsFile(path) || this._files.IsDirectory(path);
    }

    Rename(from: string, to: string) {
        return this.Change([from, to], () => this._files.Rename(from, to), `rename from ${from} to ${to} failed`);
    }

    Read(path: string, encoding?: string) {
        return Answer<FileData>(Found(this.ReadSync(path, encoding)));
    }

    ReadSync(path: string, encoding?: string) {
        return encoding ? this._files.ReadText(path) : this._files.ReadBytes(path);
    }

    Write(path: string, data: FileData) {
        const isText = typeof data === 'string';
        const write = () => (isText ? this._files.WriteText(path, data) : this._files.WriteBytes(path, data));
        return this.Change([path], write, `${isText ? 'writeStringToFile' : 'writeDataToFile'} error. Path: ${path}`);
    }

    WriteSync(path: string, data: FileData) {
        const { Error: error } = this.Write(path, data);
        if (error) throw error;
    }

    Copy(from: string, to: string) {
        const copy = () => {
            const bytes = this._files.ReadBytes(from);
            return bytes !== null && this._files.WriteBytes(to, bytes);
        };
        return this.Change([to], copy, `CopyFile error. srcPath:${from} userPath:${to}`);
    }

    FileInfo(path: string) {
        return Answer<number>(Found(this._files.Size(path)));
    }

    /** What lies in a folder; a single thing is no list. */
    Stat(path: string, recursive = false) {
        const found = this._files.List(path, recursive).map((entry): FileStat => {
            const IsDirecory = this._files.IsDirectory(entry);
            return { Path: entry, Size: IsDirecory ? 0 : this._files.Size(entry), IsDirecory, IsFile: !IsDirecory };
        });
        const [first = new Error(`Don't Find file. Path:${path}`)] = found;
        return Answer<FileStat | FileStat[]>(found.length > 1 ? found : first);
    }

    Mkdir(path: string) {
        return this.Change([path], () => this._files.MakeDirectory(path), 'false');
    }

    Readdir(path: string) {
        return Answer(this._files.List(path, false));
    }

    Rmdir(path: string) {
        const folder = path.endsWith('/') ? path : `${path}/`;
        return this.Change([folder], () => this._files.RemoveDirectory(folder), `removeDirectory failed: ${folder}`);
    }

    /** One packed file, not a folder of them. */
    UnZip(archive: string, target: string) {
        const packed = this._files.ReadBytes(archive);
        if (!packed?.length) return Report(false, `Zip file is null. Path:${archive}`);
        const unpack = () => this._files.WriteBytes(target, gunzipSync(packed));
        return this.Change([target], unpack, `UnZip writeDataToFile failed. ZipPath:${archive} Target:${target}`);
    }

    Remove(path: string) {
        return this.Change([path], () => this._files.RemoveFile(path), `removeFile error. Path:${path}`);
    }

    private Change(paths: readonly string[], change: () => boolean, failure: string) {
        const refusal = paths.map((path) => Forbidden(path, this.USER_DATA_PATH)).find((why) => why);
        if (refusal) return Answer<true>(refusal);
        return Report(Try(change), failure);
    }
}

function Report(isDone: boolean, failure: string) {
    return Answer<true>(isDone || new Error(failure));
}

/** A damaged archive throws. */
function Try(change: () => boolean) {
    try {
        return change();
    } catch {
        return false;
    }
}
