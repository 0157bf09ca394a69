import type { Clock } from './Clock';
import type { Box, DisplayNode } from './DisplayNode';
import type { PieceData } from './Drawing';
import type { Emitter } from './Emitter';
import type { Missing } from './Missing';
import type { PhonePort } from './PhonePort';
import type { Label } from './text/Label';

/**
 * What the place we run in must give: a browser, a phone or a test. Every answer comes by callback, once,
 * and never before the call has returned, so that a test can say when it arrives.
 */
export interface Host {
    readonly clock: Clock;
    readonly store: KeyStore;
    readonly files: AssetFiles;
    readonly http: HttpPort;
    readonly sockets: SocketPort;
    readonly pictures: PicturePort;
    readonly sound: SoundPort;
    readonly system: SystemPort;
    readonly typing: TypingPort;
    readonly films: FilmPort;
    /** What only phones have. */
    readonly phone?: PhonePort;
}

/** Texts by key that outlive the program. Each may throw where the place refuses. */
export interface KeyStore {
    Get(key: string): string | null;
    Set(key: string, text: string): void;
    Remove(key: string): void;
}

/** The paint of one drawing, or of one file of small pictures. */
export interface Sheet {
    readonly path: string;
    /** The SVG text. */
    readonly svg: string;
    readonly size: readonly [width: number, height: number];
    readonly pieces: readonly PieceData[];
}

/** Paints sheets ahead, so that a screen appears whole. */
export interface PicturePort {
    /** Also paints again what had to make room for others. */
    Prepare(sheet: Sheet, done: (error: Error | null) => void): void;
    /** Whether it can be shown at once: what nobody has seen for long may have had to make room. */
    IsReady(sheet: Sheet): boolean;
    Release(sheet: Sheet): void;
    /** A picture of what is seen there now, as a sheet of one piece that can be shown at once. */
    Capture(box: Box, done: (error: Error | null, picture: Sheet | null) => void): void;
    /** The same for the player to keep. */
    Photograph(box: Box, done: (error: Error | null, photo: Photo | null) => void): void;
}

/** Four bytes a pixel, the top row first; or where the platform has laid the file, if it gives no pixels. */
export interface Photo {
    readonly Width: number;
    readonly Height: number;
    readonly Data?: Uint8ClampedArray<ArrayBuffer>;
    readonly Path?: string;
}

/** The compiled assets, by path from their root: "Common/index.json". */
export interface AssetFiles {
    ReadText(path: string, done: (error: Error | null, text: string) => void): void;
}

export interface HttpRequest {
    method: 'GET' | 'POST' | 'HEAD';
    url: string;
    headers?: Readonly<Record<string, string>>;
    body?: string;
    /** Milliseconds. */
    timeout: number;
    /** The reply is no text, and no longer than that. */
    maxBytes?: number;
}

export interface HttpReply {
    status: number;
    headers: Readonly<Record<string, string>>;
    /** Empty for what is no text; that is `bytes`. */
    text: string;
    bytes?: Uint8Array;
}

export interface HttpPort {
    /** Answers exactly once: with a reply, or with why there is none. The result ends the request unanswered. */
    Send(request: HttpRequest, done: (error: Error | null, reply: HttpReply | null) => void): { Abort(): void };
}

/** What a line to a server tells, the end once and last. */
export interface SocketEvents {
    opened(): void;
    received(bytes: Uint8Array): void;
    failed(reason: unknown): void;
    /** `code` and `reason` as the other side gave them. */
    closed(end: SocketEnd): void;
}

export interface SocketEnd {
    readonly code: number;
    readonly reason: string;
}

export interface SocketLine {
    Send(bytes: Uint8Array<ArrayBuffer>): void;
    /** Nothing is told from then on. */
    Close(): void;
}

/** A lasting line to a server, on which both sides send bytes when they like. */
export interface SocketPort {
    /** Throws where the address is none. */
    Open(url: string, events: SocketEvents): SocketLine;
}

/** Where a looped sound returns from and to, in seconds. */
export type LoopPoints = readonly [start: number, end: number];

/** A sound that can be played many times. */
export interface SoundClip {
    readonly path: string;
    /** Seconds, known before playing. */
    readonly duration: number;
    /** Without them all of it repeats. */
    readonly loop?: LoopPoints;
}

/** One playing of a clip. */
export interface Voice {
    /** 0 to 1. */
    volume: number;
    /** Seconds from the clip's start; setting it jumps. */
    time: number;
    /**
     * The place that reaches the player's ear just now, which may lag behind `time`; absent while nothing does. It
     * knows of no loop.
     */
    readonly heard: number | undefined;
    Pause(): void;
    Resume(): void;
    Stop(): void;
}

export interface PlayOptions {
    volume: number;
    /** `true` takes the clip's own loop points. */
    loop: boolean | LoopPoints;
    /** The clock's `Elapsed` at which the voice began; voices with one `at` run on the same sample. */
    at?: number;
    /** Comes at the natural end only. */
    ended?: () => void;
}

