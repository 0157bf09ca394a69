import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import type { Plugin } from 'vite';

/** A released game brings only those names of things, remarks and sounds that its code says. */
export function SaidNames(): Plugin {
    return {
        name: 'said-names',
        apply: 'build',
        enforce: 'pre',
        transform: {
            filter: { id: /build\/generated\/names\.ts$/ },
            handler: (code) => KeepSaid(code, ReadSources('src')),
        },
    };
}

/** Leaves out the members of the tables of names that no source mentions. */
export function KeepSaid(code: string, sources: string) {
    const said = new Set(sources.match(/\b[A-Z]\w+/g));
    return code.replace(/^ {4}(\w+): .*,\n/gm, (line, name) => (said.has(name) ? line : ''));
}

function ReadSources(folder: string) {
    const files = readdirSync(folder, { recursive: true, encoding: 'utf8' }).filter((file) => file.endsWith('.ts'));
    return files.map((file) => readFileSync(join(folder, file), 'utf8')).join('\n');
}
