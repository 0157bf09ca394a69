import { createHash } from 'node:crypto';
import { existsSync, readdirSync, readFileSync } from 'node:fs';
import { basename, join } from 'node:path';
import subsetFont from 'subset-font';
import { WriteChanged } from './Files';

const source = 'node_modules/@expo-google-fonts/noto-sans-sc';
const weights = { 400: '400Regular/NotoSansSC_400Regular.ttf', 700: '700Bold/NotoSansSC_700Bold.ttf' };

/** The font's slices in the order in which a player needs them; a character lies in the first that wants it. */
const slices = {
    title: /^(index\.html|assets\/(Login|InnerRes|NetLoading)\/)/,
    room: /^(assets\/(Common|Chapter1|Items|Phone|Map|Guidance|Opening)\/|src\/(game|overlays|chapters\/chapter1)\/)/,
    story: /^(the first chapter|src\/(?!chapters|devtools)|assets\/JsonTable\/(Idol|Target))/,
    rest: /./,
};

/** The last rows of the first chapter in the tables that have most of the words. */
const lastRows: Readonly<Record<string, number>> = {
    HintTable: 22,
    ItemTable: 20,
    PhoneChatTable: 3999,
    StoryTable: 1999,
    TipTable: 1999,
};

/** All characters that a keyboard writes, and some that numbers and dates need. */
const always = `${String.fromCharCode(...Array.from({ length: 95 }, (_, index) => index + 32))}，。！？：；、…—⸺“”‘’《》（）·×`;

/**
 * Cuts the game's own characters out of a large Chinese font, so that every machine shows them. A browser loads a
 * slice when the first of its characters is drawn: `fonts.css` says which those are.
 */
export async function BuildFonts() {
    const taken = new Set<string>();
    const texts = readTexts();
    const rules: string[] = [];
    for (const [slice, wanted] of Object.entries(slices)) {
        const found = texts.filter(({ path }) => wanted.test(path)).flatMap(({ text }) => [...text]);
        const all = new Set(slice === 'title' ? [...always, ...found] : found);
        const characters = [...all].filter((character) => !taken.has(character)).sort();
        for (const character of characters) taken.add(character);
        if (!characters.length) continue;
        for (const [weight, file] of Object.entries(weights)) {
            const name = `${slice}-${weight}.woff2`;
            await cut(file, characters.join(''), name);
            rules.push(
                `@font-face{font-family:Evening;font-weight:${weight};src:url(${name});unicode-range:${rangesOf(characters)}}`,
            );
        }
    }
    WriteChanged('build/assets/fonts/fonts.css', `${rules.join('\n')}\n`);
    WriteChanged('build/assets/fonts/LICENSE.txt', readFileSync(join(source, 'LICENSE_FONT')));
}

async function cut(file: string, characters: string, name: string) {
    const target = join('build/assets/fonts', name);
    const mark = `build/fonts/${name}.txt`;
    const hash = createHash('sha1').update(characters).digest('hex');
    if (existsSync(target) && existsSync(mark) && readFileSync(mark, 'utf8') === hash) return;
    const font = await subsetFont(readFileSync(join(source, file)), characters, {
        targetFormat: 'woff2',
        keepFeatures: [],
        noHinting: true,
    });
    WriteChanged(target, font);
    WriteChanged(mark, hash);
}

/** The texts of the page, drawings, tables and code, without their remarks. */
function readTexts() {
    const files = ['assets', 'src'].flatMap((folder) =>
        readdirSync(folder, { recursive: true, encoding: 'utf8' }).map(
            (file) => `${folder}/${file.replaceAll('\\', '/')}`,
        ),
    );
    return ['index.html', ...files]
        .filter((path) => /\.(html|svg|json|ts)$/.test(path) && !/\.test\.ts$|\/(Gallery|gallery)\//.test(path))
        .flatMap((path) => {
            const text = readFileSync(path, 'utf8');
            const last = lastRows[basename(path, '.json')];
            const early = last ? text.split('\n').filter((row) => Number(/^ {4}"(\d+)"/.exec(row)?.[1]) <= last) : [];
            return [
                { path: 'the first chapter', text: spokenIn(early.join('\n')) },
                { path, text: spokenIn(text) },
            ];
        });
}

function spokenIn(text: string) {
    const spoken = text.replace(/<!--.*?-->|\/\*.*?\*\/|^\s*\/\/.*?$/gms, '');
    return (spoken.match(/[\u00a0-\uffff]+/g) ?? []).join('');
}

function rangesOf(characters: readonly string[]) {
    const ranges: [number, number][] = [];
    for (const character of characters) {
        const code = character.codePointAt(0) ?? 0;
        const last = ranges.at(-1);
        if (last && last[1] === code - 1) last[1] = code;
        else ranges.push([code, code]);
    }
    return ranges.map(([from, to]) => `U+${from.toString(16)}${to > from ? `-${to.toString(16)}` : ''}`).join();
}
