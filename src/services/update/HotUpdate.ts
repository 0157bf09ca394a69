import { sha256 } from '@noble/hashes/sha2.js';
import { bytesToHex, utf8ToBytes } from '@noble/hashes/utils.js';
import { EventDefine } from '../../core/EventDefine';
import { EventSingle } from '../../core/EventSingle';
import { LogError } from '../../core/Log';
import { AppUtils } from '../../core/utils/AppUtils';
import { EProtocolType, LinkSelector } from '../../data/remote/LinkSelector';
import { PackageConfigMgr } from '../../data/remote/PackageConfigMgr';
import { RemoteConfigMgr } from '../../data/remote/RemoteConfigMgr';
import { UpdateDataMgr } from '../../data/remote/UpdateDataMgr';
import { host } from '../../engine/Engine';
import { HTTP_GET } from '../../net/Http';
import { IsFile, IsPlain, IsSigned, type Manifest, type ManifestFile, ParseManifest } from './Manifest';
import { Finish, PROJECT_MANIFEST_FILE, UPDATE_DIR_NAME, type UpdateFolder } from './UpdateFolder';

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

/** Where the program looks for its files first when it starts. */
const HOT_UPDATE_SEARCH_PATHS_KEY = 'HOT_UPDATE_SEARCH_PATHS';

/** So many files are on their way at a time. */
const Lines = 4;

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
            const installed = await this.ReadInstalled();
            const offer = await this.FindOffer();
            const gathered = this._folder.GatheringFor(bytesToHex(sha256(utf8ToBytes(offer.text))).slice(0, 16));
            await this._folder.Sweep(gathered);
            await this.Gather(gathered, offer, installed);
            await Try(EHotUpdateStatus.MODIFY_LOCAL_CACHE_FAILED, async () => {
                await this._folder.Apply(gathered, offer.text, offer.signature);
                host.store.Set(HOT_UPDATE_SEARCH_PATHS_KEY, JSON.stringify([this._folder.Path]));
            });
            EventSingle.Instance.Dispatch(EventDefine.UPDATE_FINISHED);
            AppUtils.Restart();
        } catch (error) {
            LogError('HotUpdate', error);
            const status = error instanceof UpdateError ? error.status : EHotUpdateStatus.ASSETS_UPDATE_FAILED;
            EventSingle.Instance.Dispatch(EventDefine.HOT_UPDATE_FAILED, status);
        }
        this._isRunning = false;
    }

    /** What came with the app need not be fetched. */
    private async ReadInstalled() {
        const { Files } = this._folder;
        const path = `${Files.PACKAGE_DATA_PATH}${PROJECT_MANIFEST_FILE}`;
        const text = await Try(EHotUpdateStatus.LOCAL_MANIFEST_NOT_FOUND, () => Finish(Files.Read(path, 'utf8')));
        return Try(EHotUpdateStatus.LOCAL_MANIFEST_PARSE_FAILED, async () => ParseManifest(String(text)));
    }

    /** Each attempt begins with the next server, and asks every one at most once. */
    private async FindOffer(asked: readonly string[] = []): Promise<Offer> {
        const { NewVersion: version = '' } = UpdateDataMgr.Instance;
        const { ProjectId } = PackageConfigMgr.Instance;
        const server = this.NextServer();
        if (!server || asked.includes(server) || !IsPlain(version) || !IsPlain(ProjectId))
            throw new UpdateError(EHotUpdateStatus.NOT_AVAILABLE_CDN, 'no server has this version');
        const base = `${server}/${ProjectId}/${version}/${UPDATE_DIR_NAME}`;
        const manifest = await Ask(`${base}/${PROJECT_MANIFEST_FILE}`);
        const signature = await Ask(`${base}/${PROJECT_MANIFEST_FILE}.sig`);
        if (!manifest || !signature) return this.FindOffer([...asked, server]);
        return Try(EHotUpdateStatus.ASSETS_MANAGER_INIT_FAILED, async () => {
            const offer = { base, text: manifest.text, signature: signature.text };
            if (!IsSigned(offer.text, offer.signature, host.system.settings.updateKey ?? ''))
                throw new Error('not signed by the studio');
            const parsed = ParseManifest(offer.text);
            // An old version is signed as well.
            if (parsed.version !== version) throw new Error(`this is version ${parsed.version}`);
            return { ...offer, manifest: parsed };
        });
    }

    private NextServer() {
        const next = this._servers.GetBestLink();
        if (next.Error) this._servers.Reset();
        const { Result } = next.Error ? this._servers.GetBestLink() : next;
        return typeof Result === 'string' ? Result : undefined;
    }

    private async Gather(gathered: string, { base, manifest }: Offer, installed: Manifest) {
        const wanted = [...manifest.assets].filter(
            ([path, file]) => installed.assets.get(path)?.sha256 !== file.sha256,
        );
        const total = wanted.reduce((sum, [, { size }]) => sum + size, 0);
        const lost: string[] = [];
        let arrived = 0;
        const bring = async () => {
            for (let next = wanted.pop(); next; next = wanted.pop()) {
                const [path, file] = next;
                // A full disk is as good as a lost line.
                if (!(await this.Bring(path, file, gathered, base).catch(() => false))) {
                    lost.push(path);
                    continue;
                }
                arrived += file.size;
                const progress = { Percent: arrived / total, DownloadedBytes: arrived, TotalBytes: total };
                EventSingle.Instance.Dispatch(EventDefine.UPDATE_PROGRESSION, progress);
            }
        };
        await Promise.all(Array.from({ length: Lines }, bring));
        if (lost.length) throw new UpdateError(EHotUpdateStatus.ASSETS_UPDATE_FAILED, lost.join());
    }

    /** From the last attempt, from the version before, or from the server. */
    private async Bring(path: string, file: ManifestFile, gathered: string, base: string) {
        const { Files, Path } = this._folder;
        const target = `${gathered}/${path}`;
        const read = (from: string) => (Files.ExistSync(from) ? Files.ReadSync(from) : null);
        const isFile = (data: unknown): data is Uint8Array => data instanceof Uint8Array && IsFile(data, file);
        if (isFile(read(target))) return true;
        const before = read(`${Path}/${path}`);
        const bytes = isFile(before) ? before : (await Ask(`${base}/${path}`, true))?.bytes;
        if (!isFile(bytes)) return false;
        await Finish(Files.Mkdir(target.slice(0, target.lastIndexOf('/')), true));
        await Finish(Files.Write(target, bytes));
        return true;
    }
}

/** Nothing when the server does not give it. */
async function Ask(url: string, isBinary = false) {
    return Finish(HTTP_GET(url, { freed: true, isBinary, timeout: 60_000 })).catch(() => undefined);
}

async function Try<T>(status: EHotUpdateStatus, act: () => Promise<T>) {
    try {
        return await act();
    } catch (error) {
        throw new UpdateError(status, error);
    }
}
