/** A phone's files, by their whole paths. What changes them tells whether it could. */
export interface PhoneFiles {
    /** Where the game may write; ends with a slash. */
    readonly writablePath: string;
    /** Where the game's own files lie. */
    readonly resourceRoot: string;
    /** Where one of the game's own files lies. */
    FullPath(name: string): string;
    IsFile(path: string): boolean;
    IsDirectory(path: string): boolean;
    Size(path: string): number;
    /** Whole paths; with `deep` also what lies in the folders below. */
    List(path: string, deep: boolean): string[];
    /** Empty when there is nothing. */
    ReadText(path: string): string;
    ReadBytes(path: string): Uint8Array | null;
    WriteText(path: string, text: string): boolean;
    WriteBytes(path: string, bytes: Uint8Array): boolean;
    Rename(from: string, to: string): boolean;
    MakeDirectory(path: string): boolean;
    RemoveDirectory(path: string): boolean;
    RemoveFile(path: string): boolean;
}

/** The glass: its size, and how much of each edge is hidden by notches and rounded corners, in the same units. */
export interface PhoneGlass {
    readonly width: number;
    readonly height: number;
    readonly top: number;
    readonly bottom: number;
    readonly left: number;
    readonly right: number;
}

/** What a phone's app has besides what every place gives. */
export interface PhonePort {
    readonly files: PhoneFiles;
    readonly glass: PhoneGlass;
    /** Calls a static method of the app's native code; on Android its signature comes before the values. */
    CallNative(className: string, method: string, ...values: (string | number)[]): unknown;
    /** Writes four bytes a pixel, the top row first, as a PNG file. */
    WritePicture(
        path: string,
        width: number,
        height: number,
        pixels: Uint8ClampedArray,
        done: (error: Error | null) => void,
    ): void;
    Vibrate(seconds: number): void;
}
