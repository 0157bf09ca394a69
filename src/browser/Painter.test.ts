import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import type { Sheet } from '../engine/Host';

const cut = vi.fn(async (_: unknown, _x: number, _y: number, width: number, height: number) => ({
    width,
    height,
    close() {},
}));

beforeEach(() => {
    vi.stubGlobal(
        'Image',
        class {
            decode = async () => {};
        },
    );
    vi.stubGlobal('createImageBitmap', cut);
    vi.stubGlobal('navigator', { userAgent: '' });
});
afterEach(() => void vi.unstubAllGlobals());

/** A sheet as large as the screen. */
function Wall(path: string): Sheet {
    const box = [0, 0, 1680, 756] as const;
    return { path, svg: '<svg/>', size: [1680, 756], pieces: [{ sheet: [...box], at: [...box], box: [...box] }] };
}

test('what is about to be shown makes no room for others, the wall behind a close-up makes it last, and no frame is shown without what had to make it', async () => {
    const { Painter } = await import('./Painter');
    const painter = new Painter();
    const paint = (sheet: Sheet) =>
        new Promise<void>((done) => {
            painter.NextFrame();
            painter.Prepare(sheet, () => done());
        });
    const [covered, kept, forgotten] = [Wall('covered'), Wall('kept'), Wall('forgotten')];
    await paint(covered);
    await paint(kept);
    await paint(forgotten);
    for (let i = 0; i < 12; i++) await paint(Wall(`wall ${i}`));
    expect(painter.IsReady(kept)).toBe(true);
    painter.Cover(covered);
    await paint(Wall('one more'));
    painter.NextFrame();
    expect([covered, kept, forgotten].map((wall) => painter.IsReady(wall))).toEqual([true, true, false]);
    const show = (wall: Sheet) => {
        painter.NextFrame();
        for (const piece of wall.pieces) painter.Texture(wall, piece);
        return painter.IsWhole;
    };
    expect([show(kept), show(forgotten)]).toEqual([true, false]);
    await vi.waitFor(() => expect(show(forgotten)).toBe(true));
});

test('a graphics card that comes back gets all pictures again but the one that cannot be painted', async () => {
    const { Painter } = await import('./Painter');
    const painter = new Painter();
    for (const name of ['desk', 'lamp', 'door']) {
        await new Promise<void>((done) => painter.Prepare(Wall(name), () => done()));
    }
    const reported = vi.spyOn(console, 'error').mockImplementation(() => {});
    cut.mockClear();
    cut.mockRejectedValueOnce(new Error('no memory'));
    await painter.RepaintAll();
    expect([cut.mock.calls.length, reported.mock.calls.length]).toEqual([3, 1]);
    reported.mockRestore();
});
