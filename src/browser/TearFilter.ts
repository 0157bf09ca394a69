import { Filter, GlProgram, type Matrix, UniformGroup } from 'pixi.js';

const vertex = `
in vec2 aPosition;
out vec2 vTextureCoord;
uniform vec4 uInputSize;
uniform vec4 uOutputFrame;
uniform vec4 uOutputTexture;

void main() {
    vec2 place = aPosition * uOutputFrame.zw + uOutputFrame.xy;
    float x = place.x * 2.0 / uOutputTexture.x - 1.0;
    float y = place.y * 2.0 * uOutputTexture.z / uOutputTexture.y - uOutputTexture.z;
    gl_Position = vec4(x, y, 0.0, 1.0);
    vTextureCoord = aPosition * uOutputFrame.zw * uInputSize.zw;
}`;

/** Stripes of uneven height slip aside, and red and blue do not meet. */
const fragment = `
in vec2 vTextureCoord;
out vec4 finalColor;
uniform sampler2D uTexture;
uniform vec4 uInputClamp;
uniform float uSeed;
uniform float uStrength;
uniform vec2 uAside;

float dice(float number) {
    return fract(sin(number * 12.9898 + uSeed * 78.233) * 43758.5453);
}

vec4 colorAt(float slip) {
    return texture(uTexture, clamp(vTextureCoord + uAside * slip, uInputClamp.xy, uInputClamp.zw));
}

void main() {
    float down = dot(vTextureCoord, vec2(-uAside.y, uAside.x));
    float coarse = floor(down * 9.0);
    float fine = floor(down * 46.0);
    float slip = 0.0;
    if (dice(coarse) < 0.45 * uStrength) slip += (dice(coarse + 50.0) - 0.5) * 0.16 * uStrength;
    if (dice(fine + 99.0) < 0.3 * uStrength) slip += (dice(fine + 150.0) - 0.5) * 0.1;
    float apart = 0.002 + 0.006 * uStrength;
    vec4 middle = colorAt(slip);
    finalColor = vec4(colorAt(slip + apart).r, middle.g, colorAt(slip - apart).b, middle.a);
}`;

/** Tears a picture into stripes. */
export class TearFilter extends Filter {
    private readonly _tear: UniformGroup;

    constructor() {
        const tear = new UniformGroup({
            uSeed: { value: 0, type: 'f32' },
            uStrength: { value: 0, type: 'f32' },
            uAside: { value: new Float32Array([1, 0]), type: 'vec2<f32>' },
        });
        super({ glProgram: GlProgram.from({ vertex, fragment }), resources: { tear }, resolution: 'inherit' });
        this._tear = tear;
    }

    /** `place`: how the picture lies on the screen, on its side where a phone is held upright. */
    Set(seed: number, strength: number, place: Matrix) {
        this._tear.uniforms.uSeed = seed;
        this._tear.uniforms.uStrength = strength;
        const length = Math.hypot(place.a, place.b);
        this._tear.uniforms.uAside = new Float32Array([place.a / length, place.b / length]);
    }
}
