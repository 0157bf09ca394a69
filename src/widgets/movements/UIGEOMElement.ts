import { Component } from '../../engine/Component';

export enum EGEOMInteractionType {
    /** On and on. */
    LINE = 0,
    /** Back and forth between two limits. */
    FLIP = 1,
}

/** Changes its node by the same step in each frame, however long the frame was. */
export abstract class UIGEOMElement extends Component {}

/** The next step of something that turns back once it has passed a limit. */
export function Flip(step: number, size: number, at: number, min: number, max: number) {
    return at > max ? -size : at < min ? size : step;
}
