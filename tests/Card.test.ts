import { expect, test } from 'vitest';
import { BrowserHands } from './player/BrowserHands';

/** As in Firefox: what was cut out of a picture is so on the page, but the graphics card gets all of the picture. */
function layWholes() {
    const wholes = new WeakMap<object, ImageBitmap>();
    const cut = window.createImageBitmap as (...words: unknown[]) => Promise<ImageBitmap>;
    const lay = WebGL2RenderingContext.prototype.texImage2D as (...words: unknown[]) => void;
    Object.assign(window, {
        createImageBitmap: async (picture: unknown, ...box: unknown[]) => {
            const piece = await cut(picture, ...box);
            if (box.length) wholes.set(piece, await cut(picture));
            return piece;
        },
    });
    Object.assign(WebGL2RenderingContext.prototype, {
        texImage2D(...words: unknown[]) {
            const source = words.at(-1);
            lay.apply(this, [...words.slice(0, -1), (source && wholes.get(source)) ?? source]);
        },
    });
}

test('each picture shows its own piece, also where the graphics card gets the whole sheet', async () => {
    const pictures: Buffer[] = [];
    for (const isOdd of [false, true]) {
        const { hands, player } = await BrowserHands.Start({
            prepare: async (page) => void (isOdd && (await page.addInitScript(layWholes))),
        });
        await player.See('LoginView');
        await player.Wait(3);
        pictures.push(await hands.Photograph());
        await player.Close();
    }
    expect(pictures[1]?.equals(pictures[0] ?? Buffer.of())).toBe(true);
});
