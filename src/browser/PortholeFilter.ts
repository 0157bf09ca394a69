import { defaultFilterVert, Filter, GlProgram, Matrix, type Sprite, UniformGroup } from 'pixi.js';
import type { Porthole } from '../engine/Sprite';

const fragment = `
in vec2 vTextureCoord;
out vec4 finalColor;
uniform sampler2D uTexture;
uniform mat3 uPlace;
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
export class PortholeFilter extends Filter {
    private readonly _window: UniformGroup<{ uPlace: { value: Matrix; type: 'mat3x3<f32>' } }>;

    /** `box` covers the node; the window follows it over the screen. */
    constructor(
        porthole: Porthole,
        private readonly _box: Sprite,
    ) {
        const window = new UniformGroup({
            uPlace: { value: new Matrix(), type: 'mat3x3<f32>' },
            uCenter: { value: new Float32Array(porthole.center), type: 'vec2<f32>' },
            uWide: { value: _box.width / _box.height, type: 'f32' },
            uRadius: { value: porthole.radius, type: 'f32' },
            // An edge thinner than a unit would show steps.
            uBlur: { value: Math.max(porthole.blur, 1 / _box.height), type: 'f32' },
        });
        const glProgram = GlProgram.from({ vertex: defaultFilterVert, fragment });
        super({ glProgram, resources: { window }, resolution: 'inherit' });
        this._window = window;
    }

    override apply(...[system, input, output, clear]: Parameters<Filter['apply']>) {
        system.calculateSpriteMatrix(this._window.uniforms.uPlace, this._box);
        system.applyFilter(this, input, output, clear);
    }
}
