import { mkdirSync, readdirSync, readFileSync, writeFileSync } from 'node:fs';
import { basename, join } from 'node:path';
import { parseArgs } from 'node:util';
import { BoxesOver } from './Boxes';
import { GiveUp, OrGiveUp } from './Command';
import { ReadComponents } from './drawing/Components';
import { CompileDrawing } from './drawing/Drawing';
import { CompileLooks } from './drawing/Looks';
import { Library } from './drawing/Source';
import { type View, Viewer } from './Viewer';

/**
 * Shows screens as pictures: `npm run look C1Bedchamber_W1 -- --boxes --on ExpressBoxOpen --play begining@1.2`.
 * Boxes that take touches are yellow, others blue. `--off PartA,PartB` hides parts, `--hud` lays the display over all.
 * `npm run look C1Hints` shows the pictures of a chapter's hints side by side.
 */
const { values, positionals } = OrGiveUp(() =>
    parseArgs({
        allowPositionals: true,
        options: {
            boxes: { type: 'boolean' },
            hud: { type: 'boolean' },
            on: { type: 'string' },
            off: { type: 'string' },
            play: { type: 'string' },
            scale: { type: 'string' },
        },
    }),
);

const drawings = readdirSync('assets', { recursive: true, encoding: 'utf8' }).filter((file) => file.endsWith('.svg'));
const library = new Library((path) => readFileSync(join('assets', path), 'utf8'));
const components = ReadComponents();

function find(name: string) {
    const found = drawings.find((file) => basename(file, '.svg') === basename(name, '.svg'));
    return found ?? GiveUp(`There is no drawing ${name}.svg below assets/.`);
}

/** Says what the compiler would refuse; the picture is drawn all the same. */
function boxesOf(path: string) {
    try {
        const file = library.Open(path);
        if (/Pictures|Portrait|^$/.test(file.root.attributes.class ?? '')) return '';
        return BoxesOver(CompileDrawing(file, library, components).data);
    } catch (error) {
        console.error((error as Error).message);
        process.exitCode = 1;
        return '';
    }
}

function drawScreen(path: string) {
    const boxes = boxesOf(path);
    const hud = values.hud ? '<use href="/Common/kit.svg#Hud"/>' : '';
    const [clip = '', seconds = '0'] = (values.play ?? '').split('@');
    const view: View = {
        clip,
        seconds: Number(seconds),
        on: values.on?.split(',') ?? [],
        off: values.off?.split(',') ?? [],
    };
    return viewer.Picture(path, { ...view, over: hud + (values.boxes ? boxes : '') });
}

/** All looks of a file, each over its name. */
function drawLooks(path: string) {
    const figures = Object.entries(CompileLooks(library.Open(path), library)).map(([name, { sheet }]) => {
        const picture = `<img src="data:image/svg+xml,${encodeURIComponent(sheet)}">`;
        return `<figure style="display: inline-block; margin: 8px">${picture}<figcaption>${name}</figcaption></figure>`;
    });
    return viewer.Page(figures.join(''), 'build/look');
}

if (!positionals.length) GiveUp('Say which screen: npm run look C1Bedchamber_W1');
const paths = positionals.map(find);
const viewer = await Viewer.Open(Number(values.scale ?? 1));
try {
    mkdirSync('build/look', { recursive: true });
    for (const path of paths) {
        const isLooks = library.Open(path).root.attributes.class === 'Looks';
        const target = join('build/look', `${basename(path, '.svg')}.png`);
        writeFileSync(target, await (isLooks ? drawLooks(path) : drawScreen(path)));
        console.log(target);
    }
} finally {
    await viewer.Close();
}
