import { Log, LogError } from '../core/Log';
import { StringDefine } from '../data/StringDefine';
import type { Box } from '../engine/DisplayNode';
import { host } from '../engine/Engine';
import type { Photo } from '../engine/Host';
import { AnySDK } from '../platform/AnySDK';
import { SDKAuthorizeState } from '../platform/SDK';
import { Ask } from './Ask';
import { Toast } from './Toast';

let isRunning = false;

/** Puts what is seen in that place into the player's album, and tells them how it went. Two wishes at once are one. */
export function ScreenshotAndSave(box: Box) {
    if (isRunning) return;
    isRunning = true;
    host.pictures.Photograph(box, (error, photo) => {
        isRunning = false;
        if (photo) AskForAlbum(photo, true);
        else {
            LogError('Screenshot', error);
            Toast(StringDefine.SCREENSHOT_FAILED.ToLocalString());
        }
    });
}

/** Who has just said no knows why nothing was saved; who said it long ago may go to the settings, once. */
function AskForAlbum(photo: Photo, offersSettings: boolean) {
    AnySDK.Instance.SDKAuthorize.AuthorizeWritePhotosAlbum().On(({ Result: state }) => {
        if (state === SDKAuthorizeState.Success) Save(photo);
        else if (state === SDKAuthorizeState.Reject) Log.Info('用户主动拒绝了授权');
        else if (state === SDKAuthorizeState.Fail && offersSettings) OfferSettings(photo);
        else Toast(StringDefine.PHOTOS_ALBUM_AUTHORIZE_FAILED.ToLocalString());
    });
}

function OfferSettings(photo: Photo) {
    const { Tip, PHOTOS_ALBUM_AUTHORIZE_TIP, Go_To } = StringDefine;
    const open = () => AnySDK.Instance.SDKAuthorize.OpenAuthorizeSetting().On(() => AskForAlbum(photo, false));
    const look = { Title: Tip.ToLocalString(), CloseOption: {} };
    Ask(PHOTOS_ALBUM_AUTHORIZE_TIP.ToLocalString(), [Go_To, open], undefined, look);
}

function Save(photo: Photo) {
    AnySDK.Instance.SDKAlbum.SaveImage(photo).On(({ Result }) => {
        const { SCREENSHOT_SAVE_SUCCESS, SCREENSHOT_SAVE_FAILED } = StringDefine;
        Toast((Result?.Success ? SCREENSHOT_SAVE_SUCCESS : SCREENSHOT_SAVE_FAILED).ToLocalString());
    });
}
