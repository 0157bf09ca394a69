import { existsSync, mkdirSync, readdirSync, readFileSync, statSync, writeFileSync } from 'node:fs';
import { basename, join } from 'node:path';
import { OneOf } from './Command';
import { Viewer } from './Viewer';

/**
 * Shows all drawings side by side: a page with every one, and a picture for each bundle. A drawing with hidden parts
 * stands there a second time with all of them. `npm run gallery Chapter1` shows one bundle.
 */
const folder = 'build/gallery';
const wanted = process.argv.slice(2).map((name) => OneOf(name, readdirSync('assets'), 'bundle'));
const bundles = new Map<string, string[]>();
for (const file of readdirSync('assets', { recursive: true, encoding: 'utf8' }).sort()) {
    const [bundle = ''] = file.split(/[\\/]/);
    if (!file.endsWith('.svg') || (wanted.length && !wanted.includes(bundle))) continue;
    bundles.set(bundle, [...(bundles.get(bundle) ?? []), file]);
}

interface Shot {
    file: string;
    name: string;
    /** The picture's name: several rooms may have a drawing of one name. */
    picture: string;
    on: string[];
}

const shots = [...bundles.values()].flat().flatMap((file): Shot[] => {
    const name = basename(file, '.svg');
    const picture = file.slice(0, -4).replace(/[\\/]/g, '-');
    const text = readFileSync(join('assets', file), 'utf8');
    // The root of a drawing says what it is; without a class it only lends to others. Looks are parts of other drawings.
    if (!/<svg[^>]*\sclass="(?!Looks)/.test(text)) return [];
    const hides = /\sid="[^"]*"[^>]*\sdisplay="none"/.test(text) && !/class="Portrait"/.test(text);
    const plain = { file, name, picture, on: [] };
    return hides ? [plain, { file, name: `${name}+`, picture: `${picture}+`, on: ['all'] }] : [plain];
});

function pathOf({ picture }: Shot) {
    return join(folder, `${picture}.png`);
}

/** Whether neither the drawing nor what it borrows has changed since its picture was made. */
function isFresh(shot: Shot) {
    const { file } = shot;
    const picture = pathOf(shot);
    if (!existsSync(picture)) return false;
    const text = readFileSync(join('assets', file), 'utf8');
    const borrowed = [...text.matchAll(/href="\/([^"#]+)#/g)].map(([, path = '']) => path);
    const changed = [file, ...borrowed].map(
        (path) => statSync(join('assets', path), { throwIfNoEntry: false })?.mtimeMs ?? 0,
    );
    return Math.max(...changed) < statSync(picture).mtimeMs;
}

function pageOf(title: string, shown: readonly Shot[]) {
    const figures = shown.map(
        ({ name, picture }) => `<figure><img src="${picture}.png"><figcaption>${name}</figcaption></figure>`,
    );
    return `<!doctype html><meta charset="utf-8"><title>${title}</title><style>
        body { margin: 8px; background: #140c24; color: #fff3df; font: 16px sans-serif; display: flex; flex-wrap: wrap }
        figure { margin: 8px } img { display: block; width: 420px; max-height: 320px; object-fit: contain }
        </style>${figures.join('\n')}`;
}

const viewer = await Viewer.Open(0.5);
try {
    mkdirSync(folder, { recursive: true });
    const waiting = [...shots];
    const draw = async () => {
        for (let shot = waiting.shift(); shot; shot = waiting.shift()) {
            if (isFresh(shot)) continue;
            writeFileSync(pathOf(shot), await viewer.Picture(shot.file, { on: shot.on }));
        }
    };
    await Promise.all([draw(), draw(), draw(), draw()]);
    for (const [bundle, files] of bundles) {
        const page = pageOf(
            bundle,
            shots.filter((shot) => files.includes(shot.file)),
        );
        writeFileSync(join(folder, `${bundle}.png`), await viewer.Page(page, folder));
        console.log(join(folder, `${bundle}.png`));
    }
    writeFileSync(join(folder, 'index.html'), pageOf('All screens', shots));
    console.log(join(folder, 'index.html'));
} finally {
    await viewer.Close();
}
