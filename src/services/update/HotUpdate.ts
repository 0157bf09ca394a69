import { strFromU8 } from 'fflate';
import { EventDefine } from '../../core/events/EventDefine';
import { EventSingle } from '../../core/events/EventSingle';
import { LogError } from '../../core/Log';
import { AppUtils } from '../../core/utils/AppUtils';
import { EProtocolType, LinkSelector } from '../../data/remote/LinkSelector';
import { PackageConfigMgr } from '../../data/remote/PackageConfigMgr';
import { RemoteConfigMgr } from '../../data/remote/RemoteConfigMgr';
import { UpdateDataMgr } from '../../data/remote/UpdateDataMgr';
import { host } from '../../engine/Engine';
import { HTTP_GET } from '../../net/Http';
import { IsFile, IsPlain, IsSigned, type Manifest, type ManifestFile, ParseManifest } from './Manifest';
import {
    type FileList,
    Finish,
    Missing,
    PROJECT_MANIFEST_FILE,
    UPDATE_DIR_NAME,
    type UpdateFolder,
} from './UpdateFolder';

/** Why an update has stopped; the player reads the number. */
export enum EHotUpdateStatus {
    LOCAL_MANIFEST_NOT_FOUND = 100,
    LOCAL_MANIFEST_PARSE_FAILED = 102,
    NOT_AVAILABLE_CDN = 110,
    /** The server's manifest is not the studio's. */
    ASSETS_MANAGER_INIT_FAILED = 120,
    ASSETS_UPDATE_FAILED = 121,
    MODIFY_LOCAL_CACHE_FAILED = 130,
}

/** So many files are on their way at a time. */
const Lines = 4;

/** Milliseconds for a server to answer. */
const Patience = 60_000;

/** Who has lost so many files has lost the line, or has no room for more. */
const MaxMisses = 8;

/** Bytes that a manifest may have, and its signature. */
const MaxManifest = 2 ** 23;
const MaxSignature = 2 ** 10;

class UpdateError extends Error {
    constructor(
        readonly status: EHotUpdateStatus,
        reason: unknown,
    ) {
        super(`${EHotUpdateStatus[status]}: ${reason}`);
    }
}

/** A version as its server offers it. */
interface Offer {
    readonly base: string;
    readonly text: string;
    readonly signature: string;
    readonly manifest: Manifest;
}

/**
 * Brings the files of a newer version, without the store. Nothing counts but what the studio has signed. An attempt that
 * breaks off is gone on with by the next, also after a kill: what has arrived is there already.
 */
export class HotUpdate {
    private _isRunning = false;
    private readonly _servers = new LinkSelector(RemoteConfigMgr.Instance.GetCDNs(), EProtocolType.HTTPS);

    constructor(private readonly _folder: UpdateFolder) {}

    /** Ends with `UPDATE_FINISHED` and a new start of the game, or with `HOT_UPDATE_FAILED`. */
    async Start() {
        if (this._isRunning) return;
        this._isRunning = true;
        try {
            const installed = await Try(EHotUpdateStatus.LOCAL_MANIFEST_PARSE_FAILED, () =>
                this._folder.ReadInstalled(),
            );
            if (!installed) throw new UpdateError(EHotUpdateStatus.LOCAL_MANIFEST_NOT_FOUND, 'nothing to build upon');
            const offer = await this.FindOffer();
            const wanted = Missing(offer.manifest, installed);
            const folder = this._folder.PathFor(wanted);
            await this._folder.Sweep(folder);
            await this.Gather(wanted, folder, offer.base);
            await Try(EHotUpdateStatus.MODIFY_LOCAL_CACHE_FAILED, () =>
                this._folder.Use(folder, offer.text, offer.signature),
            );
            EventSingle.Instance.Dispatch(EventDefine.UPDATE_FINISHED);
            AppUtils.Restart();
        } catch (error) {
            LogError('HotUpdate', error);
            const status = error instanceof UpdateError ? error.status : EHotUpdateStatus.ASSETS_UPDATE_FAILED;
            EventSingle.Instance.Dispatch(EventDefine.HOT_UPDATE_FAILED, status);
        }
        this._isRunning = false;
    }

