import type { DisplayNode } from '../engine/DisplayNode';
import { Holes } from '../engine/Holes';
import type { PicturePort } from '../engine/Host';
import { Renderable } from '../engine/Renderable';
import { Sprite } from '../engine/Sprite';
import { DesignHeight, DesignWidth } from '../engine/Stage';

const none: readonly DisplayNode[] = [];

/**
 * The way from a node to the front-most picture that fills the screen and lets nothing shine through, such as that of a
 * close-up; empty if there is none. What stands behind it need not be drawn, and its pictures may make room.
 */
export function WayToCover(node: DisplayNode, painter: Pick<PicturePort, 'IsReady'>): readonly DisplayNode[] {
    if (!isAtRest(node)) return none;
    for (let at = node.Children.length - 1; at >= 0; at--) {
        const child = node.Children[at];
        const way = child ? WayToCover(child, painter) : none;
        if (way.length) return [node, ...way];
    }
    return covers(node, painter) ? [node] : none;
}

function isAtRest({ Active, Opacity, Guise, Crops, X, Y, ScaleX, ScaleY, Angle }: DisplayNode) {
    return Active && Opacity === 255 && !Guise && !Crops && !X && !Y && ScaleX === 1 && ScaleY === 1 && !Angle;
}

function covers(node: DisplayNode, painter: Pick<PicturePort, 'IsReady'>) {
    const picture = node.GetComponent(Renderable);
    if (!(picture instanceof Sprite) || !picture.Enabled || !picture.Frame?.Piece.opaque) return false;
    const { x, y, width, height } = node.Box;
    const fills = x <= -DesignWidth / 2 && y <= -DesignHeight / 2 && width >= DesignWidth && height >= DesignHeight;
    const isWhole = !picture.Fill && !picture.Porthole && !node.GetComponent(Holes);
    return fills && isWhole && painter.IsReady(picture.Frame.Sheet);
}
