import { readdirSync } from 'node:fs';
import { join } from 'node:path';
import type { ComponentTable } from './drawing/Components';
import { WriteChanged } from './Files';

interface Modelled {
    entries: Record<string, unknown>;
    model?: [part: string, component: string][];
}

const remark = '// Written by tools/assets.ts from the drawings and the sources; changes here are lost.\n';

/** One interface for each screen: what its controller can ask for. */
export function WriteModels(root: string, drawings: readonly Modelled[], components: ComponentTable) {
    const used = new Set<string>();
    const models = drawings.flatMap(({ entries, model }) => {
        const [path = ''] = Object.keys(entries);
        if (!model) return [];
        const fields = model.map(([part, component]) => {
            const type = components.has(component) ? component : 'DisplayNode';
            used.add(type);
            return `    readonly ${/^[A-Za-z_]\w*$/.test(part) ? part : `'${part}'`}: ${type};\n`;
        });
        return [`\nexport interface ${path.replace(/^.*\//, '')}Model {\n${fields.join('')}}\n`];
    });
    const imports = [...used].sort().map((name) => {
        const file = name === 'DisplayNode' ? 'src/engine/DisplayNode' : (components.get(name)?.file ?? '');
        return `import type { ${name} } from '../../${file}';\n`;
    });
    WriteChanged(join(root, 'build/generated/models.ts'), remark + imports.join('') + models.join(''));
}

/** The component classes by name; those of a chapter are loaded with it. */
export function WriteComponents(root: string, components: ComponentTable) {
    const chapters = readdirSync(join(root, 'src')).includes('chapters') ? readdirSync(join(root, 'src/chapters')) : [];
    const lists = new Map<string, string[]>([['components', []]]);
    for (const chapter of chapters) if (/^chapter\d$/.test(chapter)) lists.set(`components-${chapter}`, []);
    for (const { name, file, abstract } of components.values()) {
        if (abstract || file.startsWith('src/browser/')) continue;
        const chapter = /^src\/chapters\/(chapter\d)/.exec(file)?.[1];
        const list = chapter ? `components-${chapter}` : 'components';
        lists.set(list, [...(lists.get(list) ?? []), name]);
    }
    for (const [list, names] of lists) {
        const sorted = names.sort();
        const imports = sorted
            .map((name) => `import { ${name} } from '../../${components.get(name)?.file}';\n`)
            .join('');
        const record = `\nexport const components = {\n${sorted.map((name) => `    ${name},\n`).join('')}};\n`;
        WriteChanged(join(root, `build/generated/${list}.ts`), remark + imports + record);
    }
}
