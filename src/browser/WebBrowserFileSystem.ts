import { Done } from '../core/async/Answers';
import type { FileData, IFileSystem } from '../platform/files/IFileSystem';
import { NotImplemented } from '../platform/NotImplemented';

/** A page has no folder: what it writes is a download, and what it reads the player has chosen. */
export class WebBrowserFileSystem implements IFileSystem {
    readonly USER_DATA_PATH = '';
    readonly TEMP_DATA_PATH = '';
    readonly PACKAGE_DATA_PATH = '';

    /** Nobody tells a page whether the player has kept the file. */
    Write(name: string, data: FileData) {
        const file = new Blob([typeof data === 'string' ? data : new Uint8Array(data)], { type: 'application/json' });
        const link = document.createElement('a');
        link.download = name;
        link.href = URL.createObjectURL(file);
        link.click();
        // The browser may still be fetching it.
        setTimeout(() => URL.revokeObjectURL(link.href), 60_000);
        return Done();
    }

    /** `accept`: the kinds that are offered, ".json" or "image/*". Must answer a touch or a key. */
    OpenLocalFile(accept: string, chosen: (file: File) => void) {
        const known = document.querySelector<HTMLInputElement>('#file_input');
        const input = known ?? document.createElement('input');
        Object.assign(input, { id: 'file_input', type: 'file', hidden: true, accept, value: '' });
        input.onchange = () => {
            const [file] = input.files ?? [];
            if (file) chosen(file);
        };
        if (!known) document.body.append(input);
        input.click();
    }

    Exist = NotImplemented;
    ExistSync = NotImplemented;
    Rename = NotImplemented;
    Read = NotImplemented;
    ReadSync = NotImplemented;
    WriteSync = NotImplemented;
    Copy = NotImplemented;
    FileInfo = NotImplemented;
    Stat = NotImplemented;
    Mkdir = NotImplemented;
    Readdir = NotImplemented;
    Rmdir = NotImplemented;
    UnZip = NotImplemented;
    Remove = NotImplemented;
}
