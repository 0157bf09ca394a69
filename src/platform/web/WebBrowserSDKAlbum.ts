import { Answer } from '../../core/Answers';
import { host } from '../../engine/Engine';
import type { ISDKAlbum, SDKImageData } from '../SDK';

/** The player's pictures are downloads. */
export class WebBrowserSDKAlbum implements ISDKAlbum {
    SaveImage({ Width, Height, Data }: SDKImageData, state?: unknown) {
        if (Data?.length !== 4 * Width * Height) return Answer({ Success: false, state });
        host.system.SavePicture(Width, Height, TurnOver(Data, 4 * Width));
        return Answer({ Success: true, state });
    }
}

/** The last row first. */
export function TurnOver(pixels: Uint8Array, row: number) {
    const turned = new Uint8ClampedArray(pixels.length);
    for (let at = 0; at < pixels.length; at += row) {
        turned.set(pixels.subarray(at, at + row), pixels.length - row - at);
    }
    return turned;
}
