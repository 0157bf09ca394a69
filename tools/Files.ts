import { existsSync, mkdirSync, readFileSync, renameSync, writeFileSync } from 'node:fs';
import type { IncomingMessage } from 'node:http';
import { dirname, posix } from 'node:path';

/** Writes a file in one step, and only if it changes: other processes may read it, and watchers wait for it. */
export function WriteChanged(path: string, data: string | Uint8Array) {
    if (existsSync(path) && readFileSync(path).equals(Buffer.from(data))) return;
    mkdirSync(dirname(path), { recursive: true });
    const draft = `${path}.${process.pid}`;
    writeFileSync(draft, data);
    renameSync(draft, path);
}

/** The file that a browser asks for: with slashes on every machine, and never above the folder that is served. */
export function AskedPath({ url = '/' }: IncomingMessage) {
    const path = decodeURIComponent(new URL(url, 'http://here').pathname);
    return posix.normalize(path.replaceAll('\\', '/'));
}
