import type { DisplayNode, Point } from '../engine/DisplayNode';

/** Between a field and the keyboard below it, in pixels. */
const Gap = 12;

/** Elements of the page that lie over nodes of the stage. */
export class Overlay {
    private _place: HTMLElement | null = null;
    private _toPage: ((place: Point) => Point) | null = null;
    private _lift = 0;

    /** `place` holds the picture, and `toPage` knows where the stage's places are in it. */
    Open(place: HTMLElement, toPage: (place: Point) => Point) {
        this._place = place;
        this._toPage = toPage;
    }

    /** Lays an element over a node, also where the picture lies on its side. The result takes it away. */
    Lay(element: HTMLElement, node: DisplayNode) {
        Object.assign(element.style, {
            position: 'fixed',
            left: '0',
            top: '0',
            boxSizing: 'border-box',
            width: `${node.Width}px`,
            height: `${node.Height}px`,
            transformOrigin: '0 0',
        });
        const place = () => {
            element.style.transform = this.MatrixOf(node);
        };
        const resized = new ResizeObserver(place);
        place();
        this._place?.append(element);
        if (this._place) resized.observe(this._place);
        const keepInSight = () => {
            this.LiftAbove(element);
            place();
        };
        window.visualViewport?.addEventListener('resize', keepInSight);
        return () => {
            window.visualViewport?.removeEventListener('resize', keepInSight);
            resized.disconnect();
            element.remove();
            this.Lift(0);
        };
    }

    /** A phone's keyboard covers half of the screen: the whole picture makes way for it. */
    private LiftAbove(element: HTMLElement) {
        const { offsetTop = 0, height = window.innerHeight } = window.visualViewport ?? {};
        const { bottom } = element.getBoundingClientRect();
        this.Lift(Math.max(0, this._lift + bottom + Gap - offsetTop - height));
    }

    private Lift(pixels: number) {
        this._lift = pixels;
        if (this._place) this._place.style.inset = `${-pixels}px 0 ${pixels}px`;
    }

    private MatrixOf(node: DisplayNode) {
        const { x, y, height } = node.Box;
        const corner = (right: number, up: number) => {
            const place = node.ToWorld({ x: x + right, y: y + up });
            return this._toPage?.(place) ?? place;
        };
        const start = corner(0, height);
        const right = corner(1, height);
        const down = corner(0, height - 1);
        const along = [right.x - start.x, right.y - start.y];
        const across = [down.x - start.x, down.y - start.y];
        return `matrix(${[...along, ...across, start.x, start.y].join()})`;
    }
}
