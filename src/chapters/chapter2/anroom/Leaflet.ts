import { C2 } from '../C2';

/** Whoever has opened the drawer knows what each medicine is for; with the rumour told, the way out is free again. */
export function TellLeaflet() {
    if (C2.Told('PictureLeaflet') || !C2.Has('ANW2_DRAWER_UNLOCK')) return;
    C2.Story('PictureLeaflet')
        .OnCompleted(() => {
            if (!C2.Told('CutFilm')) return;
            C2.FreeMap('Medicine');
            C2.Target = 'None';
        })
        .Show();
}
