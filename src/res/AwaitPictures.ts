import { Async } from '../core/async/Async';
import { AsyncGroup } from '../core/async/AsyncGroup';
import type { DisplayNode } from '../engine/DisplayNode';
import { host } from '../engine/Engine';
import type { Sheet } from '../engine/Host';
import { Sprite } from '../engine/Sprite';

/**
 * For what was hidden and is about to be shown again: its pictures may have had to make room for others. Gives nothing
 * when there is nothing to wait for.
 */
export function AwaitPictures(root: DisplayNode) {
    const missing = new Set<Sheet>();
    const look = (node: DisplayNode) => {
        const sheet = node.GetComponent(Sprite)?.Frame?.Sheet;
        if (sheet && !host.pictures.IsReady(sheet)) missing.add(sheet);
        for (const child of node.Children) if (child.Active) look(child);
    };
    look(root);
    if (!missing.size) return undefined;
    const group = new AsyncGroup();
    for (const sheet of missing) {
        const painting = new Async();
        // A picture that fails leaves a gap; the rest of the screen is still worth showing.
        host.pictures.Prepare(sheet, () => painting.Completed());
        group.AddAsync(painting);
    }
    group.End();
    return group;
}
