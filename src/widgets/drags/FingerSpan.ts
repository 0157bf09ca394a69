import type { DisplayNode } from '../../engine/DisplayNode';

/** How far apart two fingers are, in a node's own units; null unless there are exactly two. */
export function FingerSpan(node: DisplayNode) {
    const [a, b, ...more] = (node.Stage?.Pointer.Fingers ?? []).map((finger) => node.ToLocal(finger));
    return a && b && !more.length ? Math.hypot(a.x - b.x, a.y - b.y) : null;
}
