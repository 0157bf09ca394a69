import { ImageSource, Texture } from 'pixi.js';
import { BaselineDrop } from '../engine/text/Metrics';
import type { Text } from '../engine/text/Text';
import { FontOf } from './Fonts';

/** Room around the lines for strokes that reach beyond them. */
export const TextMargin = 4;

/** Draws finished lines at the display's resolution. */
export function PaintText(text: Text, scale: number) {
    const { runs, width, height } = text.Layout;
    const canvas = document.createElement('canvas');
    canvas.width = Math.max(1, Math.ceil((width + 2 * TextMargin) * scale));
    canvas.height = Math.max(1, Math.ceil((height + 2 * TextMargin) * scale));
    const context = canvas.getContext('2d');
    if (!context) return Texture.EMPTY;
    context.scale(scale, scale);
    context.translate(TextMargin, TextMargin);
    context.fontKerning = 'none';
    for (const run of runs) {
        const baseline = run.y + BaselineDrop * run.size;
        context.fillStyle = run.color;
        context.font = FontOf(run);
        // Two dashes of this font leave a gap between them.
        context.fillText(run.text.replaceAll('——', '⸺'), run.x, baseline);
        if (!run.underline) continue;
        context.fillStyle = run.lineColor ?? run.color;
        const top = baseline + run.size * 0.12 + (run.lineDrop ?? 0);
        context.fillRect(run.x, top, run.width, Math.max(2, run.size / 16));
    }
    // As a plain image: a `CanvasSource` would size the canvas anew, and so clear it, wherever rounding differs by a hair.
    return new Texture({ source: new ImageSource({ resource: canvas, resolution: scale }) });
}
