import { readFileSync } from 'node:fs';

/**
 * The number of the remark that has this name. The table is read each time, since a server runs on while somebody writes,
 * and line by line: a slip in one row leaves the others as they are.
 */
export function RemarkCalled(name: string) {
    const rows = readFileSync('assets/JsonTable/TipTable.json', 'utf8').split('\n');
    const row = rows.find((line) => line.includes(`"Name": "${name}"`));
    return row ? Number(/\d+/.exec(row)?.[0]) : undefined;
}
