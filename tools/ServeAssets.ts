import { createHash } from 'node:crypto';
import { readdirSync, readFileSync } from 'node:fs';
import { extname, join, relative } from 'node:path';
import type { Plugin, ViteDevServer } from 'vite';
import { BuildAssets, type BuildReport } from './Bundles';
import { AskedPath } from './Files';
import { BuildFonts } from './font';
import { MakeSaves } from './MakeSaves';

const folder = 'build/assets';
const kinds: Readonly<Record<string, string>> = { '.css': 'text/css', '.woff2': 'font/woff2' };

/** The developer panel and the kit's gallery: only the development server and a build with the panel's flag have them. */
const unreleased = /^(Cheat|Gallery)\b/;

/**
 * What the title reads, one after the other: the page asks for all of it while the game's code is still on its way. Not for
 * its font, which would hold the code up on a slow line: there is time for that when the game has begun.
 */
const title = [
    ...['InnerRes', 'JsonTable', 'I18nTable', 'Common', 'NetLoading', 'Login'].map((bundle) => `${bundle}/index.json`),
    ...['Alert', 'ClickAudio', 'Mask', 'System', 'Tip', 'Toast', 'Waiting'].map(
        (view) => `Common/Prefabs/Common${view}View.json`,
    ),
    'Common/Prefabs/Alert/Alert.json',
    'Common/Prefabs/Toast.json',
    'Login/Prefabs/LoginView.json',
];

/**
 * Lets the page read the compiled assets, and reloads it when an artist saves a drawing. Those of a built game lie in a
 * folder that is named by what they hold: browsers keep files for weeks, and code must never meet older drawings.
 */
export function ServeAssets(): Plugin {
    let place = 'assets';
    return {
        name: 'assets',
        async buildStart() {
            report(BuildAssets());
            await BuildFonts();
            if (process.env.VITE_PANEL) await MakeSaves();
            if (!this.meta.watchMode) place = `assets/${digest()}`;
        },
        transformIndexHtml: {
            order: 'post',
            handler: () => [
                { tag: 'meta', attrs: { name: 'assets', content: place }, injectTo: 'head' },
                // The page must not wait for it, so the game's code asks for the stylesheet.
                {
                    tag: 'link',
                    attrs: { rel: 'preload', as: 'style', href: `./${place}/fonts/fonts.css` },
                    injectTo: 'head',
                },
                ...title.map((file) => ({
                    tag: 'link',
                    attrs: { rel: 'preload', as: 'fetch', crossorigin: true, href: `./${place}/${file}` },
                    injectTo: 'head' as const,
                })),
            ],
        },
        configureServer(server) {
            server.middlewares.use('/assets/Cheat/Saves/index.json', (_request, _response, next) => {
                void MakeSaves().then(next);
            });
            server.middlewares.use((request, response, next) => {
                const path = AskedPath(request);
                if (!path.startsWith('/assets/')) return next();
                try {
                    const body = readFileSync(join(folder, path.slice('/assets/'.length)));
                    response.setHeader('content-type', kinds[extname(path)] ?? 'application/json');
                    response.end(body);
                } catch {
                    response.writeHead(404).end();
                }
            });
            watchSources(server);
        },
        generateBundle() {
            for (const asset of released())
                this.emitFile({
                    type: 'asset',
                    fileName: join(place, asset),
                    source: readFileSync(join(folder, asset)),
                });
        },
    };
}

function released() {
    return readdirSync(folder, { recursive: true, withFileTypes: true })
        .filter((entry) => entry.isFile())
        .map((entry) => relative(folder, join(entry.parentPath, entry.name)))
        .filter((asset) => process.env.VITE_PANEL || !unreleased.test(asset))
        .sort();
}

function digest() {
    const hash = createHash('sha1');
    for (const asset of released()) hash.update(asset).update(readFileSync(join(folder, asset)));
    return hash.digest('hex').slice(0, 8);
}

/** Builds anew after each save. Vite's watcher also sees files that an editor replaces rather than writes. */
function watchSources({ watcher, ws }: ViteDevServer) {
    let soon: NodeJS.Timeout | undefined;
    watcher.on('all', (_event, path) => {
        // Code counts too: drawings use its components, and the font holds its texts.
        if (!/^(assets|src)\b/.test(relative('', path))) return;
        clearTimeout(soon);
        soon = setTimeout(async () => {
            const built = BuildAssets();
            report(built);
            await BuildFonts();
            if (built.compiled.length) ws.send({ type: 'full-reload' });
        }, 50);
    });
}

function report({ problems }: BuildReport) {
    for (const problem of problems) console.error(problem);
}
