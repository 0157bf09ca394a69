import { ImageSource, Texture, type TextureSource, type WebGLRenderer } from 'pixi.js';

/** Gives what lays pictures on the graphics card; each was cut out of a larger one. */
export async function OpenCard({ texture }: WebGLRenderer) {
    const isCut = await arrivesCut(texture);
    return (source: TextureSource) => {
        if (!isCut) source.resource = copy(source.resource);
        texture.initSource(source);
    };
}

/** Firefox lays there all that a picture was cut from: of two halves, the clear one comes in place of the black. */
async function arrivesCut(card: WebGLRenderer['texture']) {
    const canvas = document.createElement('canvas');
    Object.assign(canvas, { width: 2, height: 1 }).getContext('2d')?.fillRect(1, 0, 1, 1);
    const black = new Texture({ source: new ImageSource({ resource: await createImageBitmap(canvas, 1, 0, 1, 1) }) });
    const [, , , opacity = 0] = card.getPixels(black).pixels;
    black.destroy(true);
    // Against being recognised, some browsers blur what a page reads back.
    return opacity > 127;
}

function copy(piece: ImageBitmap) {
    const canvas = new OffscreenCanvas(piece.width, piece.height);
    canvas.getContext('2d')?.drawImage(piece, 0, 0);
    piece.close();
    return canvas.transferToImageBitmap();
}