export interface SoundPort {
    /** Renders a sound from its recipe (the text of its asset). */
    Prepare(path: string, recipe: string, done: (error: Error | null, clip: SoundClip | null) => void): void;
    /** Answers when the clip is rendered, or cannot be: from then on it begins at once. */
    Await(clip: SoundClip, done: () => void): void;
    Play(clip: SoundClip, options: PlayOptions): Voice;
    Release(clip: SoundClip): void;
}

/** A line that the player types, and who hears of it. */
export interface TypedLine {
    /** Where it lies. */
    readonly field: DisplayNode;
    /** How the stage writes it. */
    readonly label: Label;
    readonly text: string;
    /** Stands there while the line is empty. */
    readonly hint: string;
    readonly maxLength: number;
    /** A phone offers its figures first. */
    readonly digits: boolean;
    /** The return key begins a new line, and the words stand from the top down. */
    readonly lines: boolean;
    changed(text: string): void;
    /** The return key; the end follows. */
    submitted(): void;
    /** The player has gone elsewhere. Comes once, and not after `End`. */
    ended(): void;
}

/** Lets the player type, with whatever the place has for it: keyboards on the glass, Chinese input, the clipboard. */
export interface TypingPort {
    Begin(line: TypedLine): { End(): void };
}

/** What a film tells while it loads and plays. */
export type FilmNews =
    | 'meta-loaded'
    | 'ready-to-play'
    | 'playing'
    /** More of it has to come first. */
    | 'waiting'
    | 'paused'
    | 'stopped'
    | 'completed'
    | 'error';

/** One film, open to be played. Its length is known from "meta-loaded" on. */
export interface Film {
    /** Seconds. */
    readonly time: number;
    readonly duration: number;
    /** 0 to 1. */
    volume: number;
    Play(): void;
    Pause(): void;
    /** Back to the beginning. */
    Stop(): void;
    /** Nothing is heard or told any more. */
    Close(): void;
}

/** Plays films from files. */
export interface FilmPort {
    /** Shows the film over a node, in front of the stage. */
    Open(url: string, over: DisplayNode, tell: (news: FilmNews) => void): Film;
}

/** What the player does to the window rather than to the game. */
export interface SystemEvents {
    /** The game is out of sight and stands still until `show`; the date runs on. */
    hide: [];
    show: [];
    /** The window is being closed, and waits a moment until `done`. */
    closing: [done: () => void];
    /** A key went down, by the name that it bears: "Escape", "ArrowLeft". */
    key: [name: string];
    /** Another window of the game has changed what is stored under the key. */
    stored: [key: string];
    /** An error that nobody has caught. */
    error: [error: Error];
}

/** What whoever makes a build tells it about the servers of its deployment; empty where there is none. */
export interface Settings {
    readonly gatewayUrl: string;
    readonly gatewayProduct: string;
    readonly gatewayToken: string;
    readonly timeServiceUrl?: string;
    readonly endingFilmsUrl?: string;
    /** Where mini-games get the story's films from. */
    readonly filmsUrl?: string;
    /** JSON: what a page says about itself, and where it asks for its remote configuration. */
    readonly packageConfig?: string;
    /** The Ed25519 key, in hexadecimal, with which updates are signed; without one there are none. */
    readonly updateKey?: string;
    /** The ids of the leaderboards, for builds that are not out yet and for those that are. */
    readonly testLeaderboard?: string;
    readonly formalLeaderboard?: string;
    /** The ids of the ad places, on a platform that gives each its own. */
    readonly rewardedAdUnit?: string;
    readonly interstitialAdUnit?: string;
    /** JSON: the services of the maker, where they are scripts. */
    readonly serviceConfig?: string;
}

/** The window, the page and the device around the game. */
export interface SystemPort {
    /** Somebody works on the game here: what only developers may do is allowed. */
    readonly isDevelopment: boolean;
    readonly events: Emitter<SystemEvents>;
    /** While anything is missing, the place says so and offers a fresh start, without any file of the game. */
    readonly missing: Missing;
    /** Which of the places this is: "browser", "test" and so on. */
    readonly name: string;
    /** The languages that the player prefers, the best first: "zh-CN". */
    readonly languages: readonly string[];
    /** The address that the game was opened with, its own origin first; empty where there is none. */
    readonly url: string;
    readonly settings: Settings;
    /** Whether the player has asked the system for less motion. */
    readonly calm: boolean;
    /** Whether the game fills the screen; may be set in answer to a key or a touch only. */
    fullScreen: boolean;
    /** Gives the player a picture to keep: four bytes a pixel, the top row first. */
    SavePicture(width: number, height: number, pixels: Uint8ClampedArray<ArrayBuffer>): void;
    /** Begins the whole program anew. */
    Restart(): void;
    /** Ends the program as far as the place allows. */
    Exit(): void;
}
