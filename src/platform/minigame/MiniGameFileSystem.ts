import { Answer } from '../../core/async/Answers';
import { type FileData, type FileStat, Forbidden, Found, type IFileSystem } from '../files/IFileSystem';
import { AskPlatform } from './AskPlatform';
import type { Answers, FoundStat, PlatformFiles, PlatformStat } from './MiniGameApi';

/** The files that a platform keeps for a mini-game. What came with the game has no paths here. */
export class MiniGameFileSystem implements IFileSystem {
    readonly PACKAGE_DATA_PATH = '';

    constructor(
        private readonly _files: PlatformFiles,
        readonly USER_DATA_PATH: string,
        readonly TEMP_DATA_PATH: string,
    ) {}

    Exist(path: string) {
        return Do((answers) => this._files.access({ path, ...answers }));
    }

    ExistSync(path: string) {
        try {
            this._files.accessSync(path);
            return true;
        } catch {
            return false;
        }
    }

    Rename(oldPath: string, newPath: string) {
        return this.Change([oldPath, newPath], (answers) => this._files.rename({ oldPath, newPath, ...answers }));
    }

    Read(filePath: string, encoding?: string) {
        const ask = (answers: Answers<{ data: string | ArrayBuffer }>) =>
            this._files.readFile({ filePath, encoding, ...answers });
        return AskPlatform(ask, ({ data }) => Found(ToFileData(data)));
    }

    ReadSync(path: string, encoding?: string) {
        return ToFileData(this._files.readFileSync(path, encoding));
    }

    Write(filePath: string, data: FileData, encoding?: string) {
        const write = (answers: Answers<unknown>) =>
            this._files.writeFile({ filePath, data: ToPlatform(data), encoding, ...answers });
        return this.Change([filePath], write);
    }

    WriteSync(path: string, data: FileData, encoding?: string) {
        const refusal = this.Refuse([path]);
        if (refusal) throw refusal;
        this._files.writeFileSync(path, ToPlatform(data), encoding);
    }

    Copy(srcPath: string, destPath: string) {
        return this.Change([destPath], (answers) => this._files.copyFile({ srcPath, destPath, ...answers }));
    }

    FileInfo(filePath: string) {
        const ask = (answers: Answers<{ size: number }>) => this._files.getFileInfo({ filePath, ...answers });
        return AskPlatform(ask, ({ size }) => Found(size));
    }

    Stat(path: string, recursive = false) {
        const ask = (answers: Answers<{ stats: PlatformStat | readonly FoundStat[] }>) =>
            this._files.stat({ path, recursive, ...answers });
        const folder = path.endsWith('/') ? path : `${path}/`;
        return AskPlatform(ask, ({ stats }): FileStat | FileStat[] =>
            'size' in stats
                ? Describe(path, stats)
                : stats.map((one) =>
                      Describe(folder + one.path.replace(/^\//, ''), 'stat' in one ? one.stat : one.stats),
                  ),
        );
    }

    Mkdir(dirPath: string, recursive = false) {
        return this.Change([dirPath], (answers) => this._files.mkdir({ dirPath, recursive, ...answers }));
    }

    Readdir(dirPath: string) {
        const ask = (answers: Answers<{ files: string[] }>) => this._files.readdir({ dirPath, ...answers });
        return AskPlatform(ask, ({ files }) => files);
    }

    Rmdir(dirPath: string, recursive = false) {
        return this.Change([dirPath], (answers) => this._files.rmdir({ dirPath, recursive, ...answers }));
    }

    /** A whole folder. */
    UnZip(zipFilePath: string, targetPath: string) {
        return this.Change([targetPath], (answers) => this._files.unzip({ zipFilePath, targetPath, ...answers }));
    }

    Remove(filePath: string) {
        return this.Change([filePath], (answers) => this._files.unlink({ filePath, ...answers }));
    }

    private Change(paths: readonly string[], ask: (answers: Answers<unknown>) => void) {
        const refusal = this.Refuse(paths);
        return refusal ? Answer<true>(refusal) : Do(ask);
    }

    private Refuse(paths: readonly string[]) {
        return paths.map((path) => Forbidden(path, this.USER_DATA_PATH, this.TEMP_DATA_PATH)).find((why) => why);
    }
}

function Do(ask: (answers: Answers<unknown>) => void) {
    return AskPlatform<unknown, true>(ask, () => true);
}

function Describe(Path: string, stat: PlatformStat): FileStat {
    return {
        Path,
        Size: stat.size,
        IsDirecory: stat.isDirectory(),
        IsFile: stat.isFile(),
        LastAccessedTime: stat.lastAccessedTime,
        LastModifiedTime: stat.lastModifiedTime,
    };
}

function ToFileData(data: string | ArrayBuffer): FileData {
    return typeof data === 'string' ? data : new Uint8Array(data);
}

/** The platform wants exactly the bytes, not what they are a part of. */
function ToPlatform(data: FileData) {
    return typeof data === 'string' ? data : new Uint8Array(data).buffer;
}
