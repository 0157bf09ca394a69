import { readdirSync, readFileSync, watch } from 'node:fs';
import { extname, join, normalize } from 'node:path';
import type { Plugin, ViteDevServer } from 'vite';
import { BuildAssets, type BuildReport } from './Bundles';
import { BuildFonts } from './font';

const folder = 'build/assets';
const kinds: Readonly<Record<string, string>> = { '.css': 'text/css', '.woff2': 'font/woff2' };

/** Lets the page read the compiled assets, and reloads it when an artist saves a drawing. */
export function ServeAssets(): Plugin {
    return {
        name: 'assets',
        async buildStart() {
            report(BuildAssets());
            await BuildFonts();
        },
        transformIndexHtml: {
            order: 'post',
            handler: () => [
                { tag: 'link', attrs: { rel: 'stylesheet', href: './assets/fonts/fonts.css' }, injectTo: 'head' },
            ],
        },
        configureServer(server) {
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
            watchAssets(server);
        },
        generateBundle() {
            for (const entry of readdirSync(folder, { recursive: true, withFileTypes: true })) {
                if (!entry.isFile()) continue;
                const path = join(entry.parentPath, entry.name);
                const fileName = join('assets', path.slice(folder.length + 1));
                this.emitFile({ type: 'asset', fileName, source: readFileSync(path) });
            }
        },
    };
}

function watchAssets(server: ViteDevServer) {
    let soon: NodeJS.Timeout | undefined;
    const watcher = watch('assets', { recursive: true }, () => {
        clearTimeout(soon);
        soon = setTimeout(() => {
            const built = BuildAssets();
            report(built);
            if (!built.compiled.length) return;
            void BuildFonts().then(() => server.ws.send({ type: 'full-reload' }));
        }, 50);
    });
    server.httpServer?.on('close', () => watcher.close());
}

function report({ problems }: BuildReport) {
    for (const problem of problems) console.error(problem);
}
