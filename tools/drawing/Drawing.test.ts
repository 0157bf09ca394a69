import { expect, test } from 'vitest';
import type { PartData } from '../../src/engine/Drawing';
import type { ComponentInfo } from './Components';
import { CompileDrawing } from './Drawing';
import { CompileLooks } from './Looks';
import { CompilePictures, CompilePortrait } from './Pictures';
import { Library, SvgFile } from './Source';

function component(name: string, settings: Record<string, string>, ...bases: string[]): [string, ComponentInfo] {
    return [name, { name, file: `src/${name}`, abstract: false, settings, bases }];
}

const components = new Map([
    component('UIButton', { audioId: 'number', sound: "''", way: "'up' | 'down'" }),
    component('UISwitch', { on: 'DisplayNode | null', buttons: 'UIButton[]' }),
    component('UIAnimation', { defaultClip: "''" }, 'Clips'),
]);

const kit = `<svg><style>.blink #Light { animation: fade 1s } @keyframes fade { 50% { opacity: 0 } }</style><defs>
    <linearGradient id="gold"><stop/></linearGradient><radialGradient id="light"><stop/><stop offset="1" stop-opacity="0"/></radialGradient>
    <g id="Lamp" class="UIButton"><rect x="-50" y="-20" width="100" height="40" fill="url(#gold)"/>
        <g id="Light"><circle cx="0" cy="-60" r="10"/></g></g>
    </defs></svg>`;

function compile(inside: string) {
    const library = new Library((path) => {
        if (path === 'Common/kit.svg') return kit;
        throw new Error('no such file');
    });
    const file = new SvgFile('assets/Test.svg', `<svg viewBox="-840 -378 1680 756">${inside}</svg>`);
    return CompileDrawing(file, library, components);
}

function partsOf(part: PartData): PartData[] {
    return [part, ...(part.children ?? []).flatMap(partsOf)];
}

function find(inside: string, name = 'A') {
    const found = partsOf(compile(inside).data.root).find((part) => part.name === name);
    if (!found) throw new Error(`no part ${name}`);
    return found;
}

/** The box in the file's own numbers: left, top, width and height. */
function boxOf({ x, y, size, anchor, scale: [wide, high] = [1, 1] }: PartData) {
    const [width, height] = [size[0] * wide, size[1] * high];
    return [x - anchor[0] * width, -y - (1 - anchor[1]) * height, width, height].map(
        (n) => Math.round(n * 10) / 10 || 0,
    );
}

