import { rmSync } from 'node:fs';
import { afterAll, expect, test, vi } from 'vitest';
import { desk } from './outside/Electron';

afterAll(() => rmSync(desk.folder, { recursive: true }));

test('the desktop opens the page, leaves its keys to the game, and answers from the first moment', async () => {
    // These two need the runtime's own types, which only the desktop's folder has.
    const start = (file: string) => import(/* @vite-ignore */ `../desktop/${file}`);
    await start('main.ts');
    await vi.waitFor(() => expect(desk.pages).toEqual(['game://page/index.html']));
    await start('preload.ts');
    expect(desk.menus).toEqual(process.platform === 'darwin' ? [] : [null]);
    const { bridge } = desk;
    bridge?.setFullScreen(true);
    expect(bridge?.isFullScreen()).toBe(true);
    const file = `${bridge?.files.writablePath}a`;
    expect([bridge?.files.WriteBytes(file, Uint8Array.of(0, 255)), bridge?.files.ReadBytes(file)]).toEqual([
        true,
        Uint8Array.of(0, 255),
    ]);
});
