import type { Sprite } from 'pixi.js';
import type { Porthole } from '../engine/Sprite';
import { PlaceFilter } from './PlaceFilter';

const fragment = `
uniform vec2 uCenter;
uniform float uWide;
uniform float uRadius;
uniform float uBlur;

void main() {
    vec2 place = (uPlace * vec3(vTextureCoord, 1.0)).xy;
    float away = length((place - uCenter) * vec2(uWide, 1.0));
    finalColor = texture(uTexture, vTextureCoord) * clamp((uRadius - away) / uBlur, 0.0, 1.0);
}`;

/** Leaves of a picture what is seen through a round window. */
export function PortholeFilter(porthole: Porthole, box: Sprite) {
    const uniforms = {
        uCenter: { value: new Float32Array(porthole.center), type: 'vec2<f32>' },
        uWide: { value: box.width / box.height, type: 'f32' },
        uRadius: { value: porthole.radius, type: 'f32' },
        // An edge thinner than a unit would show steps.
        uBlur: { value: Math.max(porthole.blur, 1 / box.height), type: 'f32' },
    } as const;
    return new PlaceFilter(fragment, uniforms, box);
}