test.each([
    ['a plain shape', '<g id="A"><rect x="10" y="20" width="30" height="40"/></g>', [10, 20, 30, 40]],
    ['a shape that is the part', '<rect id="A" x="10" y="20" width="30" height="40"/>', [10, 20, 30, 40]],
    ['a curve, not its handles', '<path id="A" d="M0 0C0 100 100 100 100 0"/>', [0, 0, 100, 75]],
    ['an arc', '<path id="A" d="M-50 0a50 50 0 0 1 100 0"/>', [-50, -50, 100, 50]],
    ['a stroke', '<circle id="A" r="50" fill="none" stroke="#fff" stroke-width="10"/>', [-55, -55, 110, 110]],
    ['a blunt line', '<path id="A" d="M0 0H100" stroke="#fff" stroke-width="10"/>', [0, -5, 100, 10]],
    [
        'a round line',
        '<path id="A" d="M0 0H100" stroke="#fff" stroke-width="10" stroke-linecap="round"/>',
        [-5, -5, 110, 10],
    ],
    [
        'a pointed corner',
        '<path id="A" d="M-40 40L0 0L40 40" stroke="#fff" stroke-width="10"/>',
        [-43.5, -7.1, 87.1, 50.6],
    ],
    [
        'a corner too sharp for a point',
        '<path id="A" d="M-10 100L0 0L10 100" stroke="#fff" stroke-width="10"/>',
        [-15, -0.5, 30, 101],
    ],
    [
        'a stroke that is stretched',
        '<g id="A"><path d="M0 0H10" stroke="#fff" stroke-width="2" transform="scale(10 5)"/></g>',
        [0, -5, 100, 10],
    ],
    [
        'a turned square',
        '<g id="A"><path d="M-10-10H10V10H-10z" transform="rotate(45)"/></g>',
        [-14.1, -14.1, 28.3, 28.3],
    ],
    [
        'a borrowed shape',
        '<defs><g id="s"><path d="M0 0H10V10H0z"/></g></defs><g id="A"><use href="#s" x="5" transform="scale(2)"/></g>',
        [10, 0, 20, 20],
    ],
    [
        'what can be touched, not its shadow',
        '<g id="A"><path d="M0 0H100V9H0z" pointer-events="none"/><path d="M0 0H10V10H0z"/></g>',
        [0, 0, 10, 10],
    ],
    [
        'an unseen shape around a small one',
        '<g id="A"><rect width="88" height="88" fill="none"/><circle r="3"/></g>',
        [-3, -3, 91, 91],
    ],
    [
        'paint on both sides of another part',
        '<g id="A"><path d="M0 0H10V10H0z"/><circle id="B" r="900"/><path d="M20 0H30V10H20z"/></g>',
        [0, 0, 30, 10],
    ],
    [
        'the parts inside, where it has no paint',
        '<g id="A"><g id="B" transform="translate(5 5)"><path d="M0 0H10V10H0z"/></g></g>',
        [5, 5, 10, 10],
    ],
    [
        'a cut shape',
        '<clipPath id="c"><path d="M0 0H10V10H0z"/></clipPath><g id="A"><circle r="50" clip-path="url(#c)"/></g>',
        [0, 0, 10, 10],
    ],
    ['what fills the screen, up to its edges', '<g id="A"><circle r="2000"/></g>', [-840, -378, 1680, 756]],
    ['what waits outside the screen', '<g id="A"><path d="M900 0H1000V10H900z"/></g>', [900, 0, 100, 10]],
    ['a hidden part', '<g id="A" display="none"><path d="M0 0H10V10H0z"/></g>', [0, 0, 10, 10]],
])('the box of %s', (_, inside, box) => {
    expect(boxOf(find(inside))).toEqual(box);
});

const square = '<path d="M0 0H10V10H0z"/>';

test.each([
    ['in the middle of its box', `<g id="A">${square}</g>`, { x: 5, y: -5, anchor: [0.5, 0.5] }],
    [
        'where its transform says',
        `<g id="A" transform="translate(20 30)">${square}</g>`,
        { x: 20, y: -30, anchor: [0, 1] },
    ],
    [
        'where a borrowed drawing is laid',
        '<use id="A" href="/Common/kit.svg#Lamp" x="7"/>',
        { x: 7, y: 0, anchor: [0.5, 0.5] },
    ],
    ['turned clockwise', `<g id="A" transform="rotate(30)">${square}</g>`, { x: 0, y: 0, angle: -30 }],
    ['mirrored', `<g id="A" transform="scale(-1 1)">${square}</g>`, { scale: [-1, 1] }],
    // What a nameless group enlarges is painted large, not blown up.
    [
        'in a larger group',
        `<g transform="scale(3)"><g id="A" transform="translate(5 0)">${square}</g></g>`,
        { x: 15, size: [30, 30] },
    ],
    [
        'in a turned group',
        `<g transform="rotate(90)"><g id="A" transform="translate(5 0)">${square}</g></g>`,
        { y: -5, angle: -90 },
    ],
    ['half seen', `<g id="A" opacity=".5">${square}</g>`, { opacity: 128 }],
])('a part stands %s', (_, inside, place) => {
    const part = find(inside);
    expect(part).toMatchObject(place);
    if (!('scale' in place)) expect(part.scale).toBeUndefined();
});

test('the order of the file is that of the nodes: paint after a part becomes a nameless child', () => {
    const part = find(`<g id="A">${square}<g id="B">${square}</g><circle r="5"/><g id="C">${square}</g></g>`);
    expect(part.paint).toBeDefined();
    expect(part.children?.map((child) => [child.name, child.solid])).toEqual([
        ['B', undefined],
        ['', false],
        ['C', undefined],
    ]);
});

