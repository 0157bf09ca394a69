import { Platform } from '../../../core/Platform';
import { host } from '../../../engine/Engine';
import type { ResProxy } from '../../../res/ResProxy';

/** The films of the story, by their assets. */
export const VideoDefine = {
    C2: 'Video/c2',
    C3: 'Video/c3',
    WakeUp: 'Video/WakeUp',
    Ending: 'Video/ending',
} as const;

/** The same films as files, by their paths at the place that a build names in `filmsUrl`. */
export const VideoRemoteDefine = {
    C2: '/wickfen/qlm3/client/video/c2.mp4',
    C3: '/wickfen/qlm3/client/video/c3.mp4',
    WakeUp: '/wickfen/qlm3/client/video/WakeUp.mp4',
    Ending: '/wickfen/qlm3/client/video/ending.mp4',
} as const;

/** Where a film comes from here: mini-games do not bring theirs along if their build knows a place for them. */
export function SourceOf(film: string) {
    const { filmsUrl } = host.system.settings;
    if (!filmsUrl || !Platform.IsMiniGame) return film;
    const names = Object.keys(VideoDefine) as (keyof typeof VideoDefine)[];
    const name = names.find((one) => VideoDefine[one] === film.replace(/#.*/, ''));
    return name ? filmsUrl.replace(/\/$/, '') + VideoRemoteDefine[name] : film;
}

/** Whether a film is a file, which comes while it plays, and not drawn. */
export function IsFile(source: string) {
    return /^(https?:|\/)/.test(source);
}

/** Has a film painted, and its sound at hand, while the player still watches something else. */
export function LoadFilmAhead(res: ResProxy, film: string) {
    const path = SourceOf(film).replace(/#.*/, '');
    if (IsFile(path)) return;
    res.Preload(path);
    res.LoadAsync(`${path}.sound`, 'sound', true);
}
