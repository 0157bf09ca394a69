import { AsyncResult } from '../../core/async/AsyncResult';
import { LogError } from '../../core/Log';
import { host } from '../../engine/Engine';
import type { Photo } from '../../engine/Host';
import type { PhonePort } from '../../engine/PhonePort';
import { ServiceType } from '../../sdk/Kinds';
import { ServiceSDK } from '../../sdk/ServiceSDK';
import type { IFileSystem } from '../files/IFileSystem';
import { AskService } from '../maker/AskService';
import type { ISDKAlbum, SDKAlbumResult } from '../SDK';

/** The phone's own album takes pictures from files. */
export class NativeSDKAlbum implements ISDKAlbum {
    constructor(
        private readonly _phone: PhonePort,
        private readonly _files: IFileSystem,
    ) {}

    SaveImage({ Width, Height, Data }: Photo, state?: unknown) {
        const saved = new AsyncResult<SDKAlbumResult>();
        const end = (error?: unknown) => {
            if (error) LogError('SaveImage', error);
            saved.Run(() => ({ Success: !error, state }));
        };
        const folder = `${this._files.USER_DATA_PATH}screenshots`;
        const made = this._files.ExistSync(folder) ? undefined : this._files.Mkdir(folder, true).Error;
        if (made || Data?.length !== 4 * Width * Height) {
            end(made ?? new Error('Not a picture of that size'));
            return saved;
        }
        const path = `${folder}/${NameByTime(new Date(host.clock.Now))}.png`;
        this._phone.WritePicture(path, Width, Height, Data, (error) => {
            if (error) end(error);
            else
                AskService(
                    'saveImageToPhoto',
                    () => SaveToPhotos(path),
                    () => true,
                ).On((kept) => end(kept.Error));
        });
        return saved;
    }
}

function SaveToPhotos(path: string) {
    const saving = ServiceSDK.getService(ServiceType.DeviceService).saveImageToPhoto?.(path);
    if (!saving) throw new Error('This phone has no album');
    return saving;
}

/** Year to second, and four digits of milliseconds. */
function NameByTime(time: Date) {
    const parts = [time.getMonth() + 1, time.getDate(), time.getHours(), time.getMinutes(), time.getSeconds()];
    const digits = parts.map((part) => String(part).padStart(2, '0')).join('');
    return `${time.getFullYear()}${digits}${String(time.getMilliseconds()).padStart(4, '0')}`;
}
