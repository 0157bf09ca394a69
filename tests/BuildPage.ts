import { rmSync } from 'node:fs';
import { build } from 'vite';
import { MakeSaves } from '../tools/MakeSaves';

/** Builds the page that `BrowserHands` opens from now on, in a folder of its own; gives back what removes it. */
export async function BuildPage(name = 'page') {
    const outDir = `build/${name}-${process.pid}`;
    process.env.PAGE = outDir;
    const { NODE_ENV } = process.env;
    // Among tests it would become a page for developers.
    process.env.NODE_ENV = 'production';
    await build({ logLevel: 'error', build: { outDir, emptyOutDir: true, reportCompressedSize: false } });
    process.env.NODE_ENV = NODE_ENV;
    return () => rmSync(outDir, { recursive: true, force: true });
}

/** The same with all that is for developers: the panel, and the gallery of the kit. */
export async function BuildPanelPage(name: string) {
    const { PAGE: released = '' } = process.env;
    process.env.VITE_PANEL = 'yes';
    const forget = await BuildPage(name);
    delete process.env.VITE_PANEL;
    return () => {
        process.env.PAGE = released;
        forget();
    };
}

/** Whether somebody asks for some of the tests only. */
const isPart = process.argv.slice(2).some((word) => word !== 'run' && !word.startsWith('-'));

/** Once for a run of tests. Most of them begin in the middle of the story: when all are run, the way there is played first. */
export default async function setup() {
    const [forget] = await Promise.all([BuildPage(), !isPart && MakeSaves()]);
    return forget;
}
