import { readFileSync } from 'node:fs';
import { join } from 'node:path';

const root = join(import.meta.dirname, '../build/assets');

/**
 * The built assets, for a game without a browser:
 *
 *     StartEngine(new HeadlessHost(store, ReadBuiltAsset));
 */
export function ReadBuiltAsset(path: string): string | null {
    try {
        return readFileSync(join(root, path), 'utf8');
    } catch {
        return null;
    }
}