test('a screen takes touches only where its paint leaves no hole', () => {
    const wall = compile('<path d="M-900-400H900V400H-900z"/>').data.root;
    const display = compile('<path d="M-840-378H-700V-300H-840z"/><path d="M700-378H840V378H700z"/>').data.root;
    const [holder] = display.children ?? [];
    expect([wall.paint, wall.solid, wall.children]).toEqual([0, undefined, undefined]);
    expect([display.paint, holder?.paint, holder?.children?.length]).toEqual([undefined, undefined, 2]);
});

test('a borrowed drawing brings its components, parts and clips; only its own name is a key', () => {
    const { data, model } = compile(
        '<use id="A" href="/Common/kit.svg#Lamp" x="10"/><use id="B" href="/Common/kit.svg#Lamp"/>',
    );
    expect(model).toEqual([
        ['A', 'UIButton'],
        ['B', 'UIButton'],
    ]);
    expect(data.clips.map((clip) => [clip.name, clip.scope, clip.tracks[0]?.part])).toEqual([
        ['blink', 1, 2],
        ['blink', 3, 4],
    ]);
    expect(data.sheet.match(/<linearGradient/g)).toHaveLength(1);
});

test('a text keeps its place when it grows', () => {
    const text = find(
        '<text id="A" x="40" y="100" text-anchor="end" font-size="20" font-weight="700" fill="#fff">门 1</text>',
    );
    expect(text).toMatchObject({
        x: 40,
        y: -92.8,
        anchor: [1, 0.5],
        text: { text: '门 1', size: 20, bold: true, align: 'right' },
    });
});

test('settings refer to other parts as the component that they want', () => {
    const part = find(`<g id="A" class="UISwitch"><metadata>{ "UISwitch": { "on": "#B", "buttons": ["#B"] } }</metadata>
        <g id="B" class="UIButton">${square}</g></g>`);
    const settings = { on: { part: 2, as: 'DisplayNode' }, buttons: [{ part: 2, as: 'UIButton' }] };
    expect(part.components).toEqual([['UISwitch', settings]]);
});

function trackOf(style: string, inside = `<g id="A">${square}</g>`) {
    const track = compile(`<style>${style}</style>${inside}`).data.clips[0]?.tracks[0];
    if (!track) throw new Error('no track');
    return track;
}

test.each([
    [
        'the short form',
        '.c #A { animation: k 0.5s ease-in 100ms 3 alternate forwards } @keyframes k { to { opacity: 0 } }',
    ],
    [
        'the long forms',
        `.c #A { animation-name: k; animation-duration: 500ms; animation-timing-function: cubic-bezier(0.42, 0, 1, 1);
        animation-delay: .1s; animation-iteration-count: 3; animation-direction: alternate; animation-fill-mode: forwards }
        @keyframes k { 100% { opacity: 0 } }`,
    ],
])('a clip in %s', (_, style) => {
    const ease = [0.42, 0, 1, 1];
    expect(trackOf(style)).toMatchObject({
        duration: 0.5,
        delay: 0.1,
        repeat: 3,
        alternate: true,
        forwards: true,
        keys: [
            { at: 0, ease, opacity: 1 },
            { at: 1, ease, opacity: 0 },
        ],
    });
});

test('a clip turns the other way up: y and angles change their sign, the pivot is seen from the node', () => {
    const style = `.c #A { animation: k 1s; transform-origin: 5px 10px }
        @keyframes k { 50% { transform: translate(3px, 4px) rotate(90deg) } }`;
    const track = trackOf(style);
    expect([track.rest, track.origin]).toEqual([
        [5, -5],
        [0, -5],
    ]);
    expect(track.keys[1]).toMatchObject({ at: 0.5, move: [3, -4], turn: -90 });
    // In a group three times as large, all lengths are three times as long.
    const large = trackOf(style, `<g transform="scale(3)"><g id="A">${square}</g></g>`);
    expect([large.rest, large.origin, large.keys[1]?.move]).toEqual([
        [15, -15],
        [0, -15],
        [9, -12],
    ]);
});

test('a clip moves its part within a turned group', () => {
    const style = '.c #A { animation: k 1s } @keyframes k { to { transform: translate(9px, 0) } }';
    const { root } = compile(`<style>${style}</style><g transform="rotate(90)"><g id="A">${square}</g></g>`).data;
    expect(root.children?.[0]).toMatchObject({ name: '', angle: -90, children: [{ name: 'A' }] });
});

