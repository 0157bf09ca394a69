import 'pixi.js/filters';
import { autoDetectRenderer, Container, GlProgram, Rectangle, type Renderer, WebGLRenderer } from 'pixi.js';
import type { Box, Point } from '../engine/DisplayNode';
import { stage } from '../engine/Engine';
import { DesignHeight, DesignWidth } from '../engine/Stage';
import { Backdrop } from './Backdrop';
import { Body } from './Body';
import { OpenCard } from './Card';
import type { Painter } from './Painter';
import { SetTrouble } from './Trouble';

/** Milliseconds for which the graphics card may be gone. */
const Patience = 5000;

/**
 * The window: shows the whole design area in any shape of it, as large as fits, and brings touches to the stage.
 * On a phone that is held upright the picture lies on its side.
 */
export class Screen {
    private readonly _frame = new Container();
    private readonly _body: Body;
    private readonly _backdrop: Backdrop;
    private _scale = 1;
    private _turned = false;
    private _density = 0;
    private _isDue = true;
    private _lost = false;
    private _mouse: Point | null = null;

    private constructor(
        private readonly _place: HTMLElement,
        private readonly _painter: Painter,
        private readonly _renderer: Renderer<HTMLCanvasElement>,
    ) {
        this._body = new Body(_painter);
        this._frame.addChild(this._body.View);
        _painter.Camera = (box) => this._renderer.extract.base64({ ...this.Aim(box), format: 'jpg' });
        _painter.PixelCamera = async (box) => {
            const { width: Width, height: Height, pixels } = this._renderer.extract.pixels(this.Aim(box));
            return { Width, Height, Data: new Uint8ClampedArray(pixels) };
        };
        _place.append(_renderer.canvas);
        this._backdrop = new Backdrop(_place);
        // It also calls at once.
        new ResizeObserver(() => this.Fit()).observe(_place);
        // A phone may take the graphics card away, and all pictures with it.
        _renderer.canvas.addEventListener('webglcontextlost', () => {
            this._lost = true;
            window.setTimeout(() => SetTrouble('picture', this._lost), Patience);
        });
        _renderer.canvas.addEventListener('webglcontextrestored', () => void this.Recover());
        this.Listen(_renderer.canvas);
    }

    static async Open(place: HTMLElement, painter: Painter) {
        const wishes = {
            background: '#140c24',
            autoDensity: true,
            antialias: true,
            // `Fit` says how large it is: a weak phone takes long to clear a canvas twice.
            width: 1,
            height: 1,
            // The stage hears touches itself; a second ear would look through every drawing at each move.
            skipExtensionImports: true,
        };
        // Where they may, phones calculate too roughly to tear a picture into stripes.
        GlProgram.defaultOptions.preferredFragmentPrecision = 'highp';
        const renderer = new WebGLRenderer<HTMLCanvasElement>();
        try {
            await renderer.init(wishes);
            painter.UseCard(await OpenCard(renderer));
            return new Screen(place, painter, renderer);
        } catch {
            // A machine without WebGL draws slowly, but it draws.
            const slow = await autoDetectRenderer({ ...wishes, preference: 'canvas' });
            return new Screen(place, painter, slow as Renderer<HTMLCanvasElement>);
        }
    }

    Draw() {
        // Zooming the page, or moving it to another display.
        if (this._density !== window.devicePixelRatio) this.Fit();
        if (this._lost) return;
        this._painter.NextFrame();
        if (this._body.Copy(stage.Root)) this._isDue = true;
        // The last picture stays until the next one is whole.
        if (!this._painter.IsWhole || (!this._isDue && !this._backdrop.IsDue)) return;
        this.ShowCursor();
        this._isDue = false;
        this._renderer.render(this._frame);
        this._backdrop.Follow(this._renderer.canvas);
    }

    private Aim({ x, y, width, height }: Box) {
        const frame = new Rectangle(x, -y - height, width, height);
        return { target: this._body.View, frame, resolution: this._painter.Scale };
    }

    private async Recover() {
        // The renderer still believes in some of what was lost.
        this._renderer.resetState();
        await this._painter.RepaintAll();
        this._lost = false;
        this._isDue = true;
        SetTrouble('picture', false);
    }

    private Fit() {
        const { clientWidth: width, clientHeight: height } = this._place;
        if (!width || !height) return;
        this._turned = height > width && window.matchMedia('(pointer: coarse)').matches;
        const [along, across] = this._turned ? [height, width] : [width, height];
        this._scale = Math.min(along / DesignWidth, across / DesignHeight);
        // The canvas ends with the design area: what stands beyond it on the stage is never seen in the bars.
        const size = [DesignWidth * this._scale, DesignHeight * this._scale] as const;
        const [wide, high] = this._turned ? [size[1], size[0]] : size;
        this._backdrop.IsSeen = width - wide > 8 || height - high > 8;
        this._density = window.devicePixelRatio;
        this._renderer.resize(wide, high, Math.min(2, this._density));
        this._isDue = true;
        this._frame.position.set(wide / 2, high / 2);
        this._frame.scale.set(this._scale);
        this._frame.rotation = this._turned ? Math.PI / 2 : 0;
        this._painter.Scale = this._scale * this._renderer.resolution;
    }

    /** From the page to the stage: the middle is (0, 0), y points up. */
    private ToStage(event: MouseEvent) {
        const box = this._place.getBoundingClientRect();
        const right = (event.clientX - box.left - box.width / 2) / this._scale;
        const down = (event.clientY - box.top - box.height / 2) / this._scale;
        return this._turned ? { x: down, y: right } : { x: right, y: -down };
    }

    /** From the stage to the page. */
    readonly ToPage = ({ x, y }: Point): Point => {
        const box = this._place.getBoundingClientRect();
        const [right, down] = this._turned ? [y, x] : [x, -y];
        return { x: box.left + box.width / 2 + right * this._scale, y: box.top + box.height / 2 + down * this._scale };
    };

    /** A hand above what can be touched. */
    private ShowCursor() {
        const invites = stage.Pointer.Hover(this._mouse);
        this._renderer.canvas.style.cursor = invites ? 'pointer' : 'default';
    }

    private Listen(canvas: HTMLCanvasElement) {
        canvas.addEventListener('pointerdown', (event) => {
            if (event.button !== 0) return;
            canvas.setPointerCapture(event.pointerId);
            const { x, y } = this.ToStage(event);
            stage.Pointer.Down(event.pointerId, x, y);
        });
        canvas.addEventListener('pointermove', (event) => {
            const { x, y } = this.ToStage(event);
            stage.Pointer.Move(event.pointerId, x, y);
            this._mouse = event.pointerType === 'mouse' ? { x, y } : null;
            if (this._mouse) this.ShowCursor();
        });
        canvas.addEventListener('pointerup', (event) => {
            const { x, y } = this.ToStage(event);
            stage.Pointer.Up(event.pointerId, x, y);
        });
        // Comes after every end of a touch, also after those that say nothing else.
        canvas.addEventListener('lostpointercapture', (event) => stage.Pointer.Cancel(event.pointerId));
        canvas.addEventListener('pointerleave', () => {
            this._mouse = null;
            stage.Pointer.Hover(null);
        });
        canvas.addEventListener('contextmenu', (event) => event.preventDefault());
        canvas.addEventListener(
            'wheel',
            (event) => {
                event.preventDefault();
                const { x, y } = this.ToStage(event);
                stage.Pointer.Wheel(x, y, event.deltaX, event.deltaY);
            },
            { passive: false },
        );
    }
}
