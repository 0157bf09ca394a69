import type { DisplayNode, Point } from '../engine/DisplayNode';

/** Brings the stage's places to the page. */
export interface Window {
    readonly ToPage: (place: Point) => Point;
}

/** Lays an element of the node's size over the node: also where the picture lies on its side. */
export function Lay(element: HTMLElement, node: DisplayNode, { ToPage }: Window) {
    const { x, y, height } = node.Box;
    const corner = (right: number, up: number) => ToPage(node.ToWorld({ x: x + right, y: y + up }));
    const start = corner(0, height);
    const right = corner(1, height);
    const down = corner(0, height - 1);
    const along = [right.x - start.x, right.y - start.y];
    const across = [down.x - start.x, down.y - start.y];
    element.style.transform = `matrix(${[...along, ...across, start.x, start.y].join()})`;
}