test.each([
    ['an unknown component', '\n<g id="A" class="button"/>', '2: "button" is neither a component nor a clip'],
    [
        'an unknown setting',
        '<g id="A" class="UIButton">\n<metadata>{"UIButton":{"x":1}}</metadata></g>',
        '2: UIButton has no setting "x"',
    ],
    [
        'text for a number',
        '<g id="A" class="UIButton"><metadata>{"UIButton":{"audioId":"1"}}</metadata></g>',
        '"audioId" must be a number',
    ],
    [
        'a word that is no choice',
        '<g id="A" class="UIButton"><metadata>{"UIButton":{"way":"in"}}</metadata></g>',
        '"way" must be one of up, down',
    ],
    ['settings that are no JSON', '<g id="A" class="UIButton"><metadata>{\n\n"UIButton" }</metadata></g>', ':3: '],
    [
        'a part of the wrong kind',
        '<g id="A" class="UISwitch"><metadata>{"UISwitch":{"buttons":["#A"]}}</metadata></g>',
        'needs a UIButton',
    ],
    [
        'a part that is missing',
        '<g id="A" class="UISwitch"><metadata>{"UISwitch":{"on":"#Off"}}</metadata></g>',
        'refers to #Off',
    ],
    ['paint that is missing', '\n\n<path d="M0 0H9V9" fill="url(#gold)"/>', '3: #gold leads nowhere'],
    ['a drawing that is missing', '<use href="/Common/kit.svg#Door"/>', 'leads nowhere'],
    ['a file that is missing', '<use href="/Common/kid.svg#Door"/>', 'there is no file /Common/kid.svg'],
    ['a double id', '<g id="A"/>\n<g id="A"/>', '2: the id "A" stands here twice'],
    ['a faded nameless group of parts', `<g opacity=".5"><g id="A">${square}</g></g>`, 'cannot have an opacity'],
    [
        'a clip without its part',
        '\n<style>\n.c #A { animation: k 1s } @keyframes k { to { opacity: 0 } }</style>',
        '3: the clip c finds no #A',
    ],
    ['a clip without keyframes', `<style>.c #A { animation: k 1s }</style><g id="A">${square}</g>`, 'no @keyframes k'],
    [
        'a pose in another order',
        `<style>.c #A { animation: k 1s }\n@keyframes k { to { transform: scale(2) rotate(9deg) } }</style><g id="A">${square}</g>`,
        '2: "rotate(9deg)"',
    ],
    [
        'a gradient that no browser shows',
        '<linearGradient id="gold"><stop/></linearGradient><g>\n<path d="M0 5H90" stroke="url(#gold)"/></g>',
        '2: #gold does not show on a straight line',
    ],
    ['a broken path', '<path d="M0 0L5"/>', ':1: '],
    ['a file that is not closed well', '<path/>\n<g>\n</h>', ':2: Opening and ending tag mismatch'],
])('refuses %s, with its line', (_, inside, message) => {
    expect(() => compile(inside)).toThrow(message);
});

test('refuses a clip that no controller can ask for, since only the screen itself plays', () => {
    const style = '.idle #A { animation: k 1s }\n.ring #A { animation: k 1s } @keyframes k { to { opacity: 0 } }';
    const drawing = (part: string) =>
        new SvgFile(
            'assets/Test.svg',
            `<svg viewBox="0 0 9 9" class="UIAnimation idle"><style>${style}</style>${part}</svg>`,
        );
    const library = new Library(() => '');
    expect(() => CompileDrawing(drawing('<g id="A"/>'), library, components)).toThrow('2: no controller can play');
    const { model } = CompileDrawing(drawing('<g id="A" class="UIAnimation"/>'), library, components);
    expect(model).toEqual([['A', 'UIAnimation', 'idle', 'ring']]);
});

test('small pictures are found by their groups, with the box that they were drawn for', () => {
    const file = new SvgFile(
        'assets/i.svg',
        `<svg><defs><rect id="box" x="-60" y="-60" width="120" height="120" fill="none"/>
        <g id="item_1"><use href="#box"/>${square}</g></defs><g><g id="item_2">${square}</g></g></svg>`,
    );
    const { pictures } = CompilePictures(file, new Library(() => ''));
    expect(Object.keys(pictures)).toEqual(['item_1', 'item_2']);
    expect(pictures.item_1?.box).toEqual([-60, -60, 120, 120]);
});

