import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { UIKeys } from '../src/view/UIKeys';
import type { ComponentTable } from './drawing/Components';
import type { CompiledDrawing } from './drawing/Drawing';
import { WriteChanged } from './Files';

interface Modelled {
    entries: Record<string, unknown>;
    model?: CompiledDrawing['model'];
    components?: string[];
}

const remark = '// Written by tools/assets.ts from the drawings and the sources; changes here are lost.\n';

/** One interface for each screen: what its controller can ask for. */
export function WriteModels(root: string, drawings: readonly Modelled[], components: ComponentTable) {
    const used = new Set<string>();
    const models = drawings.flatMap(({ entries, model }) => {
        const [path = ''] = Object.keys(entries);
        if (!model) return [];
        const fields = model.map(([part, component, ...clips]) => {
            const type = components.has(component) ? component : 'DisplayNode';
            used.add(type);
            const names = clips.map((clip) => `'${clip}'`).join(' | ');
            const key = /^[A-Za-z_]\w*$/.test(part) ? part : `'${part}'`;
            return `    readonly ${key}: ${type}${names && `<${names}>`};\n`;
        });
        return [`\nexport interface ${path.replace(/^.*\//, '')}Model {\n${fields.join('')}}\n`];
    });
    const imports = [...used].sort().map((name) => {
        const file = name === 'DisplayNode' ? 'src/engine/DisplayNode' : (components.get(name)?.file ?? '');
        return `import type { ${name} } from '../../${file}';\n`;
    });
    WriteChanged(join(root, 'build/generated/models.ts'), remark + imports.join('') + models.join(''));
}

/** Rooms of the house whose code comes with their screens, their components too. */
const late = /^src\/(chapters|game\/phone|game\/minigames)\//;

/** What only developers see registers itself: a released game must not know of it. */
const unreleased = /^src\/(browser|devtools)\//;

/** The component classes by name that are there from the start. */
export function WriteComponents(root: string, components: ComponentTable) {
    const names = [...components.values()]
        .filter(({ file, abstract }) => !abstract && !unreleased.test(file) && !late.test(file))
        .map(({ name }) => name);
    WriteChanged(
        join(root, 'build/generated/components.ts'),
        `${remark + importsOf(names, components)}\nexport const components = ${recordOf(names)};\n`,
    );
}

function importsOf(names: readonly string[], components: ComponentTable) {
    return [...names]
        .sort()
        .map((name) => `import { ${name} } from '../../${components.get(name)?.file}';\n`)
        .join('');
}

function recordOf(names: readonly string[]) {
    return `{\n${[...names]
        .sort()
        .map((name) => `    ${name},\n`)
        .join('')}}`;
}

/**
 * The code of the screens, by the bundle that holds their drawings: whatever file says `DefineView(UIKeys.…)`. It is
 * loaded with the first screen that is opened from the bundle.
 */
export function WriteScreens(root: string, drawings: readonly Modelled[], components: ComponentTable) {
    const bundles = new Map<string, string[]>();
    const files = readdirSync(join(root, 'src'), { recursive: true, encoding: 'utf8' }).sort();
    for (const file of files) {
        if (!file.endsWith('.ts') || file.endsWith('.test.ts') || unreleased.test(`src/${file}`)) continue;
        const text = readFileSync(join(root, 'src', file), 'utf8');
        const keys = [...text.matchAll(/^(?:export const \w+ = )?DefineView\(\s*UIKeys\.(\w+)/gm)].map(
            ([, key]) => key,
        );
        const places = keys.map((key) => (UIKeys as Record<string, { key: string } | undefined>)[key ?? '']?.key ?? '');
        // The phone may be taken out before the chapter's own code is there.
        if (/^DefineChatRoom\(/m.test(text)) places.push('Phone/');
        for (const place of places) {
            const [bundle = ''] = place.split('/');
            if (bundle) bundles.set(bundle, [...new Set([...(bundles.get(bundle) ?? []), file.slice(0, -3)])]);
        }
    }
    const classes = new Map<string, Set<string>>();
    for (const { entries, components: used = [] } of drawings) {
        const [bundle = ''] = Object.keys(entries)[0]?.split('/') ?? [];
        for (const name of used) {
            if (!late.test(components.get(name)?.file ?? '')) continue;
            classes.set(bundle, (classes.get(bundle) ?? new Set()).add(name));
            if (!bundles.has(bundle)) bundles.set(bundle, []);
        }
    }
    const loads = [...bundles].sort().map(([bundle, modules]) => {
        const names = [...(classes.get(bundle) ?? [])];
        const screens = modules.map((file) => `import '../../src/${file.replaceAll('\\', '/')}';\n`).join('');
        const register = names.length
            ? `import { RegisterComponents } from '../../src/engine/assets/Build';\n${importsOf(names, components)}`
            : '';
        const call = names.length ? `\nRegisterComponents(${recordOf(names)});\n` : '';
        WriteChanged(join(root, `build/generated/screens-${bundle}.ts`), remark + register + screens + call);
        return `    ${bundle}: () => import('./screens-${bundle}'),\n`;
    });
    const type = 'Readonly<Record<string, () => Promise<unknown>>>';
    WriteChanged(
        join(root, 'build/generated/screens.ts'),
        `${remark}\nexport const screens: ${type} = {\n${loads.join('')}};\n`,
    );
}

/** Which bundles there are: a screen of a chapter that is not drawn yet must not be waited for. */
export function WriteBundles(root: string, names: Iterable<string>) {
    const list = [...names].sort().map((name) => `    '${name}',\n`);
    const text = `${remark}\nexport const bundles: readonly string[] = [\n${list.join('')}];\n`;
    WriteChanged(join(root, 'build/generated/bundles.ts'), text);
}

/** The numbered names by which code speaks of a table's rows, each with what the row says. */
const words = [
    { name: 'TipDefine', table: 'TipTable', prefix: 'TIP_', text: '_Content' },
    { name: 'ItemDefine', table: 'ItemTable', prefix: 'ITEM_', text: '_Name' },
    { name: 'HintDefine', table: 'HintTable', prefix: 'Hint_', text: '_HintContent' },
    {
        name: 'TargetDefine',
        table: 'TargetTable',
        prefix: 'Target_',
        text: '_Content',
        none: 'Nothing; the top bar is empty.',
    },
    { name: 'AudioDefine', table: 'AudioTable', prefix: 'AUDIO_', text: 'Discription' },
];

export function WriteWords(root: string) {
    const enums = words.map(({ name, table, prefix, text, none }) => {
        const file = join(root, 'assets/JsonTable', `${table}.json`);
        const rows = Object.values(JSON.parse(readFileSync(file, 'utf8')) as Record<string, Record<string, unknown>>);
        const members = rows.map((row) => {
            const says = `${row[text] ?? ''}`.replaceAll('*/', '').replace(/\s+/g, ' ').trim();
            return `${says && `    /** ${says} */\n`}    ${prefix}${row.Id} = ${row.Id},\n`;
        });
        if (none) members.unshift(`    /** ${none} */\n    ${prefix}0 = 0,\n`);
        return `\nexport enum ${name} {\n${members.join('')}}\n`;
    });
    WriteChanged(join(root, 'build/generated/words.ts'), remark + enums.join(''));
}
