import { afterEach, expect, test, vi } from 'vitest';
import { DefaultDeviceService } from './DeviceService';

afterEach(() => vi.unstubAllGlobals());

const copied: string[] = [];
const setClipboardData = ({ data }: { data: string }) => void copied.push(`app ${data}`);
const writeText = async (text: string) => void copied.push(`page ${text}`);

test.each([
    ['a mini-game', { wx: { setClipboardData } }, 'app text'],
    ['a web page', { navigator: { clipboard: { writeText } } }, 'page text'],
    ['a place without a clipboard', { navigator: {} }, 'no clipboard here'],
])('%s copies what it can', (_, globals, expected) => {
    for (const [name, value] of Object.entries(globals)) vi.stubGlobal(name, value);
    try {
        new DefaultDeviceService({}).copyClipboard('text');
    } catch (error) {
        copied.push((error as Error).message);
    }
    expect(copied.at(-1)).toBe(expected);
});
