import { rmSync } from 'node:fs';
import { build } from 'vite';

/** Builds the page that browser tests open, once for a run and in a folder of its own. */
export default async function setup() {
    const outDir = `build/page-${process.pid}`;
    process.env.PAGE = outDir;
    await build({ logLevel: 'error', build: { outDir, emptyOutDir: true, reportCompressedSize: false } });
    return () => rmSync(outDir, { recursive: true, force: true });
}
