import type { DisplayNode } from '../engine/DisplayNode';
import type { ResProxy } from '../res/ResProxy';
import { ResResultAsync } from '../res/ResResultAsync';

export interface Widget {
    readonly Node: DisplayNode;
}

/** As many copies of a drawing as are needed at a time. They are kept, and used again. */
export class WidgetPool<T extends Widget> {
    private readonly _idle: T[] = [];

    constructor(
        private readonly _res: ResProxy,
        private readonly _path: string,
        /** Where the copies stand. */
        private readonly _parent: DisplayNode,
        private readonly _make: (node: DisplayNode) => T,
    ) {
        // Who wants to say that the network is lost cannot fetch it then.
        _res.Preload(_path);
    }

    /** Gives a copy that stands in front of the others: at once if one is idle. */
    Take() {
        const taken = new ResResultAsync<T>();
        const idle = this._idle.pop();
        if (idle) {
            idle.Node.SiblingIndex = this._parent.Children.length;
            taken.Finish(null, idle);
            return taken;
        }
        this._res.LoadPrefabAsync(this._path).On((load) => {
            const node = load.GetResult();
            if (node) node.Active = false;
            this._parent.Add(...(node ? [node] : []));
            taken.Finish(load.Error, node && this._make(node));
        });
        return taken;
    }

    Return(widget: T) {
        widget.Node.Active = false;
        this._idle.push(widget);
    }
}
