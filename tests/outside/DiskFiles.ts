import { readFileSync } from 'node:fs';
import { join } from 'node:path';

const root = join(import.meta.dirname, '../../build/assets');

/** Tests begin the game hundreds of times. */
const texts = new Map<string, string>();

/**
 * The built assets, for a game without a browser:
 *
 *     StartEngine(new HeadlessHost(store, ReadBuiltAsset));
 */
export function ReadBuiltAsset(path: string): string | null {
    const known = texts.get(path);
    if (known !== undefined) return known;
    try {
        const text = readFileSync(join(root, path), 'utf8');
        texts.set(path, text);
        return text;
    } catch {
        return null;
    }
}
