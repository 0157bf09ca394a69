import { Platform } from '../../core/Platform';
import { KindOf, ParseJson } from '../../data/save/Kind';

/** The copy of a save in the player's cloud storage, as it is stored there. */
export interface ArchiveRmoteDate {
    readonly Tag: string;
    /** Server time in milliseconds. */
    readonly Date: number;
    readonly Device: string;
    /** The dump. */
    readonly Info: string;
}

/** Absent when there is no copy, or only that of a new game. Fails, without quoting it, when it is damaged. */
export function ReadRemoteArchive(text: string): ArchiveRmoteDate | undefined {
    if (!text) return undefined;
    const { Tag, Date: date, Device, Info } = ReadRecord(text, 'The cloud copy');
    if (typeof Tag !== 'string' || typeof date !== 'number' || typeof Info !== 'string') return undefined;
    if (!Tag || !(new Date(date).getTime() > 0) || !Info || !HasPosition(Info)) return undefined;
    return { Tag, Date: date, Device: typeof Device === 'string' ? Device : '', Info };
}

/** Without a place to continue at, a save is none. */
function HasPosition(dump: string) {
    const { APP_INFO } = ReadRecord(dump, 'The dump');
    const { _scene, _page, _far } = ReadRecord(APP_INFO, 'The position');
    return [_scene, _page, _far].every((place) => typeof place === 'string' && place !== '');
}

function ReadRecord(text: unknown, what: string) {
    const record = typeof text === 'string' ? ParseJson(text) : undefined;
    if (KindOf(record) !== 'record') throw new Error(`${what} is damaged`);
    return record as Readonly<Record<string, unknown>>;
}

export interface LocalArchive {
    readonly Tag: string;
    readonly Date: number;
    readonly Device: string;
    /** Some of its records cannot be read. */
    readonly isDamaged: boolean;
}

/** Which copy is played on; `same` when there is nothing to exchange, `ask` when only the player can know. */
export type ArchiveChoice = 'same' | 'local' | 'cloud' | 'ask';

export function ChooseArchive(local?: LocalArchive, cloud?: ArchiveRmoteDate): ArchiveChoice {
    if (!cloud) return local ? 'local' : 'same';
    if (!local) return 'cloud';
    if (cloud.Tag === local.Tag) return local.isDamaged ? 'cloud' : 'same';
    if (local.isDamaged) return 'ask';
    // All desktops bear one device id, so that the later copy is simply the player's last evening.
    if (Platform.IsSteam) return cloud.Date > local.Date ? 'cloud' : 'local';
    return cloud.Device === local.Device && cloud.Date <= local.Date ? 'local' : 'ask';
}
