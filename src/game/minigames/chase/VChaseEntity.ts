import { Component } from '../../../engine/Component';
import type { DisplayNode } from '../../../engine/DisplayNode';

/** What the chase shows of one that runs. */
export class VChaseEntity extends Component {
    /** Mirrored for the way it faces. */
    protected _image: DisplayNode | null = null;
}
