import { readdirSync, readFileSync } from 'node:fs';
import { extname, join, normalize, relative } from 'node:path';
import type { Plugin, ViteDevServer } from 'vite';
import { BuildAssets, type BuildReport } from './Bundles';
import { BuildFonts } from './font';
import { MakeSaves } from './MakeSaves';

const folder = 'build/assets';
const kinds: Readonly<Record<string, string>> = { '.css': 'text/css', '.woff2': 'font/woff2' };

/** Drawings and saves of the developer panel: only the development server and a build with its flag have them. */
const panel = /^Cheat\b/;

/** Lets the page read the compiled assets, and reloads it when an artist saves a drawing. */
export function ServeAssets(): Plugin {
    return {
        name: 'assets',
        async buildStart() {
            report(BuildAssets());
            await BuildFonts();
            if (process.env.VITE_PANEL) await MakeSaves();
        },
        transformIndexHtml: {
            order: 'post',
            handler: () => [
                // The page must not wait for it, so the game's code asks for the stylesheet.
                {
                    tag: 'link',
                    attrs: { rel: 'preload', as: 'style', href: './assets/fonts/fonts.css' },
                    injectTo: 'head',
                },
            ],
        },
        configureServer(server) {
            server.middlewares.use('/assets/Cheat/Saves/index.json', (_request, _response, next) => {
                void MakeSaves().then(next);
            });
            server.middlewares.use((request, response, next) => {
                const path = normalize(decodeURIComponent(new URL(request.url ?? '/', 'http://here').pathname));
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
            for (const entry of readdirSync(folder, { recursive: true, withFileTypes: true })) {
                if (!entry.isFile()) continue;
                const path = join(entry.parentPath, entry.name);
                const asset = path.slice(folder.length + 1);
                if (panel.test(asset) && !process.env.VITE_PANEL) continue;
                const fileName = join('assets', asset);
                this.emitFile({ type: 'asset', fileName, source: readFileSync(path) });
            }
        },
    };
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
