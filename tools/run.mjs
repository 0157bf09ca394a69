// Runs the project's tools on a fresh clone: installs first what the lock file asks for. Plain JavaScript, because
// nothing is installed yet.
import { spawn } from 'node:child_process';
import { once } from 'node:events';
import { existsSync, readFileSync, writeFileSync } from 'node:fs';

/** The lock file as it was when the packages were installed. */
const installed = 'node_modules/.installed.json';
/** What stands in a list of its own runs side by side. */
const steps = {
    start: ['vite'],
    build: ['tsx tools/assets.ts', 'vite build'],
    bench: ['tsx tools/assets.ts', 'vite build --logLevel error', 'tsx tools/bench.ts'],
    play: ['tsx tools/assets.ts', 'tsx tools/play.ts'],
    stray: ['tsx tools/assets.ts', 'tsx tools/stray.ts'],
    test: [
        'tsx tools/assets.ts',
        ['tsc -b', 'biome check', 'tsx tools/borders.ts', 'tsx tools/browser.ts', 'tsx tools/screens.ts'],
        'vitest run',
    ],
};

/** Ends the program when one has failed, and the others have said their part. */
async function run(...commands) {
    const codes = await Promise.all(commands.map(runOne));
    if (codes.some((code) => code !== 0)) process.exit(1);
}

async function runOne(command) {
    const began = Date.now();
    console.log(`> ${command}`);
    const [code] = await once(spawn(command, { shell: true, stdio: 'inherit' }), 'close');
    if (process.env.CI) console.log(`  ${((Date.now() - began) / 1000).toFixed(1)} s: ${command}`);
    return code;
}

const lock = readFileSync('package-lock.json', 'utf8');
if (!existsSync(installed) || readFileSync(installed, 'utf8') !== lock) {
    await run('npm ci');
    writeFileSync(installed, lock);
}
const [what = 'start', ...given] = process.argv.slice(2);
// With stand-ins for the servers that a deployment may have.
if (given.includes('--servers')) process.env.SERVERS = '1';
const more = given.filter((word) => word !== '--servers');
process.env.VITE_CONFIG_NATIVE_IGNORE_WARNING = 'true';
const commands = steps[what] ?? [`tsx tools/${what}.ts`];
const last = [commands.at(-1), ...more.map((word) => (/\s/.test(word) ? JSON.stringify(word) : word))].join(' ');
for (const command of [...commands.slice(0, -1), last]) await run(...[command].flat());
