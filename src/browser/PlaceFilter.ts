import { defaultFilterVert, Filter, GlProgram, Matrix, type Sprite, UniformGroup } from 'pixi.js';

const head = `
in vec2 vTextureCoord;
out vec4 finalColor;
uniform sampler2D uTexture;
uniform mat3 uPlace;
`;

type Uniforms = ConstructorParameters<typeof UniformGroup>[0];

/**
 * Changes each point by its place in a node's box: in `fragment`, `(uPlace * vec3(vTextureCoord, 1.0)).xy` runs from
 * 0, 0 in the upper left corner to 1, 1.
 */
export class PlaceFilter extends Filter {
    private readonly _place: Matrix;

    /** `box` covers the node; the filter follows it over the screen. */
    constructor(
        fragment: string,
        uniforms: Uniforms,
        private readonly _box: Sprite,
    ) {
        const place = new Matrix();
        const group = new UniformGroup({ uPlace: { value: place, type: 'mat3x3<f32>' }, ...uniforms });
        const glProgram = GlProgram.from({ vertex: defaultFilterVert, fragment: head + fragment });
        super({ glProgram, resources: { group }, resolution: 'inherit' });
        this._place = place;
    }

    override apply(...[system, input, output, clear]: Parameters<Filter['apply']>) {
        system.calculateSpriteMatrix(this._place, this._box);
        system.applyFilter(this, input, output, clear);
    }
}
