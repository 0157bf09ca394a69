import type { DisplayNode } from '../engine/DisplayNode';

/** The nearest place in a list of that length; past the end a loop begins anew. Before the start is always the start. */
export function ClampIndex(index: number, length: number, loop: boolean) {
    if (index < length) return Math.max(0, index);
    return loop ? 0 : Math.max(0, length - 1);
}

/** Shows one of the nodes; none for an index outside the list. */
export function ShowOnly(nodes: readonly DisplayNode[], index: number) {
    for (const [place, node] of nodes.entries()) node.Active = place === index;
}
