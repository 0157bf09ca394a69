import { readdirSync, readFileSync, watch } from 'node:fs';
import { join, normalize } from 'node:path';
import type { Plugin, ViteDevServer } from 'vite';
import { BuildAssets, type BuildReport } from './Bundles';

const folder = 'build/assets';

/** Lets the page read the compiled assets, and reloads it when an artist saves a drawing. */
export function ServeAssets(): Plugin {
    return {
        name: 'assets',
        buildStart: () => report(BuildAssets()),
        configureServer(server) {
            server.middlewares.use((request, response, next) => {
                const path = normalize(decodeURIComponent(new URL(request.url ?? '/', 'http://here').pathname));
                if (!path.startsWith('/assets/')) return next();
                try {
                    const body = readFileSync(join(folder, path.slice('/assets/'.length)));
                    response.setHeader('content-type', path.endsWith('.woff2') ? 'font/woff2' : 'application/json');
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
            if (built.compiled.length) server.ws.send({ type: 'full-reload' });
        }, 50);
    });
    server.httpServer?.on('close', () => watcher.close());
}

function report({ problems }: BuildReport) {
    for (const problem of problems) console.error(problem);
}
