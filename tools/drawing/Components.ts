import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';

/** What a drawing may say about a component, read from its class. */
export interface ComponentInfo {
    readonly name: string;
    /** The source file from the project's root, without its ending: "src/widgets/buttons/UIButton". */
    readonly file: string;
    readonly abstract: boolean;
    /** The written type of each setting, or its first value where no type is written. */
    readonly settings: Readonly<Record<string, string>>;
    /** The classes that it extends, the nearest first. */
    readonly bases: readonly string[];
}

export type ComponentTable = ReadonlyMap<string, ComponentInfo>;

interface ClassText {
    name: string;
    base: string;
    abstract: boolean;
    file: string;
    settings: Record<string, string>;
}

const header = /^export (?:default )?(abstract )?class (\w+)(?:<.*?>)? extends (\w+)/;
const field = /^ {4}(?:(?:protected|public|readonly|override|declare) )*_(\w+)[?!]?(?:: (.+?))?(?: = (.*?))?;?$/;

/**
 * Finds all components below `src/` by reading the sources as text: our own style is strict enough for that,
 * and it takes milliseconds.
 */
export function ReadComponents(): ComponentTable {
    const classes = new Map<string, ClassText>();
    const files = readdirSync('src', { recursive: true, encoding: 'utf8' });
    for (const file of files.sort()) {
        if (!file.endsWith('.ts') || file.endsWith('.test.ts') || file.endsWith('.d.ts')) continue;
        const text = readFileSync(join('src', file), 'utf8');
        if (/ class \w+/.test(text)) readClasses(text, `src/${file.slice(0, -3)}`, classes);
    }
    const table = new Map<string, ComponentInfo>();
    for (const { name, file, abstract } of classes.values()) {
        const chain = chainOf(name, classes);
        if (chain.at(-1)?.base !== 'Component') continue;
        const settings = Object.assign({}, ...chain.map((one) => one.settings).reverse());
        table.set(name, { name, file, abstract, settings, bases: chain.slice(1).map((one) => one.name) });
    }
    return table;
}

function readClasses(text: string, file: string, classes: Map<string, ClassText>) {
    let open: ClassText | null = null;
    for (const line of text.replace(/\r/g, '').split('\n')) {
        const [, abstract, name, base] = header.exec(line) ?? [];
        if (name && base) {
            open = { name, base, abstract: Boolean(abstract), file, settings: {} };
            classes.set(name, open);
        }
        if (line.startsWith('}')) open = null;
        const [, setting, type, value] = (open && field.exec(line)) || [];
        if (open && setting) open.settings[setting] = type ?? value ?? '';
    }
}

function chainOf(name: string, classes: Map<string, ClassText>): ClassText[] {
    const chain: ClassText[] = [];
    for (let next = classes.get(name); next && !chain.includes(next); next = classes.get(next.base)) chain.push(next);
    return chain;
}

/** Says why a value cannot be the setting's, or nothing. Only plain kinds are judged. */
export function WrongKind(type: string, value: unknown): string | null {
    const choices = [...type.matchAll(/'([^']*)'/g)].map(([, choice]) => choice);
    if (/^'[^']*'( \| '[^']*')+$/.test(type)) {
        return choices.includes(`${value}`) ? null : `one of ${choices.join(', ')}`;
    }
    const kind =
        /^(number|string|boolean)$/.exec(type)?.[1] ??
        (/^-?[\d._]+$/.test(type) ? 'number' : null) ??
        (/^'.*'$/.test(type) ? 'string' : null) ??
        (/^(true|false)$/.test(type) ? 'boolean' : null);
    if (kind) return typeof value === kind ? null : `a ${kind}`;
    if (/^(readonly )?[\w.]+\[\](?: = .*)?$/.test(type)) return Array.isArray(value) ? null : 'a list';
    return null;
}
