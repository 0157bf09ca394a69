import { afterEach, expect, test, vi } from 'vitest';
import type { Sheet } from '../engine/Host';

afterEach(() => void vi.unstubAllGlobals());

/** A sheet as large as the screen. */
function Wall(path: string): Sheet {
    const box = [0, 0, 1680, 756] as const;
    return { path, svg: '<svg/>', size: [1680, 756], pieces: [{ sheet: [...box], at: [...box], box: [...box] }] };
}

test('what is about to be shown does not make room for what is painted meanwhile', async () => {
    vi.stubGlobal(
        'Image',
        class {
            decode = async () => {};
        },
    );
    vi.stubGlobal('createImageBitmap', async (_: unknown, _x: number, _y: number, width: number, height: number) => ({
        width,
        height,
        close() {},
    }));
    vi.stubGlobal('navigator', { userAgent: '' });
    const { Painter } = await import('./Painter');
    const painter = new Painter();
    const paint = (sheet: Sheet) =>
        new Promise<void>((done) => {
            painter.NextFrame();
            painter.Prepare(sheet, () => done());
        });
    const [kept, forgotten] = [Wall('kept'), Wall('forgotten')];
    await paint(kept);
    await paint(forgotten);
    for (let i = 0; i < 11; i++) await paint(Wall(`wall ${i}`));
    expect(painter.IsReady(kept)).toBe(true);
    await paint(Wall('one more'));
    painter.NextFrame();
    expect([painter.IsReady(kept), painter.IsReady(forgotten)]).toEqual([true, false]);
});
