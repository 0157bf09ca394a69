import { KeyValue } from '../../../core/KeyValue';
import { Log } from '../../../core/Log';
import { EParamKeys } from '../../../data/remote/RemoteConfigKeys';
import { RemoteConfigMgr } from '../../../data/remote/RemoteConfigMgr';
import { EndingVideoTableRepository } from '../../../data/tables/FlowTables';
import { ItemService } from '../../systems/items/ItemService';
import { VideoDefine } from '../video/VideoDefine';

/** Which ending belongs to the shoes that were saved and the cake that was baked; without them it is the first. */
export function ChooseEnding() {
    const endings = EndingVideoTableRepository.Instance.GetAll();
    const own = endings.find(({ Items }) => ItemService.Instance.HasUse(...Items));
    if (own) Log.Debug(`Ending: ${own.Video}`);
    else Log.Warning(`Ending video not found, use default: ${endings[0]?.Video}`);
    return own ?? endings[0];
}

type Ending = NonNullable<ReturnType<typeof ChooseEnding>>;

/** The drawn film, with the two halves of that ending. */
export function DrawnEnding({ Items }: Ending) {
    return `${VideoDefine.Ending}#${Items.map((item) => `Item${item}`).join()}`;
}

/** Where that ending lies as a file; nothing where this game is served without any. */
export function AddressOf({ Video }: Ending) {
    const place = RemoteConfigMgr.Instance.GetParamValue(EParamKeys.ENDING_VIDEO_CDN) || KeyValue.EndingVideoCDN;
    return place && `${place.replace(/\/?$/, '/')}${Video}`;
}

/** "1.50 K"; nothing when nobody knows. */
export function SizeText(bytes: number) {
    if (!(bytes > 0)) return undefined;
    const units = ['B', 'K', 'M', 'G'];
    let size = bytes;
    while (size > 1024 && units.length > 1) {
        size /= 1024;
        units.shift();
    }
    return `${size.toFixed(2)} ${units[0]}`;
}