test('a picture can show a whole screen as it begins', () => {
    const screen = `<svg class="UIPanel" viewBox="0 0 9 9"><rect width="9" height="9"/><g id="Door" display="none"><rect width="99" height="9"/></g></svg>`;
    const file = new SvgFile('assets/i.svg', '<svg><g id="room"><use href="/Room/W1.svg"/></g></svg>');
    const { pictures, sheet } = CompilePictures(file, new Library(() => screen));
    expect(pictures.room?.box).toEqual([0, -9, 9, 9]);
    expect(sheet).toContain('<use href="#m0"/>');
});

test('a look shows a part of a screen where it stands, as it is at that moment', () => {
    const files: Record<string, string> = {
        'Login/Prefabs/LoginView.svg': `<svg class="UIPanel" viewBox="-840 -378 1680 756"><path d="M-840 0H840V378H-840z"/>
            <g transform="translate(-500 0)"><g id="Shut"><path d="M0 0H9V9z"/></g><g id="Open" display="none"><path d="M0 0H8V8z"/></g></g></svg>`,
        'Common/lantern.svg': '<svg><path id="Night" d="M0 0H1V1z"/><path id="Light" d="M0 0H1V1z"/></svg>',
    };
    const look = (attributes: string) => {
        const file = new SvgFile('assets/C1Hints.svg', `<svg>\n<look id="hint_1" at="LoginView#${attributes}/></svg>`);
        return CompileLooks(file, new Library((path) => files[path] ?? ''));
    };
    const { hint_1: picture } = look('Open" on="Open" off="Shut"');
    expect(picture?.pictures.hint_1?.box.slice(2)).toEqual([640, 360]);
    const isSeen = (shape: string) => picture?.sheet.includes(shape);
    expect(['H840', 'H9V9', 'H8V8'].filter(isSeen)).toEqual(['H840', 'H8V8']);
    expect(() => look('Open"')).toThrow('C1Hints.svg:2: LoginView does not show Open');
});

test('a portrait gives a picture for each expression, and holds the rest once', () => {
    const file = new SvgFile(
        'assets/Npc/me.svg',
        `<svg viewBox="-50 -50 100 100"><circle r="49"/>
        <g><g id="calm"><path d="M0 0H9V9z"/></g><g id="glad" display="none"><path d="M0 0H8V8z"/></g></g></svg>`,
    );
    const { pictures, sheet } = CompilePortrait(file, new Library(() => ''));
    expect(Object.keys(pictures)).toEqual(['me_calm', 'me_glad']);
    expect([sheet.match(/<circle/g)?.length, sheet.match(/<path/g)?.length]).toEqual([1, 2]);
});

test('what looks the same in several parts is painted once', () => {
    const { root, pieces } = compile(
        `<g id="A">${square}</g><g id="B">${square}</g><g id="C" fill="#fff">${square}</g>`,
    ).data;
    expect([root.children?.map(({ paint }) => paint), pieces.length]).toEqual([[0, 0, 1], 2]);
});

test.each([
    ['an even colour', '<rect x="-840" y="-378" width="1680" height="756" fill="#123"/>', 8, true],
    ['a veil', '<rect x="-840" y="-378" width="1680" height="756" fill="#123" opacity=".5"/>', 8, undefined],
    ['a gradient', '<path d="M-840-378H840V378H-840z" fill="url(/Common/kit.svg#gold)"/>', 758, true],
    ['a light', '<ellipse rx="840" ry="378" fill="url(/Common/kit.svg#light)"/>', 190, undefined],
])(
    'over the whole screen, %s takes as many lines of texture as it needs, and may hide all behind it',
    (_, paint, lines, opaque) => {
        const { sheetSize, pieces } = compile(`<g id="A">${paint}</g>`).data;
        expect([sheetSize[1], pieces[0]?.box, pieces[0]?.opaque]).toEqual([lines, [-840, -378, 1680, 756], opaque]);
    },
);
