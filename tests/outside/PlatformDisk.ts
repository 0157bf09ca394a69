import * as fs from 'node:fs';
import { dirname, join } from 'node:path';
import { unzipSync } from 'fflate';
import { Disk } from '../../desktop/Disk';
import type { Answers, PlatformFiles, PlatformStat } from '../../src/platform/minigame/MiniGameApi';

/** The files of a phone, in a folder. */
export class PhoneDisk extends Disk {
    constructor(folder: string) {
        super(`${folder}/user`, `${folder}/package`);
        fs.mkdirSync(this.resourceRoot, { recursive: true });
    }
}

/** The files of a mini-game, as its platform lets one ask for them. */
export class DiskManager implements PlatformFiles {
    /** `kind` is the name under which the platform describes one file of many. */
    constructor(private readonly _kind: 'stats' | 'stat' = 'stats') {}

    accessSync = (path: string) => fs.accessSync(path);
    readFileSync = (path: string, encoding?: string) => {
        const bytes = new Uint8Array(fs.readFileSync(path));
        return encoding ? new TextDecoder().decode(bytes) : bytes.buffer;
    };
    writeFileSync = (path: string, data: string | ArrayBuffer) =>
        fs.writeFileSync(path, typeof data === 'string' ? data : new Uint8Array(data));

    access = Ask(({ path }: { path: string }) => fs.accessSync(path));
    rename = Ask(({ oldPath, newPath }: { oldPath: string; newPath: string }) => fs.renameSync(oldPath, newPath));
    readFile = Ask(({ filePath, encoding }: { filePath: string; encoding?: string }) => ({
        data: this.readFileSync(filePath, encoding),
    }));
    writeFile = Ask(({ filePath, data }: { filePath: string; data: string | ArrayBuffer }) =>
        this.writeFileSync(filePath, data),
    );
    copyFile = Ask(({ srcPath, destPath }: { srcPath: string; destPath: string }) =>
        fs.copyFileSync(srcPath, destPath),
    );
    getFileInfo = Ask(({ filePath }: { filePath: string }) => ({ size: fs.statSync(filePath).size }));
    stat = Ask(({ path, recursive }: { path: string; recursive: boolean }) => ({
        stats: recursive
            ? fs
                  .readdirSync(path, { encoding: 'utf8' })
                  .map((name) => ({ path: `/${name}`, [this._kind]: Describe(join(path, name)) }) as never)
            : Describe(path),
    }));
    mkdir = Ask(({ dirPath, recursive }: { dirPath: string; recursive: boolean }) => {
        fs.mkdirSync(dirPath, { recursive });
    });
    readdir = Ask(({ dirPath }: { dirPath: string }) => ({ files: fs.readdirSync(dirPath) }));
    rmdir = Ask(({ dirPath, recursive }: { dirPath: string; recursive: boolean }) =>
        recursive ? fs.rmSync(dirPath, { recursive }) : fs.rmdirSync(dirPath),
    );
    unzip = Ask(({ zipFilePath, targetPath }: { zipFilePath: string; targetPath: string }) => {
        for (const [name, bytes] of Object.entries(unzipSync(fs.readFileSync(zipFilePath)))) {
            fs.mkdirSync(dirname(join(targetPath, name)), { recursive: true });
            fs.writeFileSync(join(targetPath, name), bytes);
        }
    });
    unlink = Ask(({ filePath }: { filePath: string }) => fs.unlinkSync(filePath));
}

function Ask<Wish, Answer>(run: (wish: Wish) => Answer) {
    return (wish: Wish & Answers<Answer>) => {
        try {
            wish.success(run(wish));
        } catch (error) {
            wish.fail({ errMsg: String(error) });
        }
    };
}

function Describe(path: string): PlatformStat {
    const { size, atimeMs, mtimeMs } = fs.statSync(path);
    return {
        size,
        lastAccessedTime: atimeMs,
        lastModifiedTime: mtimeMs,
        isDirectory: () => fs.statSync(path).isDirectory(),
        isFile: () => fs.statSync(path).isFile(),
    };
}
