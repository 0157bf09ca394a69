import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import type { Plugin } from 'vite';

/** A released game brings only those names that its code says; the developer panel shows them all. */
export function SaidNames(): Plugin {
    return {
        name: 'said-names',
        apply: (_, { command }) => command === 'build' && !process.env.VITE_PANEL,
        enforce: 'pre',
        transform: {
            filter: { id: /build\/generated\/(names|numbers)\.ts$/ },
            handler: (code) => KeepSaid(code, ReadSources('src')),
        },
    };
}

/** Leaves out the members of tables and enumerations that no source mentions. */
export function KeepSaid(code: string, sources: string) {
    const said = new Set(sources.match(/\b[A-Za-z]\w+/g));
    return code.replace(/^ {4}(\w+)(?::| =) .*,\n/gm, (line, name) => (said.has(name) ? line : ''));
}

function ReadSources(folder: string) {
    const files = readdirSync(folder, { recursive: true, encoding: 'utf8' }).filter((file) => file.endsWith('.ts'));
    return files.map((file) => readFileSync(join(folder, file), 'utf8')).join('\n');
}
