import { Component } from '../../../engine/Component';
import type { DisplayNode } from '../../../engine/DisplayNode';
import type { UITextureLine } from '../../../widgets/UITextureLine';

/** The board of threads. Only its settings yet: the drawing needs them. */
export class LineConnnectLock extends Component {
    protected _textureLine: UITextureLine | null = null;
    /** Copied for each point. */
    protected _pointTemp: DisplayNode | null = null;
    protected _pointContent: DisplayNode | null = null;
}
