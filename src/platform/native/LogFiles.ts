import { strToU8, zipSync } from 'fflate';
import { EventDefine } from '../../core/events/EventDefine';
import { EventSingle } from '../../core/events/EventSingle';
import { host } from '../../engine/Engine';
import type { IFileSystem } from '../files/IFileSystem';

/** So many letters make a file. */
const capacity = 2 ** 20;

/**
 * Keeps the log on the device, where somebody may collect it: one record a line, packed when enough have gathered.
 * What fails here reaches the console only, for the log would come back to us.
 */
export class LogFiles {
    private readonly _folder: string;
    private _lines: string[] = [];
    private _length = 0;

    constructor(private readonly _files: IFileSystem) {
        this._folder = `${_files.USER_DATA_PATH}Logs/Code/`;
        if (!_files.ExistSync(this._folder)) Report('Mkdir Error:', _files.Mkdir(this._folder, true).Error);
        EventSingle.Instance.On(EventDefine.LOG_UPLOAD, this, this.Keep);
    }

    /** The console's line in its parts. */
    private Keep(text: string) {
        const [, client_time, log_level, log_info] = /^\[(.*?)\]\[(.*?)\]>>(.*)$/s.exec(text) ?? [];
        const line = JSON.stringify({ client_time, log_level, log_info });
        this._lines.push(line);
        this._length += line.length;
        if (this._length < capacity) return;
        const lines = this._lines;
        this._lines = [];
        this._length = 0;
        // Packing takes longer than a frame has; whoever logs does not wait for it.
        host.clock.After(0, () => this.Write(lines));
    }

    private Write(lines: readonly string[]) {
        const stamp = `${host.clock.Now}`;
        const text = lines.map((line) => `${line}\n`).join('');
        const archive = zipSync({ [`${stamp}.txt`]: strToU8(text) }, { level: 9 });
        Report('WriteToFile Error:', this._files.Write(`${this._folder}${stamp}.log`, archive).Error);
    }
}

function Report(what: string, error?: Error) {
    if (error) console.error(what, error);
}
