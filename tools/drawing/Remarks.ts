import { readFileSync } from 'node:fs';
import { join } from 'node:path';

const table = join(import.meta.dirname, '../../assets/JsonTable/TipTable.json');

interface Row {
    readonly Id: number;
    readonly Name?: string;
}

/** The number of the remark that has this name. The table is read each time: a server runs on while somebody writes. */
export function RemarkCalled(name: string) {
    const rows = Object.values(JSON.parse(readFileSync(table, 'utf8')) as Record<string, Row>);
    return rows.find((row) => row.Name === name)?.Id;
}
