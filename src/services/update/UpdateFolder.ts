import { sha256 } from '@noble/hashes/sha2.js';
import { bytesToHex, utf8ToBytes } from '@noble/hashes/utils.js';
import type { Async } from '../../core/async/Async';
import type { AsyncResult } from '../../core/async/AsyncResult';
import { ParseJson } from '../../data/save/Kind';
import { LikeSample } from '../../data/save/LikeSample';
import { host } from '../../engine/Engine';
import type { IFileSystem } from '../../platform/files/IFileSystem';
import { IsFile, IsSigned, type Manifest, type ManifestFile, ParseManifest } from './Manifest';

export const UPDATE_DIR_NAME = 'UpdateAssets';
export const PROJECT_MANIFEST_FILE = 'project.manifest';
const SIGNATURE_FILE = `${PROJECT_MANIFEST_FILE}.sig`;

/** Where the program looks for its files first when it starts: a list of folders. */
const HOT_UPDATE_SEARCH_PATHS_KEY = 'HOT_UPDATE_SEARCH_PATHS';

/** Files with their paths. */
export type FileList = readonly (readonly [path: string, file: ManifestFile])[];

/** Finishes as the operation does: with its result, or by throwing its error. */
export function Finish<T>(operation: AsyncResult<T>): Promise<T | undefined>;
export function Finish(operation: Async): Promise<void>;
export function Finish(operation: Async & { readonly Result?: unknown }) {
    return new Promise<unknown>((done, failed) => {
        operation.On(() => (operation.Error ? failed(operation.Error) : done(operation.Result)));
    });
}

/**
 * The downloaded versions, each in a folder of its own. Which one runs is a single line of the store, so that the next
 * takes over in one step, whole or not at all.
 */
export class UpdateFolder {
    /** The files of the version that runs; nothing while it is the installed one. */
    readonly Running: string | undefined;
    private readonly _root: string;

    constructor(readonly Files: IFileSystem) {
        this._root = `${Files.USER_DATA_PATH}${UPDATE_DIR_NAME}`;
        const [path = ''] = LikeSample(ParseJson(host.store.Get(HOT_UPDATE_SEARCH_PATHS_KEY) ?? ''), ['']) ?? [];
        this.Running = path.startsWith(this._root) && Files.ExistSync(path) ? path : undefined;
    }

    /** Where a version's files gather; who has begun finds them there again. */
    PathFor(files: FileList) {
        return `${this._root}_${bytesToHex(sha256(utf8ToBytes(JSON.stringify(files)))).slice(0, 16)}`;
    }

    /** What came with the app, if it says so. */
    ReadInstalled() {
        const text = this.Read(`${this.Files.PACKAGE_DATA_PATH}${PROJECT_MANIFEST_FILE}`);
        return text ? ParseManifest(text) : undefined;
    }

    /** What the running files should be, if the studio has signed for it and none is missing or cut. */
    ReadRunning(key: string): Manifest | undefined {
        if (!this.Running) return undefined;
        const text = this.Read(`${this.Running}/${PROJECT_MANIFEST_FILE}`);
        if (!IsSigned(text, this.Read(`${this.Running}/${SIGNATURE_FILE}`), key)) return undefined;
        const manifest = ParseManifest(text);
        const missing = Missing(manifest, this.ReadInstalled());
        return missing.every(([path, { size }]) => this.SizeOf(path) === size) ? manifest : undefined;
    }

    /** The bytes at a path, if they are that file. */
    ReadFile(path: string, file: ManifestFile) {
        const bytes = this.Files.ExistSync(path) ? this.Files.ReadSync(path) : null;
        return bytes instanceof Uint8Array && IsFile(bytes, file) ? bytes : undefined;
    }

    /** From its next start on the program is what lies in `folder`. */
    async Use(folder: string, manifest: string, signature: string) {
        await Finish(this.Files.Write(`${folder}/${PROJECT_MANIFEST_FILE}`, manifest));
        await Finish(this.Files.Write(`${folder}/${SIGNATURE_FILE}`, signature));
        host.store.Set(HOT_UPDATE_SEARCH_PATHS_KEY, JSON.stringify([folder]));
    }

    /** Removes every version but the running one and `kept`. What cannot be removed waits for the next time. */
    async Sweep(kept?: string) {
        for (const folder of await this.Versions())
            if (folder !== kept && folder !== this.Running)
                await Finish(this.Files.Rmdir(folder, true)).catch(() => {});
    }

    /** From its next start on the program is what was installed. */
    Leave() {
        host.store.Remove(HOT_UPDATE_SEARCH_PATHS_KEY);
    }

    /** Also makes room. */
    async Clean() {
        this.Leave();
        await this.Sweep();
        if (this.Running && this.Files.ExistSync(this.Running)) await Finish(this.Files.Rmdir(this.Running, true));
    }

    private async Versions() {
        const found = (await Finish(this.Files.Readdir(this.Files.USER_DATA_PATH))) ?? [];
        return found
            .map((entry) => `${this.Files.USER_DATA_PATH}${entry.replace(/\/$/, '').split('/').at(-1)}`)
            .filter((path) => path.startsWith(this._root));
    }

    private SizeOf(path: string) {
        const file = `${this.Running}/${path}`;
        return this.Files.ExistSync(file) ? (this.Files.FileInfo(file).Result ?? 0) : undefined;
    }

    private Read(path: string) {
        return this.Files.ExistSync(path) ? String(this.Files.ReadSync(path, 'utf8') ?? '') : '';
    }
}

/** What a version has that did not come with the app. */
export function Missing({ assets }: Manifest, installed?: Manifest): FileList {
    return [...assets].filter(([path, { sha256 }]) => installed?.assets.get(path)?.sha256 !== sha256);
}
