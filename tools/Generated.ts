import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { FindUIKey } from '../src/view/UIKeys';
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
export function WriteModels(drawings: readonly Modelled[], components: ComponentTable) {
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
    WriteChanged('build/generated/models.ts', remark + imports.join('') + models.join(''));
}

/** Rooms of the house whose components come with the screens that show them. */
const late = /^src\/(chapters|game|overlays|widgets)\//;

/** What only developers see registers itself: a released game must not know of it. */
const unreleased = /^src\/(browser|devtools)\//;

/** The component classes by name that are there from the start. */
export function WriteComponents(components: ComponentTable) {
    const names = [...components.values()]
        .filter(({ file, abstract }) => !abstract && !unreleased.test(file) && !late.test(file))
        .map(({ name }) => name);
    WriteChanged(
        'build/generated/components.ts',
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

/** Bundles whose screens stand there when the title does: their code comes with the game itself. */
const first = ['Common', 'InnerRes', 'Login', 'NetLoading'];

/** The kit's own drawings: only pages for developers ask for their code, by its name. */
const gallery = 'Gallery';

/**
 * The code of the screens, by the bundle that holds their drawings. It is loaded with the first screen that is opened
 * from the bundle.
 */
export function WriteScreens(drawings: readonly Modelled[], components: ComponentTable) {
    const files = definingFiles();
    const classes = lateClasses(drawings, components);
    const bundles = [...new Set([...files.keys(), ...classes.keys()])].sort();
    for (const bundle of bundles) {
        const screens = [...(files.get(bundle) ?? [])].map((file) => `import '../../src/${file}';\n`).join('');
        const names = [...(classes.get(bundle) ?? [])];
        const register = names.length
            ? `import { RegisterComponents } from '../../src/engine/assets/Build';\n${importsOf(names, components)}`
            : '';
        const call = names.length ? `\nRegisterComponents(${recordOf(names)});\n` : '';
        WriteChanged(`build/generated/screens-${bundle}.ts`, remark + register + screens + call);
    }
    const starts = bundles
        .filter((bundle) => first.includes(bundle))
        .map((bundle) => `import './screens-${bundle}';\n`);
    const later = bundles.filter((bundle) => !first.includes(bundle) && bundle !== gallery);
    const loads = later.map((bundle) => `    ${bundle}: () => import('./screens-${bundle}'),\n`);
    const type = 'Readonly<Record<string, () => Promise<unknown>>>';
    WriteChanged(
        'build/generated/screens.ts',
        `${remark + starts.join('')}\nexport const screens: ${type} = {\n${loads.join('')}};\n`,
    );
}

/** By bundle, the files that say `DefineView(UIKeys.…)` for a screen of it. */
function definingFiles() {
    const found = new Map<string, Set<string>>();
    for (const name of readdirSync('src', { recursive: true, encoding: 'utf8' }).sort()) {
        const file = name.replaceAll('\\', '/');
        if (!file.endsWith('.ts') || file.endsWith('.test.ts') || unreleased.test(`src/${file}`)) continue;
        const text = readFileSync(join('src', file), 'utf8');
        const defined = [...text.matchAll(/^(?:export const \w+ = )?DefineView\(\s*UIKeys\.(\w+)/gm)];
        const bundles = defined.flatMap(([, name = '']) => FindUIKey(name)?.Bundle ?? []);
        for (const bundle of bundles) add(found, bundle, file.slice(0, -3));
    }
    return found;
}

/** By bundle, the components of its drawings that are not there from the start. The developer panel brings its own. */
function lateClasses(drawings: readonly Modelled[], components: ComponentTable) {
    const found = new Map<string, Set<string>>();
    for (const { entries, components: used = [] } of drawings) {
        const [bundle = ''] = Object.keys(entries)[0]?.split('/') ?? [];
        if (bundle === 'Cheat') continue;
        for (const name of used) {
            const { file = '' } = components.get(name) ?? {};
            if (late.test(file) || (bundle === gallery && unreleased.test(file))) add(found, bundle, name);
        }
    }
    return found;
}

function add(found: Map<string, Set<string>>, bundle: string, name: string) {
    found.set(bundle, (found.get(bundle) ?? new Set()).add(name));
}

/** Which bundles there are: a screen of a chapter that is not drawn yet must not be waited for. */
export function WriteBundles(names: Iterable<string>) {
    const list = [...names].sort().map((name) => `    '${name}',\n`);
    const text = `${remark}\nexport const bundles: readonly string[] = [\n${list.join('')}];\n`;
    WriteChanged('build/generated/bundles.ts', text);
}

type Row = Readonly<Record<string, unknown>>;
type Table = Readonly<Record<string, Row>>;

/** By which code speaks of a table's rows: the numbers of `define`, and in the chapters the names of `names`. */
const words = [
    { define: 'TipDefine', names: 'Tips', table: 'TipTable', prefix: 'TIP_', text: '_Content' },
    { define: 'ItemDefine', names: 'Items', table: 'ItemTable', prefix: 'ITEM_', text: '_Name' },
    { define: 'HintDefine', names: 'Hints', table: 'HintTable', prefix: 'Hint_', text: '_HintContent' },
    { define: 'TargetDefine', names: 'Targets', table: 'TargetTable', prefix: 'Target_', text: '_Content' },
    { define: 'AudioDefine', names: 'Sounds', table: 'AudioTable', prefix: 'AUDIO_', text: 'Discription' },
    { define: 'IdolDefine', names: 'Mistakes', table: 'IdolTable', prefix: 'IDOL_', text: 'Content' },
];

const noTarget: Row = { Id: 0, Name: 'None', _Content: 'Nothing; the top bar is empty.' };

/** Each name with what its row says. A table with a slip in it has been reported: until it is mended, all names stay. */
export function WriteWords() {
    const read = (table: string): Table => JSON.parse(readFileSync(`assets/JsonTable/${table}.json`, 'utf8'));
    const enums: string[] = [];
    const names: string[] = [];
    try {
        for (const { define, names: called, table, prefix, text } of words) {
            const rows = [...(table === 'TargetTable' ? [noTarget] : []), ...Object.values(read(table))];
            const numbered = rows.map((row) => `${commentOf(row[text])}    ${prefix}${row.Id} = ${row.Id},\n`);
            const named = rows
                .filter((row) => row.Name)
                .map((row) => `${commentOf(row[text])}    ${row.Name}: ${row.Id} as ${define},\n`);
            enums.push(`\nexport enum ${define} {\n${numbered.join('')}}\n`);
            names.push(`\nexport const ${called} = {\n${named.join('')}};\n`);
        }
        names.push(dialoguesOf(read('StoryRangeTable'), read('StoryTable')));
    } catch (error) {
        if (error instanceof SyntaxError) return;
        throw error;
    }
    const types = words.map(({ define }) => define).join(', ');
    const imports = `import { StoryDefine } from '../../src/data/StoryDefine';\nimport type { ${types} } from './numbers';\n`;
    WriteChanged('build/generated/numbers.ts', remark + enums.join(''));
    WriteChanged('build/generated/names.ts', remark + imports + names.join(''));
}

/** A dialogue says its first line. */
function dialoguesOf(ranges: Table, lines: Table) {
    const named = Object.values(ranges).filter((row) => row.Name);
    const members = named.map(({ Name, StoryId, From }) => {
        const first = lines[`${From || `${StoryId}01`}`];
        return `${commentOf(first?._Content)}    ${Name}: StoryDefine.STORY_${StoryId},\n`;
    });
    return `\nexport const Dialogues = {\n${members.join('')}};\n`;
}

function commentOf(text: unknown) {
    const says = `${text ?? ''}`.replaceAll('*/', '').replace(/\s+/g, ' ').trim();
    return says && `    /** ${says} */\n`;
}
