import type { DrawingData, PieceData } from '../Drawing';
import type { Sheet, SoundClip } from '../Host';

/** Something loaded from a bundle. It lives while somebody holds it. */
export abstract class Asset {
    /** How many hold it; only `Assets` changes it. */
    Holders = 0;

    constructor(readonly Path: string) {}
}

/** Something to look at. */
export abstract class PaintedAsset extends Asset {
    constructor(
        path: string,
        readonly Sheet: Sheet,
    ) {
        super(path);
    }
}

/** A screen's drawing, from which nodes are built. */
export class DrawingAsset extends PaintedAsset {
    readonly Frames: readonly SpriteFrame[];

    constructor(
        path: string,
        readonly Data: DrawingData,
        sheet: Sheet,
    ) {
        super(path, sheet);
        this.Frames = Data.pieces.map((piece) => new SpriteFrame(path, sheet, piece));
    }
}

/** A picture that a sprite can show: one piece of a painted sheet. */
export class SpriteFrame extends PaintedAsset {
    constructor(
        path: string,
        sheet: Sheet,
        readonly Piece: PieceData,
    ) {
        super(path, sheet);
    }

    /** The box that it was drawn for; shadows and glows may reach beyond it. */
    get Width() {
        return this.Piece.box[2];
    }

    get Height() {
        return this.Piece.box[3];
    }
}

export class JsonAsset extends Asset {
    constructor(
        path: string,
        readonly Json: unknown,
    ) {
        super(path);
    }
}

export class SoundAsset extends Asset {
    constructor(
        path: string,
        readonly Clip: SoundClip,
    ) {
        super(path);
    }
}

/** The kinds by which an asset is asked for. */
export interface AssetKinds {
    drawing: DrawingAsset;
    picture: SpriteFrame;
    json: JsonAsset;
    sound: SoundAsset;
}

export type AssetKind = keyof AssetKinds;
