/**
 * A compiled drawing: what the asset compiler makes of one SVG file and the stage builds nodes from.
 * All lengths are design units, y points up, and places are relative to the parent's origin.
 */
export interface DrawingData {
    /** The screen itself. Parts are numbered depth first, beginning here with 0. */
    root: PartData;
    clips: ClipData[];
    pieces: PieceData[];
    /** One SVG text with every piece of paint, stacked in a column; empty when nothing is painted. */
    sheet: string;
    /** The sheet's width and height. */
    sheetSize: [number, number];
}

export interface PartData {
    /** Empty for paint, which has no name. */
    name: string;
    /** The model of this screen finds the part under its name. Parts borrowed from another file are no keys. */
    key?: true;
    x: number;
    y: number;
    /** Degrees, anticlockwise. */
    angle?: number;
    scale?: [number, number];
    /** 0 to 255. */
    opacity?: number;
    size: [number, number];
    /** Where the node's own (0, 0) lies in its box, from the lower left corner; may lie outside 0 to 1. */
    anchor: [number, number];
    off?: true;
    /** Whether the box takes touches; as its paint unless stated. */
    solid?: boolean;
    /** The number of the part's own piece of paint. */
    paint?: number;
    text?: TextData;
    components?: [name: string, settings: Record<string, SettingData>][];
    children?: PartData[];
}

/** A setting's value; `{ "part": 7 }` stands for the node of that part, `{ "part": 7, "as": "UIButton" }` for its component. */
export type SettingData =
    string | number | boolean | null | { part: number; as?: string } | SettingData[] | { [key: string]: SettingData };

/** A piece of paint: its place in the sheet (from the upper left corner, y down) and around the node. */
export interface PieceData {
    /** Larger than `at` where the node stands enlarged on the screen, so that the paint is as sharp as the rest. */
    sheet: [x: number, y: number, width: number, height: number];
    /** What the paint takes up, from its lower left corner, seen from the node's (0, 0). */
    at: [x: number, y: number, width: number, height: number];
    /** The box that the piece was drawn for: shadows and glows may reach beyond it. */
    box: [left: number, bottom: number, width: number, height: number];
    /** Nothing behind that box can be seen. */
    opaque?: true;
}

export interface TextData {
    text: string;
    size: number;
    color: string;
    bold?: true;
    serif?: true;
    /** Where x = 0 lies in the line. */
    align: 'left' | 'center' | 'right';
}

/** A named movement of parts: `.rattle #DoorHandle { animation: … }`. */
export interface ClipData {
    name: string;
    /** The part below which the clip may be called: 0, or the root of a borrowed drawing. */
    scope: number;
    tracks: TrackData[];
}

export interface TrackData {
    part: number;
    /** Where the node stands while the clip does not move it: a clip replaces the part's own transform. */
    rest: [number, number];
    /** Seconds for one run, and before the first. */
    duration: number;
    delay: number;
    /** -1 runs for ever. */
    repeat: number;
    alternate?: true;
    /** Takes the first pose at once, not only after the delay. */
    backwards?: true;
    /** Keeps the last pose instead of returning to the drawing's. */
    forwards?: true;
    /** The point that turns and scales, seen from the node's (0, 0). */
    origin: [number, number];
    keys: PoseData[];
}

/** A pose at a part `at` (0 to 1) of the run. What is absent stays as drawn. */
export interface PoseData {
    at: number;
    /** How the way to the next pose is run: a CSS easing's cubic bezier, or steps. */
    ease: [number, number, number, number] | { steps: number; start?: true };
    move?: [number, number];
    /** Degrees, anticlockwise. */
    turn?: number;
    scale?: [number, number];
    /** 0 to 1. */
    opacity?: number;
}

/** A file of many small pictures: `items.svg` gives "Items/Images/Item/item_7". */
export interface PicturesData {
    pictures: Record<string, PieceData>;
    sheet: string;
    sheetSize: [number, number];
}

/** What a bundle holds: the path within it, and which kind of thing stands there. */
export interface BundleIndex {
    dependencies: string[];
    /** The files themselves, where the game needs them all at once: one request instead of fifty. */
    texts?: Record<string, string>;
    assets: Record<string, AssetEntry>;
}

export interface AssetEntry {
    kind: 'drawing' | 'picture' | 'json' | 'sound';
    /** The file to load, relative to the bundle; many pictures share one. */
    file: string;
    /** Which of the file's pictures. */
    picture?: string;
}
