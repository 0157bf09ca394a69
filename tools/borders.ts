import { readdirSync, readFileSync } from 'node:fs';
import { dirname, join, relative } from 'node:path';

/** The rooms of the house from the ground up: a folder imports only from itself and from rows above it. */
const rows = [
    ['engine'],
    ['core'],
    ['res'],
    ['data'],
    ['audio'],
    ['net', 'sdk'],
    ['platform'],
    ['view'],
    ['state'],
    ['widgets'],
    ['game/flow', 'game/systems', 'game/phone', 'game/minigames'],
    ['overlays'],
    ['services'],
    ['chapters'],
    ['devtools'],
    ['app'],
    ['browser'],
];

/** The row of a file below src/, and the room within the row; -1 for files of no room. */
function placeOf(file: string) {
    const row = rows.findIndex((rooms) => rooms.some((room) => file.startsWith(`${room}/`)));
    return { row, room: rows[row]?.find((room) => file.startsWith(`${room}/`)) };
}

/** Says why `file` may not import `target`, or nothing. Both are paths below src/. */
export function Refusal(file: string, target: string) {
    const from = placeOf(file);
    const to = placeOf(target);
    if (from.row < 0 || to.row < 0 || to.row < from.row || from.room === to.room) return null;
    if (to.row === from.row) return rows[from.row]?.[0]?.startsWith('game/') ? null : 'its neighbour';
    return 'a room above it';
}

function check() {
    const found: string[] = [];
    const files = readdirSync('src', { recursive: true, encoding: 'utf8' }).filter((file) => file.endsWith('.ts'));
    for (const file of files.filter((file) => !file.endsWith('.test.ts'))) {
        const text = readFileSync(join('src', file), 'utf8');
        for (const [, path = ''] of text.matchAll(/^(?:import|export) [^;]*?from '(\.[^']+)';/gms)) {
            const target = relative('src', join('src', dirname(file), path));
            const why = Refusal(file, target);
            if (why) found.push(`src/${file}: imports ${target}, ${why}`);
        }
    }
    return found;
}

if (process.argv[1]?.endsWith('borders.ts')) {
    const found = check();
    for (const line of found) console.error(line);
    process.exit(found.length ? 1 : 0);
}
