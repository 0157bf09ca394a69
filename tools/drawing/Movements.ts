import type { PoseData } from '../../src/engine/Drawing';
import { SourceError, type SvgFile } from './Source';

/** One animated part of one clip, as the file's style sheet says it. */
export interface Movement {
    clip: string;
    part: string;
    line: number;
    duration: number;
    delay: number;
    repeat: number;
    alternate: boolean;
    forwards: boolean;
    backwards: boolean;
    /** In the space around the part, y down. */
    origin: [x: number, y: number];
    keys: Key[];
}

/** What one keyframe says, as in CSS: y down, clockwise. */
export interface Key {
    at: number;
    ease: PoseData['ease'];
    transform?: { move: [number, number]; turn: number; scale: [number, number] };
    opacity?: number;
}

type Declarations = Record<string, string>;

const easings: Record<string, PoseData['ease']> = {
    linear: [0, 0, 1, 1],
    ease: [0.25, 0.1, 0.25, 1],
    'ease-in': [0.42, 0, 1, 1],
    'ease-out': [0, 0, 0.58, 1],
    'ease-in-out': [0.42, 0, 0.58, 1],
    'step-start': { steps: 1, start: true },
    'step-end': { steps: 1 },
};

const known = new WeakMap<SvgFile, Movement[]>();

/** The clips of a file, read from `.rattle #DoorHandle { animation: … }` and its keyframes. */
export function MovementsOf(file: SvgFile): Movement[] {
    let movements = known.get(file);
    if (!movements) {
        movements = file.root.children
            .filter((child) => child.tag === 'style')
            .flatMap((style) => new StyleSheet(file, style.text, style.line).Movements());
        known.set(file, movements);
    }
    return movements;
}

class StyleSheet {
    private readonly _frames = new Map<string, { line: number; text: string }>();
    private readonly _rules = new Map<string, { clip: string; part: string; line: number; said: Declarations }>();

    constructor(
        private readonly _file: SvgFile,
        text: string,
        line: number,
    ) {
        const plain = text.replace(/\/\*.*?\*\//gs, (remark) => remark.replace(/[^\n]/g, ' '));
        const lineAt = (index: number) => line + plain.slice(0, index).split('\n').length - 1;
        const rule = /([^{}]+)\{((?:[^{}]|\{[^{}]*\})*)\}/g;
        for (const { 0: whole, 1: head = '', 2: body = '', index } of plain.matchAll(rule)) {
            const at = lineAt(index + whole.length - whole.trimStart().length);
            const frames = /^@keyframes\s+([\w-]+)$/.exec(head.trim());
            if (frames?.[1]) this._frames.set(frames[1], { line: at, text: body });
            else this.AddRule(head, body, at);
        }
    }

    private AddRule(head: string, body: string, line: number) {
        for (const selector of head.split(',')) {
            const [, clip, part] = /^\s*\.([\w-]+)\s*#([\w-]+)\s*$/.exec(selector) ?? [];
            if (!clip || !part) this.Refuse(line, `"${selector.trim()}" is no clip: write ".name #Part"`);
            const key = `${clip} ${part}`;
            const rule = this._rules.get(key) ?? { clip, part, line, said: {} };
            Object.assign(rule.said, this.Read(body, line));
            this._rules.set(key, rule);
        }
    }

    Movements(): Movement[] {
        return [...this._rules.values()].flatMap(({ clip, part, line, said }) => {
            const lists = Object.fromEntries(
                Object.entries(said).map(([name, value]) => [
                    name,
                    value.split(/,(?![^(]*\))/).map((one) => one.trim()),
                ]),
            );
            return (lists['animation-name'] ?? []).map((name, index) => {
                const value = (what: string, otherwise: string) => {
                    const list = lists[`animation-${what}`] ?? [otherwise];
                    return list[index % list.length] ?? otherwise;
                };
                const direction = value('direction', 'normal');
                const mode = value('fill-mode', 'none');
                if (!/^(normal|alternate)$/.test(direction)) this.Refuse(line, `no clip can run "${direction}"`);
                const origin = this.Lengths(said['transform-origin'] ?? '0px 0px', line);
                const count = value('iteration-count', '1');
                return {
                    clip,
                    part,
                    line,
                    duration: this.Seconds(value('duration', '0s'), line),
                    delay: this.Seconds(value('delay', '0s'), line),
                    repeat: count === 'infinite' ? -1 : Number(count),
                    alternate: direction === 'alternate',
                    forwards: mode === 'forwards' || mode === 'both',
                    backwards: mode === 'backwards' || mode === 'both',
                    origin: [origin[0] ?? 0, origin[1] ?? 0],
                    keys: this.Keys(name, value('timing-function', 'ease'), line),
                };
            });
        });
    }

    /** Reads declarations; the short form `animation` says all of the long ones anew. */
    private Read(body: string, line: number): Declarations {
        const said: Declarations = {};
        for (const declaration of body.split(';')) {
            const [, name, value = ''] = /^\s*([\w-]+)\s*:\s*(.+?)\s*$/s.exec(declaration) ?? [];
            if (!name) {
                if (declaration.trim()) this.Refuse(line, `"${declaration.trim()}" cannot be read`);
            } else if (name === 'animation') Object.assign(said, this.Expand(value, line));
            else if (/^(animation-[\w-]+|transform|transform-origin|opacity)$/.test(name)) said[name] = value;
            else this.Refuse(line, `a clip cannot change "${name}"`);
        }
        return said;
    }

    private Expand(value: string, line: number): Declarations {
        const runs = value.split(/,(?![^(]*\))/).map((run) => this.ExpandOne(run.trim(), line));
        const names = 'name duration delay iteration-count direction fill-mode timing-function'.split(' ');
        return Object.fromEntries(names.map((name) => [`animation-${name}`, runs.map((run) => run[name]).join(', ')]));
    }

    private ExpandOne(value: string, line: number) {
        const run: Declarations = {
            name: '',
            duration: '',
            delay: '0s',
            'iteration-count': '1',
            direction: 'normal',
            'fill-mode': 'none',
            'timing-function': 'ease',
        };
        for (const [word] of value.matchAll(/[\w-]+\([^)]*\)|[^\s]+/g)) {
            if (/^-?[\d.]+m?s$/.test(word)) run[run.duration ? 'delay' : 'duration'] = word;
            else if (/^([\d.]+|infinite)$/.test(word)) run['iteration-count'] = word;
            else if (/^(normal|reverse|alternate|alternate-reverse)$/.test(word)) run.direction = word;
            else if (/^(none|forwards|backwards|both)$/.test(word)) run['fill-mode'] = word;
            else if (word in easings || word.includes('(')) run['timing-function'] = word;
            else if (!run.name) run.name = word;
            else this.Refuse(line, `"${word}" in an animation is unknown`);
        }
        if (!run.name || !run.duration) this.Refuse(line, 'an animation needs a name and a duration');
        return run;
    }

