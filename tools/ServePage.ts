import { readFileSync } from 'node:fs';
import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import { extname, join } from 'node:path';
import { gzipSync } from 'node:zlib';
import { AskedPath } from './Files';

const kinds: Readonly<Record<string, string>> = {
    '.css': 'text/css',
    '.html': 'text/html; charset=utf-8',
    '.js': 'text/javascript',
    '.json': 'application/json',
    '.woff2': 'font/woff2',
};

/** A page that shares nothing with others may read its clock to the microsecond. */
const exactClock = {
    'cross-origin-opener-policy': 'same-origin',
    'cross-origin-embedder-policy': 'require-corp',
};

/** Serves a finished build as any web server does, compressed, and counts what it sends. */
export async function ServePage(folder: string) {
    const packed = new Map<string, Buffer>();
    const served = { bytes: 0, files: 0 };
    const server = createServer((request, response) => {
        const path = AskedPath(request);
        const file = join(folder, path.endsWith('/') ? `${path}index.html` : path);
        try {
            const body = packed.get(file) ?? gzipSync(readFileSync(file));
            packed.set(file, body);
            served.bytes += body.length;
            served.files++;
            const kind = kinds[extname(file)] ?? 'application/octet-stream';
            response.writeHead(200, { ...exactClock, 'content-type': kind, 'content-encoding': 'gzip' }).end(body);
        } catch {
            response.writeHead(404).end();
        }
    });
    await new Promise<void>((ready) => server.listen(0, '127.0.0.1', ready));
    const { port } = server.address() as AddressInfo;
    return { address: `http://127.0.0.1:${port}/`, served, Close: () => server.close() };
}
