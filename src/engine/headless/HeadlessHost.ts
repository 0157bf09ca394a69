import { Clock } from '../Clock';
import type { Box } from '../DisplayNode';
import type { PieceData } from '../Drawing';
import { Emitter } from '../Emitter';
import type {
    AssetFiles,
    Host,
    HttpPort,
    HttpReply,
    HttpRequest,
    KeyStore,
    Photo,
    PicturePort,
    Settings,
    Sheet,
    SocketPort,
    SystemEvents,
    SystemPort,
    TypedLine,
    TypingPort,
} from '../Host';
import { Missing } from '../Missing';
import { FakeFilms } from './FakeFilms';
import { SilentSound } from './SilentSound';

/** A store that lives as long as its object: hand the same one to the next run to "start the program again". */
export class MemoryStore implements KeyStore {
    private readonly _texts: Map<string, string>;

    constructor(texts: Readonly<Record<string, string>> = {}) {
        this._texts = new Map(Object.entries(texts));
    }

    get Texts(): Readonly<Record<string, string>> {
        return Object.fromEntries(this._texts);
    }

    Get(key: string) {
        return this._texts.get(key) ?? null;
    }

    Set(key: string, text: string) {
        this._texts.set(key, text);
    }

    Remove(key: string) {
        this._texts.delete(key);
    }

    Keys() {
        return [...this._texts.keys()];
    }
}

/** Assets from a map of texts; each arrives in a later frame, as from a disk. */
export class MemoryFiles implements AssetFiles {
    /** Milliseconds until a file is there; a test makes it a slow device. */
    Delay: (path: string) => number = () => 0;

    constructor(
        private readonly _clock: Clock,
        private readonly _read: (path: string) => string | null,
    ) {}

    ReadText(path: string, done: (error: Error | null, text: string) => void) {
        this._clock.After(this.Delay(path), () => {
            const text = this._read(path);
            if (text === null) done(new Error(`no file ${path}`), '');
            else done(null, text);
        });
    }
}

/** Nothing is painted, but it takes a frame as painting does. */
class NoPictures implements PicturePort {
    constructor(private readonly _clock: Clock) {}

    Prepare(_sheet: Sheet, done: (error: Error | null) => void) {
        this._clock.After(0, () => done(null));
    }

    IsReady() {
        return true;
    }

    Release() {}

    Capture({ width, height }: Box, done: (error: Error | null, picture: Sheet | null) => void) {
        const around: PieceData['box'] = [-width / 2, -height / 2, width, height];
        const pieces = [{ sheet: around, at: around, box: around }];
        this._clock.After(0, () => done(null, { path: 'photograph', svg: '', size: [width, height], pieces }));
    }

    Photograph({ width: Width, height: Height }: Box, done: (error: Error | null, photo: Photo | null) => void) {
        const Data = new Uint8ClampedArray(4 * Width * Height);
        this._clock.After(0, () => done(null, { Width, Height, Data }));
    }
}

/** A network on which a test answers, and nobody does until then. */
export class FakeHttp implements HttpPort {
    readonly sent: HttpRequest[] = [];
    Answer: (request: HttpRequest) => HttpReply | Error = () => new Error('no network');

    constructor(private readonly _clock: Clock) {}

    Send(request: HttpRequest, done: (error: Error | null, reply: HttpReply | null) => void) {
        this.sent.push(request);
        const answer = this._clock.After(0, () => {
            const reply = this.Answer(request);
            if (reply instanceof Error) done(reply, null);
            else done(null, reply);
        });
        return { Abort: () => answer.Cancel() };
    }
}

export class FakeSystem implements SystemPort {
    readonly events = new Emitter<SystemEvents>();
    readonly missing = new Missing();
    readonly name = 'test';
    readonly languages = ['zh-CN'];
    readonly url = 'https://game.test/';
    settings: Settings = { gatewayUrl: '', gatewayProduct: '', gatewayToken: '' };
    calm = false;
    isDevelopment = false;
    fullScreen = false;
    readonly pictures: { width: number; height: number; pixels: Uint8ClampedArray }[] = [];
    restarts = 0;
    exits = 0;

    SavePicture(width: number, height: number, pixels: Uint8ClampedArray) {
        this.pictures.push({ width, height, pixels });
    }

    Restart() {
        this.restarts++;
    }

    Exit() {
        this.exits++;
    }
}

/** A keyboard without keys. */
export class PlainTyping implements TypingPort {
    private _line: TypedLine | null = null;

    Begin(line: TypedLine) {
        this._line?.ended();
        this._line = line;
        return {
            End: () => {
                if (this._line === line) this._line = null;
            },
        };
    }

    /** Writes a whole line and presses return; false when no field is open. */
    Type(text: string) {
        const line = this._line;
        if (!line) return false;
        line.changed(text.slice(0, line.maxLength));
        line.submitted();
        if (this._line !== line) return true;
        this._line = null;
        line.ended();
        return true;
    }
}

/** A place without a screen, in which a test steps the time by hand. */
export class HeadlessHost implements Host {
    readonly clock: Clock;
    readonly files: AssetFiles;
    readonly http: FakeHttp;
    /** Nobody answers, unless a test brings its own. */
    sockets: SocketPort;
    readonly pictures: PicturePort;
    readonly sound: SilentSound;
    readonly system = new FakeSystem();
    readonly typing = new PlainTyping();
    readonly films: FakeFilms;

    constructor(
        readonly store: KeyStore = new MemoryStore(),
        read: (path: string) => string | null = () => null,
        start = Date.UTC(2027, 0, 1, 12),
    ) {
        this.clock = new Clock(start);
        this.files = new MemoryFiles(this.clock, read);
        this.http = new FakeHttp(this.clock);
        this.sockets = {
            Open: (_url, events) => {
                const end = this.clock.After(0, () => events.closed({ code: 1006, reason: '' }));
                return { Send() {}, Close: () => end.Cancel() };
            },
        };
        this.pictures = new NoPictures(this.clock);
        this.sound = new SilentSound(this.clock);
        this.films = new FakeFilms(this.clock);
    }
}
