import type { Async } from '../../core/Async';
import type { AsyncResult } from '../../core/AsyncResult';
import type { IFileSystem } from '../../platform/files/IFileSystem';
import { IsSigned, type Manifest, ParseManifest } from './Manifest';

export const UPDATE_DIR_NAME = 'UpdateAssets';
export const PROJECT_MANIFEST_FILE = 'project.manifest';
const SIGNATURE_FILE = `${PROJECT_MANIFEST_FILE}.sig`;

/** Finishes as the operation does: with its result, or by throwing its error. */
export function Finish<T>(operation: AsyncResult<T>): Promise<T | undefined>;
export function Finish(operation: Async): Promise<void>;
export function Finish(operation: Async & { readonly Result?: unknown }) {
    return new Promise<unknown>((done, failed) => {
        operation.On(() => (operation.Error ? failed(operation.Error) : done(operation.Result)));
    });
}

/**
 * The downloaded files. They lie in one folder, which is there whole or not at all; beside it is at most one more, in
 * which the next version gathers. Whatever else bears its name is left over from a kill, and is swept away.
 */
export class UpdateFolder {
    readonly Path: string;

    constructor(readonly Files: IFileSystem) {
        this.Path = `${Files.USER_DATA_PATH}${UPDATE_DIR_NAME}`;
    }

    /** Where the files of that manifest gather; who has begun finds them there again. */
    GatheringFor(digest: string) {
        return `${this.Path}_temp_${digest}`;
    }

    /** What lies there, if the studio has signed for it: nothing else may speak for the game. */
    ReadVerified(key: string): Manifest | undefined {
        const text = this.Read(PROJECT_MANIFEST_FILE);
        return text && IsSigned(text, this.Read(SIGNATURE_FILE), key) ? ParseManifest(text) : undefined;
    }

    /** From this moment on the new version is the one that runs. */
    async Apply(gathered: string, manifest: string, signature: string) {
        const { Files } = this;
        await Finish(Files.Write(`${gathered}/${PROJECT_MANIFEST_FILE}`, manifest));
        await Finish(Files.Write(`${gathered}/${SIGNATURE_FILE}`, signature));
        if (Files.ExistSync(this.Path)) await Finish(Files.Rename(this.Path, `${this.Path}_obsolete`));
        await Finish(Files.Rename(gathered, this.Path));
        await this.Sweep();
    }

    /** Removes what is left over, but for `kept`. What cannot be removed waits for the next time. */
    async Sweep(kept?: string) {
        const beside = await this.Beside();
        for (const folder of beside) if (folder !== kept) await Finish(this.Files.Rmdir(folder, true)).catch(() => {});
    }

    /** The game is then as it was installed. */
    async Clean() {
        await this.Sweep();
        if (this.Files.ExistSync(this.Path)) await Finish(this.Files.Rmdir(this.Path, true));
    }

    private async Beside() {
        const found = (await Finish(this.Files.Readdir(this.Files.USER_DATA_PATH))) ?? [];
        const names = found.map((entry) => entry.replace(/\/$/, '').split('/').at(-1) ?? '');
        return names
            .filter((name) => name.startsWith(`${UPDATE_DIR_NAME}_`))
            .map((name) => `${this.Files.USER_DATA_PATH}${name}`);
    }

    private Read(file: string) {
        const path = `${this.Path}/${file}`;
        return this.Files.ExistSync(path) ? String(this.Files.ReadSync(path, 'utf8') ?? '') : '';
    }
}
