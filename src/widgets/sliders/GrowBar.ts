import type { DisplayNode } from '../../engine/DisplayNode';

/** Makes a bar as long as that part (0 to 1) of its frame, from one end: the left or lower one, unless `fromEnd`. */
export function GrowBar(bar: DisplayNode, frame: DisplayNode, part: number, vertical: boolean, fromEnd: boolean) {
    const end = fromEnd ? 1 : 0;
    if (vertical) {
        bar.SetAnchor(bar.AnchorX, end);
        bar.MoveTo(bar.X, (end - 0.5) * frame.Height);
        bar.Resize(bar.Width, frame.Height * part);
    } else {
        bar.SetAnchor(end, bar.AnchorY);
        bar.MoveTo((end - 0.5) * frame.Width, bar.Y);
        bar.Resize(frame.Width * part, bar.Height);
    }
}
