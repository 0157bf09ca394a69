import { Answer } from '../../core/async/Answers';
import { host } from '../../engine/Engine';
import type { Photo } from '../../engine/Host';
import type { ISDKAlbum } from '../SDK';

/** The player's pictures are downloads. */
export class WebBrowserSDKAlbum implements ISDKAlbum {
    SaveImage({ Width, Height, Data }: Photo, state?: unknown) {
        if (Data?.length !== 4 * Width * Height) return Answer({ Success: false, state });
        host.system.SavePicture(Width, Height, Data);
        return Answer({ Success: true, state });
    }
}
