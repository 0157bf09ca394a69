import { Forbidden } from '../src/platform/files/IFileSystem';
import type { Disk } from './Disk';

export type Requests = Readonly<Record<string, (...given: never[]) => unknown>>;

/** What the page may ask of the disk: it sees its own folder and the game's, and changes what lies in its own. */
export function FileRequests(disk: Disk): Requests {
    const { writablePath, resourceRoot } = disk;
    /** For the page, what lies elsewhere is not there. */
    const within =
        <Given extends unknown[]>(folders: readonly string[], act: (...given: Given) => unknown, paths = 1) =>
        (...given: Given) => {
            const isSeen = (path: unknown) => folders.includes(`${path}`) || !Forbidden(`${path}`, ...folders);
            return act(...(given.map((value, i) => (i >= paths || isSeen(value) ? value : '')) as Given));
        };
    const look = <Given extends unknown[]>(act: (...given: Given) => unknown) =>
        within([writablePath, resourceRoot], act);
    const change = <Given extends unknown[]>(act: (...given: Given) => unknown, paths = 1) =>
        within([writablePath], act, paths);
    return {
        writablePath: () => writablePath,
        resourceRoot: () => resourceRoot,
        FullPath: disk.FullPath,
        IsFile: look(disk.IsFile),
        IsDirectory: look(disk.IsDirectory),
        Size: look(disk.Size),
        List: look(disk.List),
        ReadText: look(disk.ReadText),
        ReadBytes: look(disk.ReadBytes),
        WriteText: change(disk.WriteText),
        WriteBytes: change(disk.WriteBytes),
        Rename: change(disk.Rename, 2),
        MakeDirectory: change(disk.MakeDirectory),
        RemoveDirectory: change(disk.RemoveDirectory),
        RemoveFile: change(disk.RemoveFile),
    };
}
