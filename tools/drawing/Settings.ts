import type { SettingData } from '../../src/engine/Drawing';
import { type ComponentInfo, type ComponentTable, WrongKind } from './Components';
import { MovementsOf } from './Movements';
import type { Part } from './Part';
import { RemarkCalled } from './Remarks';
import { type Element, Refuse, SourceError } from './Source';

/** What a part's `class` says. */
export interface Classes {
    components: string[];
    /** The clip that runs by itself. */
    clip: string;
}

/** The elements that make up a part: itself and, below a <use>, what it borrows. */
function elementsOf(part: Part): Element[] {
    return part.borrowed ? [part.borrowed, part.element] : [part.element];
}

export function ClassesOf(part: Part, table: ComponentTable): Classes {
    const classes: Classes = { components: [], clip: '' };
    for (const element of elementsOf(part)) {
        const clips = new Set(MovementsOf(element.file).map((movement) => movement.clip));
        for (const name of (element.attributes.class ?? '').split(/\s+/).filter(Boolean)) {
            if (clips.has(name)) classes.clip = name;
            else if (!table.has(name)) Refuse(element, `"${name}" is neither a component nor a clip of this file`);
            else if (table.get(name)?.abstract) Refuse(element, `${name} only serves other components as their base`);
            else if (!classes.components.includes(name)) classes.components.push(name);
        }
    }
    const label = classes.components.find((name) => table.get(name)?.bases.includes('Text'));
    if (label && !part.text) Refuse(part.element, `${label} belongs on a <text>`);
    if (classes.clip && !classes.components.length) classes.components.push('Clips');
    return classes;
}

export function SettingsOf(part: Part, { components, clip }: Classes, table: ComponentTable) {
    const settings = new Map<string, Record<string, SettingData>>(components.map((name) => [name, {}]));
    for (const element of elementsOf(part)) {
        for (const metadata of element.children.filter((child) => child.tag === 'metadata')) {
            for (const [name, values] of Object.entries(read(metadata))) {
                const known = settings.get(name) ?? Refuse(metadata, `${name} has settings but is not in the class`);
                if (!values || typeof values !== 'object') Refuse(metadata, `the settings of ${name} are no object`);
                for (const [key, value] of Object.entries(values)) {
                    const home = part.borrowed && element === part.element ? (part.parent ?? part).scope : part.scope;
                    known[key] = new Setting(metadata, home, table, table.get(name), key).Read(value);
                }
            }
        }
    }
    if (clip) {
        const player = components.find((name) => 'defaultClip' in (table.get(name)?.settings ?? {})) ?? components[0];
        const known = settings.get(player ?? '');
        if (known) known.defaultClip = clip;
    }
    return [...settings];
}

function read(metadata: Element): Record<string, unknown> {
    try {
        return JSON.parse(metadata.text) as Record<string, unknown>;
    } catch (error) {
        const line = metadata.text.slice(0, Number(/position (\d+)/.exec(`${error}`)?.[1] ?? 0)).split('\n').length - 1;
        throw new SourceError(metadata.file.path, metadata.line + line, `${(error as Error).message}`);
    }
}

/** One setting of one component, checked against the class. */
class Setting {
    private readonly _type: string;

    constructor(
        private readonly _at: Element,
        private readonly _home: Part['scope'],
        private readonly _table: ComponentTable,
        component: ComponentInfo | undefined,
        private readonly _name: string,
    ) {
        if (component && !(_name in component.settings)) {
            const known = Object.keys(component.settings).join(', ') || 'none';
            Refuse(_at, `${component.name} has no setting "${_name}" (it has ${known})`);
        }
        this._type = component?.settings[_name] ?? '';
    }

    Read(value: unknown): SettingData {
        if (this._type === 'TipDefine')
            return RemarkCalled(`${value}`) ?? Refuse(this._at, `no remark is called ${value}`);
        const wrong = WrongKind(this._type, value);
        if (wrong) Refuse(this._at, `"${this._name}" must be ${wrong}`);
        return this.Convert(value);
    }

    private Convert(value: unknown): SettingData {
        if (Array.isArray(value)) return value.map((one) => this.Convert(one));
        if (value && typeof value === 'object') {
            return Object.fromEntries(Object.entries(value).map(([key, one]) => [key, this.Convert(one)]));
        }
        const isLink = typeof value === 'string' && value.startsWith('#') && !/\bstring\b|^'/.test(this._type);
        return isLink ? this.Link(value) : (value as SettingData);
    }

    /** "#Yellow" is the part of that name, as the component that the setting wants. */
    private Link(link: string): SettingData {
        const part = this._home.parts.get(link.slice(1));
        if (!part) {
            if (/^#([0-9a-f]{3,4}|[0-9a-f]{6}|[0-9a-f]{8})$/i.test(link)) return link;
            return Refuse(this._at, `"${this._name}" refers to ${link}, which is no part here`);
        }
        const wanted = [...this._type.matchAll(/\w+/g)].map(([word]) => word).find((word) => this._table.has(word));
        if (/\bDisplayNode\b/.test(this._type)) return { part: part.number, as: 'DisplayNode' };
        if (!wanted) return { part: part.number };
        const has = ClassesOf(part, this._table).components;
        if (part.text) has.push('Label');
        const fitting = has.find((name) => name === wanted || this._table.get(name)?.bases.includes(wanted));
        if (!fitting) Refuse(this._at, `"${this._name}" needs a ${wanted}, which ${link} is not`);
        return { part: part.number, as: fitting };
    }
}
