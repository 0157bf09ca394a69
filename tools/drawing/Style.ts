import type { Element } from './Source';

/** Attributes that an element hands down to what stands inside it. */
export type Style = Readonly<Record<string, string>>;

const inherited = new Set(
    `fill fill-opacity fill-rule stroke stroke-width stroke-opacity stroke-linecap stroke-linejoin stroke-miterlimit
    stroke-dasharray stroke-dashoffset color font-family font-size font-weight font-style text-anchor letter-spacing
    clip-rule paint-order visibility pointer-events`.split(/\s+/),
);

export function Inherit(style: Style, element: Element): Style {
    const own = Object.entries(element.attributes).filter(([name]) => inherited.has(name));
    return own.length ? { ...style, ...Object.fromEntries(own) } : style;
}