    private Keys(name: string, ease: string, line: number): Key[] {
        const frames = this._frames.get(name);
        if (!frames) return this.Refuse(line, `there are no @keyframes ${name}`);
        const keys: Key[] = [];
        for (const { 1: places = '', 2: body = '', index } of frames.text.matchAll(/([^{}]+)\{([^{}]*)\}/g)) {
            const at = frames.line + frames.text.slice(0, index).split('\n').length - 1;
            const said = this.Read(body, at);
            for (const place of places.split(',').map((one) => one.trim())) {
                const percent = { from: 0, to: 100 }[place] ?? Number(/^([\d.]+)%$/.exec(place)?.[1] ?? Number.NaN);
                if (!(percent >= 0 && percent <= 100)) this.Refuse(at, `"${place}" is no part of a clip's time`);
                const key: Key = { at: percent / 100, ease: this.Ease(said['animation-timing-function'] ?? ease, at) };
                if (said.transform) key.transform = this.Transform(said.transform, at);
                if (said.opacity) key.opacity = Number(said.opacity);
                keys.push(key);
            }
        }
        return keys.sort((one, other) => one.at - other.at);
    }

    private Transform(text: string, line: number): Key['transform'] {
        const pose = { move: [0, 0] as [number, number], turn: 0, scale: [1, 1] as [number, number] };
        if (text === 'none') return pose;
        const order = ['translate', 'rotate', 'scale'];
        let last = -1;
        for (const [whole, name = '', list = ''] of text.matchAll(/([\w-]+)\(([^)]*)\)|\S+/g)) {
            const [, base = '', axis] = /^(translate|rotate|scale)([XY]?)$/.exec(name) ?? [];
            const rank = order.indexOf(base);
            if (rank < 0 || (rank <= last && !axis)) {
                this.Refuse(line, `"${whole}": a pose is translate, rotate and scale, in this order`);
            }
            last = rank;
            const numbers = base === 'translate' ? this.Lengths(list, line) : list.split(',').map(Number.parseFloat);
            const [first = 0, second] = numbers;
            if (base === 'rotate') {
                if (!/^\s*-?[\d.]+(deg)?\s*$/.test(list)) this.Refuse(line, `"${whole}": turn in degrees`);
                pose.turn = first;
                continue;
            }
            const pair = base === 'scale' ? pose.scale : pose.move;
            if (axis !== 'Y') pair[0] = first;
            if (axis === 'Y') pair[1] = first;
            else if (!axis) pair[1] = second ?? (base === 'scale' ? first : 0);
        }
        return pose;
    }

    private Ease(text: string, line: number): PoseData['ease'] {
        const simple = easings[text];
        if (simple) return simple;
        const [, name, list = ''] = /^([\w-]+)\((.*)\)$/.exec(text) ?? [];
        const words = list.split(',').map((word) => word.trim());
        const [a = 0, b = 0, c = 1, d = 1] = words.map(Number);
        if (name === 'cubic-bezier') return [a, b, c, d];
        if (name === 'steps' && /^(start|end|jump-start|jump-end|undefined)$/.test(`${words[1]}`)) {
            return words[1]?.endsWith('start') ? { steps: a, start: true } : { steps: a };
        }
        return this.Refuse(line, `the easing "${text}" is unknown`);
    }

    private Seconds(text: string, line: number) {
        const [, number, unit] = /^(-?[\d.]+)(m?s)$/.exec(text) ?? this.Refuse(line, `"${text}" is no time`);
        return Number(number) / (unit === 'ms' ? 1000 : 1);
    }

    private Lengths(text: string, line: number) {
        return text
            .trim()
            .split(/[\s,]+/)
            .map((word) => {
                if (!/^-?[\d.]+px$|^-?0$/.test(word)) this.Refuse(line, `"${word}": lengths are given in px`);
                return Number.parseFloat(word);
            });
    }

    private Refuse(line: number, text: string): never {
        throw new SourceError(this._file.path, line, text);
    }
}
