/** A picture that the player looks at closely. It is saved, so that it is there again when the game goes on. */
export interface CommonPopupIntent {
    /** The asset path of the picture. */
    readonly path: string;
    /** The remark behind the popup's button; without one there is no button. */
    readonly tipId?: number;
    readonly needFrame?: boolean;
    /** An `AlignType`; centred unless stated. */
    readonly alignType?: number;
    /** "#450410" unless stated. */
    readonly frameColor?: string;
}
