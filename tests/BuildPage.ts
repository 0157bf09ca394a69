import { rmSync } from 'node:fs';
import { build } from 'vite';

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

/** Once for a run of tests. */
export default () => BuildPage();
