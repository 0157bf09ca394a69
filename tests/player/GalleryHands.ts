import { ShowDrawing } from '../../src/devtools/ShowDrawing';
import { StartEngine } from '../../src/engine/Engine';
import { HeadlessHost } from '../../src/engine/headless/HeadlessHost';
import { ReadBuiltAsset } from '../outside/DiskFiles';
import { HeadlessHands } from './HeadlessHands';
import { Player } from './Play';

/** Tries the kit's controls on a page of the gallery, without a screen. */
export class GalleryHands extends HeadlessHands {
    static async Open(page: string) {
        const hands = new GalleryHands();
        hands._host = new HeadlessHost(hands.store, ReadBuiltAsset);
        StartEngine(hands._host);
        await ShowDrawing(`Gallery/${page}`);
        return new Player(hands);
    }
}
