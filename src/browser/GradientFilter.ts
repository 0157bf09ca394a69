import { Color, type Sprite } from 'pixi.js';
import type { Gradient } from '../engine/Sprite';
import { PlaceFilter } from './PlaceFilter';

const fragment = `
uniform vec3 uFrom;
uniform vec3 uTo;
uniform vec3 uShare;

void main() {
    vec2 place = (uPlace * vec3(vTextureCoord, 1.0)).xy;
    float share = clamp(dot(vec3(1.0, place), uShare), 0.0, 1.0);
    finalColor = texture(uTexture, vTextureCoord) * vec4(mix(uFrom, uTo, share), 1.0);
}`;

/** Tints a picture in two colours that run into one another. */
export function GradientFilter({ from, to, share }: Gradient, box: Sprite) {
    const uniforms = {
        uFrom: { value: new Float32Array(new Color(from).toRgbArray()), type: 'vec3<f32>' },
        uTo: { value: new Float32Array(new Color(to).toRgbArray()), type: 'vec3<f32>' },
        uShare: { value: new Float32Array(share), type: 'vec3<f32>' },
    } as const;
    return new PlaceFilter(fragment, uniforms, box);
}
