/** The nearest place in a list of that length; past the end a loop begins anew. Before the start is always the start. */
export function ClampIndex(index: number, length: number, loop: boolean) {
    if (index < length) return Math.max(0, index);
    return loop ? 0 : Math.max(0, length - 1);
}
