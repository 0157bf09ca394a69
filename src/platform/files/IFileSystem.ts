import type { Async } from '../../core/async/Async';
import type { AsyncResult } from '../../core/async/AsyncResult';

export type FileData = string | Uint8Array;

/** One file or folder, as `Stat` finds it. */
export interface FileStat {
    readonly Path: string;
    /** Bytes. */
    readonly Size: number;
    readonly IsDirecory: boolean;
    readonly IsFile: boolean;
    /** Where the platform tells them. */
    readonly LastAccessedTime?: number;
    readonly LastModifiedTime?: number;
}

/**
 * The files that a platform lets the game keep. What fails has an `Error`. Whoever made a path up, nothing is ever
 * written, moved or removed outside the folders for it.
 */
export interface IFileSystem {
    /** The player's own folder, which lasts. */
    readonly USER_DATA_PATH: string;
    /** What lies here may be gone tomorrow. Empty where there is no such folder. */
    readonly TEMP_DATA_PATH: string;
    /** What came with the game. Empty where it cannot be reached by a path. */
    readonly PACKAGE_DATA_PATH: string;
    /** Succeeds when a file or a folder is there. */
    Exist(path: string): Async;
    ExistSync(path: string): boolean;
    Rename(from: string, to: string): Async;
    /** Text with an encoding ("utf8"), bytes without. An empty text counts as none. */
    Read(path: string, encoding?: string): AsyncResult<FileData>;
    ReadSync(path: string, encoding?: string): FileData | null;
    Write(path: string, data: FileData, encoding?: string): Async;
    /** Throws what `Write` gives as its error. */
    WriteSync(path: string, data: FileData, encoding?: string): void;
    Copy(from: string, to: string): Async;
    /** The size in bytes; nothing counts as no file. */
    FileInfo(path: string): AsyncResult<number>;
    Stat(path: string, recursive?: boolean): AsyncResult<FileStat | FileStat[]>;
    Mkdir(path: string, recursive?: boolean): Async;
    Readdir(path: string): AsyncResult<string[]>;
    Rmdir(path: string, recursive?: boolean): Async;
    UnZip(archive: string, target: string): Async;
    Remove(path: string): Async;
}

/** For results that are as good as none when they are empty. */
export function Found<T>(value: T | undefined | null) {
    return value || new Error('AsyncResult run error!');
}

/** Why nothing may be changed at this path; nothing when it lies below one of the folders, whatever it goes through. */
export function Forbidden(path: string, ...folders: string[]) {
    const isBelow = (folder: string) => {
        const root = folder.endsWith('/') ? folder : `${folder}/`;
        const steps = path
            .slice(root.length)
            .split(/[\\/]/)
            .filter((step) => step !== '');
        return path.startsWith(root) && steps.length > 0 && !steps.some((step) => step === '.' || step === '..');
    };
    return folders.some(isBelow) ? undefined : new Error(`Not a place for the game's files: ${path}`);
}