    /**
     * Each attempt begins with the next server, and asks every one at most once. When none has the version, the preferred
     * one comes first again.
     */
    private async FindOffer(asked: readonly string[] = []): Promise<Offer> {
        const { NewVersion: version = '' } = UpdateDataMgr.Instance;
        const { ProjectId, ResVersionCode } = PackageConfigMgr.Instance;
        const server = this.NextServer();
        if (!server || asked.includes(server) || !IsPlain(version) || !IsPlain(ProjectId)) {
            this._servers.Reset();
            throw new UpdateError(EHotUpdateStatus.NOT_AVAILABLE_CDN, 'no server has this version');
        }
        const base = `${server}/${ProjectId}/${version}/${UPDATE_DIR_NAME}`;
        const text = await AskText(`${base}/${PROJECT_MANIFEST_FILE}`, MaxManifest);
        const signature = await AskText(`${base}/${PROJECT_MANIFEST_FILE}.sig`, MaxSignature);
        if (!text || !signature) return this.FindOffer([...asked, server]);
        return Try(EHotUpdateStatus.ASSETS_MANAGER_INIT_FAILED, () => {
            if (!IsSigned(text, signature, host.system.settings.updateKey ?? ''))
                throw new Error('not signed by the studio');
            const manifest = ParseManifest(text);
            // An old version is signed as well.
            if (manifest.version !== version || manifest.versionCode <= ResVersionCode)
                throw new Error(`this is version ${manifest.version} (${manifest.versionCode})`);
            return { base, text, signature, manifest };
        });
    }

    private NextServer() {
        const next = this._servers.GetBestLink();
        if (next.Error) this._servers.Reset();
        const { Result } = next.Error ? this._servers.GetBestLink() : next;
        return typeof Result === 'string' ? Result : undefined;
    }

    private async Gather(wanted: FileList, folder: string, base: string) {
        const left = [...wanted];
        const total = wanted.reduce((sum, [, { size }]) => sum + size, 0);
        let arrived = 0;
        let misses = 0;
        const bring = async () => {
            for (let next = left.pop(); next && misses < MaxMisses; next = left.pop()) {
                const [path, file] = next;
                if (!(await this.Bring(path, file, folder, base).catch(() => false))) {
                    misses++;
                    continue;
                }
                arrived += file.size;
                const progress = { Percent: arrived / total, DownloadedBytes: arrived, TotalBytes: total };
                EventSingle.Instance.Dispatch(EventDefine.UPDATE_PROGRESSION, progress);
            }
        };
        await Promise.all(Array.from({ length: Lines }, bring));
        // Whatever was checked on its way: what lies there now counts.
        const lost = wanted.filter(([path, file]) => !this._folder.ReadFile(`${folder}/${path}`, file));
        if (lost.length)
            throw new UpdateError(
                EHotUpdateStatus.ASSETS_UPDATE_FAILED,
                lost.map(([path]) => path),
            );
    }

    /** From the last attempt, from the version before, or from the server. */
    private async Bring(path: string, file: ManifestFile, folder: string, base: string) {
        const { Files, Running } = this._folder;
        const target = `${folder}/${path}`;
        if (this._folder.ReadFile(target, file)) return true;
        const before = Running && this._folder.ReadFile(`${Running}/${path}`, file);
        // A slow line still brings ten bytes a millisecond.
        const bytes = before || (await Ask(`${base}/${path}`, file.size, Patience + file.size / 10));
        if (!bytes || !IsFile(bytes, file)) return false;
        await Finish(Files.Mkdir(target.slice(0, target.lastIndexOf('/')), true));
        await Finish(Files.Write(target, bytes));
        return true;
    }
}

/** Nothing when the server does not give it, or does not stop giving. */
async function Ask(url: string, maxBytes: number, timeout = Patience) {
    const reply = Finish(HTTP_GET(url, { freed: true, maxBytes, timeout }));
    return (await reply.catch(() => undefined))?.bytes;
}

async function AskText(url: string, maxBytes: number) {
    return strFromU8((await Ask(url, maxBytes)) ?? new Uint8Array());
}

async function Try<T>(status: EHotUpdateStatus, act: () => T | Promise<T>) {
    try {
        return await act();
    } catch (error) {
        throw new UpdateError(status, error);
    }
}
