import { Component } from '../../../engine/Component';
import type { DisplayNode } from '../../../engine/DisplayNode';

export class ChaseCameraFollwer extends Component {
    protected _target: DisplayNode | null = null;
    /** From left to right. */
    protected _walls: DisplayNode[] = [];
}
