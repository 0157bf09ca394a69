import { EventDefine } from '../../core/events/EventDefine';
import { EventSingle } from '../../core/events/EventSingle';
import { ArchiveDataMgr } from '../../data/save/ArchiveDataMgr';
import { ArchiveGroup } from '../../data/save/ArchiveGroup';
import { PersistenceKeys } from '../../data/save/PersistenceKeys';
import { host } from '../../engine/Engine';

/** A turn of the story at which the walks have left a save. */
export interface Turn {
    readonly name: string;
    readonly chapter: string;
    /** The hint that is to be followed there. */
    readonly hint?: number;
}

/** The texts of a device, by their keys. */
export type Save = Readonly<Record<string, string>>;

/** In the order of the story. Nothing where the walks have not been played. */
export function ListTurns(done: (turns: readonly Turn[]) => void) {
    Read<readonly Turn[]>('index', (turns) => done(turns ?? []));
}

export function ReadSave(turn: string, done: (save: Save | undefined) => void) {
    Read(turn, done);
}

/** The save of whoever plays becomes the one that a walk has left. */
export function TakeOver(save: Save) {
    const [player = ''] = JSON.parse(save[PersistenceKeys.USER_INFO] ?? '[]') as string[];
    const prefix = `${player}_`;
    const owned = Object.entries(save).filter(([key]) => key.startsWith(prefix));
    const dump = Object.fromEntries(owned.map(([key, text]) => [key.slice(prefix.length), JSON.parse(text)]));
    const { _date, _tag } = dump[PersistenceKeys.ARCHIVE_INFO] as { _date: number; _tag: string };
    ArchiveGroup.Instance.Cover(JSON.stringify(dump));
    ArchiveDataMgr.Instance.Cover(_date, _tag);
    EventSingle.Instance.Dispatch(EventDefine.ARCHIVE_LOCAL_CHECK);
}

function Read<T>(name: string, done: (content: T | undefined) => void) {
    host.files.ReadText(`Cheat/Saves/${name}.json`, (error, text) => done(error ? undefined : (JSON.parse(text) as T)));
}
