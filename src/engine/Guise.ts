import type { DisplayNode } from './DisplayNode';
import type { EaseName } from './Easing';
import { host } from './Engine';
import { Tween } from './Tween';

/**
 * What the eye sees of a node for a moment, on top of where and how it stands. Touches, boxes and tests know nothing of
 * it, and nothing waits for it: who taps fast is never held up. Players whose system asks for less motion see none.
 */
export class Guise {
    /** Units from its place. */
    X = 0;
    Y = 0;
    Scale = 1;
    Angle = 0;
    /** 0 to 1. */
    Opacity = 1;
    /** It is seen although the node is hidden. */
    Lingers = false;
}

type Look = Partial<Omit<Guise, 'Lingers'>>;

const plain: Readonly<Omit<Guise, 'Lingers'>> = { X: 0, Y: 0, Scale: 1, Angle: 0, Opacity: 1 };

/** The node comes to its place from another one. */
export function ComeFrom(node: DisplayNode, seconds: number, from: Look, ease: EaseName = 'quadOut') {
    wear(node, from, (tween) => tween.To(seconds, plain, ease));
}

/** A node that has just been hidden is still seen while it leaves. */
export function LeaveTo(node: DisplayNode, seconds: number, to: Look, ease: EaseName = 'quadIn') {
    wear(node, { Lingers: true }, (tween) => tween.To(seconds, to, ease));
}

/** A hidden node is seen only while it comes to its place. */
export function PassTo(node: DisplayNode, seconds: number, from: Look) {
    wear(node, { ...from, Lingers: true }, (tween) => tween.To(seconds, plain, 'quadInOut'));
}

/** The node gives way to a touch, and swings back. */
export function Nudge(node: DisplayNode, way: Look) {
    const back = { ...plain, Angle: -0.5 * (way.Angle ?? 0), X: -0.5 * (way.X ?? 0) };
    wear(node, {}, (tween) => tween.To(0.08, way, 'quadOut').To(0.12, back, 'sineInOut').To(0.14, plain, 'sineInOut'));
}

/** The node is a little larger as long as a mouse is above it. */
export function Swell(node: DisplayNode, scale: number) {
    const { Scale = 1 } = node.Guise ?? {};
    if (scale === 1) ComeFrom(node, 0.12, { Scale });
    else if (!host.system.calm) {
        node.Guise = Object.assign(new Guise(), { Scale });
        new Tween(node.Guise).To(0.12, { Scale: scale }, 'quadOut').Start();
    }
}

function wear(node: DisplayNode, look: Partial<Guise>, move: (tween: Tween<Guise>) => Tween<Guise>) {
    if (host.system.calm) return;
    const guise = Object.assign(new Guise(), look);
    node.Guise = guise;
    move(new Tween(guise))
        .Call(() => {
            if (node.Guise === guise) node.Guise = null;
        })
        .Start();
}
