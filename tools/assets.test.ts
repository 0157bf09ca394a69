import { spawnSync } from 'node:child_process';
import { cpSync, mkdirSync, mkdtempSync, readFileSync, rmSync, symlinkSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join, resolve } from 'node:path';
import { afterEach, beforeEach, expect, test } from 'vitest';
import { TipDefine } from '#numbers';

/** A game of one bell, which has a remark. */
let folder: string;
const at = (path: string) => join(folder, path);

beforeEach(() => {
    folder = mkdtempSync(join(tmpdir(), 'assets-'));
    for (const path of ['src', 'assets/Common']) mkdirSync(at(path), { recursive: true });
    cpSync('assets/JsonTable', at('assets/JsonTable'), { recursive: true });
    symlinkSync(resolve('node_modules'), at('node_modules'));
    writeFileSync(at('index.html'), '');
    writeFileSync(at('src/UIBell.ts'), 'export class UIBell extends Component {\n    _remark: TipDefine = 0;\n}\n');
    drawBell(9);
});
afterEach(() => rmSync(folder, { recursive: true }));

function drawBell(size: number) {
    const remark = '<metadata>{ "UIBell": { "remark": "GiftIsHarmless" } }</metadata>';
    const bell = `<svg viewBox="0 0 ${size} ${size}" class="UIBell">${remark}</svg>`;
    writeFileSync(at('assets/Common/Bell.svg'), bell);
}

function build() {
    const tool = ['--import', 'tsx', resolve('tools/assets.ts')];
    const { status, stdout, stderr } = spawnSync(process.execPath, tool, { cwd: folder, encoding: 'utf8' });
    return { status, built: /\d+/.exec(stdout)?.[0], told: stderr.trim().split('\n') };
}

test('a slip in a table is told in one line, and whatever else has changed is built meanwhile', () => {
    expect(build()).toMatchObject({ status: 0, told: [''] });
    const table = at('assets/JsonTable/TipTable.json');
    const text = readFileSync(table, 'utf8');
    writeFileSync(table, text.replace('},', '},,'));
    drawBell(20);
    const slip = expect.stringMatching(/^assets\/JsonTable\/TipTable\.json:2: /);
    expect(build()).toEqual({ status: 1, built: '1', told: [slip] });
    const { root } = JSON.parse(readFileSync(at('build/assets/Common/Bell.json'), 'utf8'));
    expect(root).toMatchObject({ size: [20, 20], components: [['UIBell', { remark: TipDefine.TIP_1004 }]] });
    writeFileSync(table, text);
    expect(build()).toEqual({ status: 0, built: '1', told: [''] });
    expect(build()).toMatchObject({ built: '0' });
});
