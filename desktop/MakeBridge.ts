import type { DesktopBridge } from '../src/platform/desktop/DesktopBridge';
import type { Reply } from './Shell';

type Callback = (value?: unknown) => void;

/** What the page finds as `desktopBridge`. `ask` brings a request to the shell and waits for its answer. */
export function MakeBridge(
    ask: (request: string, given: readonly unknown[]) => Reply,
    onClosing: (listener: () => void) => void,
): DesktopBridge {
    const now =
        (request: string) =>
        (...given: unknown[]) => {
            const { value, reason } = ask(request, given);
            if (reason !== undefined) throw new Error(reason);
            return value as never;
        };
    /** The last two that are given hear the answer, after the call. */
    const later =
        (request: string) =>
        (...given: unknown[]) => {
            const [done, refused] = given.splice(-2) as [Callback, Callback];
            const { value, reason } = ask(request, given);
            setTimeout(() => (reason === undefined ? done(value) : refused(reason)));
        };
    return {
        isFullScreen: now('isFullScreen'),
        setFullScreen: now('setFullScreen'),
        getAccountId: now('getAccountId'),
        getFileCount: now('getFileCount'),
        getFileNameAndSize: now('getFileNameAndSize'),
        closeWindow: now('closeWindow'),
        getAchievement: later('getAchievement'),
        activateAchievement: later('activateAchievement'),
        saveTextToFile: later('saveTextToFile'),
        readTextFromFile: later('readTextFromFile'),
        deleteFile: later('deleteFile'),
        onClosing,
        files: {
            writablePath: now('writablePath')(),
            resourceRoot: now('resourceRoot')(),
            FullPath: now('FullPath'),
            IsFile: now('IsFile'),
            IsDirectory: now('IsDirectory'),
            Size: now('Size'),
            List: now('List'),
            ReadText: now('ReadText'),
            ReadBytes: now('ReadBytes'),
            WriteText: now('WriteText'),
            WriteBytes: now('WriteBytes'),
            Rename: now('Rename'),
            MakeDirectory: now('MakeDirectory'),
            RemoveDirectory: now('RemoveDirectory'),
            RemoveFile: now('RemoveFile'),
        },
    };
}
