import { components } from '#components';
import { screens } from '#screens';
import { TimerMgr } from '../core/time/TimerMgr';
import { AudioExtTableRepository, AudioTableRepository } from '../data/tables/AudioTables';
import { BuildDrawing, RegisterComponents } from '../engine/assets/Build';
import { Component } from '../engine/Component';
import { assets, stage } from '../engine/Engine';
import { FillLists } from './gallery/FillLists';

/**
 * Puts a drawing on the empty stage, without its rules: `?drawing=Chapter1/Bedchamer/W1/Prefabs/C1Bedchamber_W1`. The
 * kit's controls are in Gallery, each on a card of its own.
 */
export async function ShowDrawing(path: string) {
    RegisterComponents(components);
    AudioTableRepository.Instance.Preload();
    AudioExtTableRepository.Instance.Preload();
    const [bundle = '', ...rest] = path.split('/');
    await (bundle === 'Gallery' ? import('#gallery') : screens[bundle]?.());
    assets.LoadBundle(bundle, (bundleError) => {
        if (bundleError) return console.error(bundleError);
        assets.Load(bundle, rest.join('/'), 'drawing', (error, drawing) => {
            if (!drawing) return console.error(error);
            assets.Hold(drawing);
            const { Root } = BuildDrawing(drawing);
            Root.AddComponent(Timers);
            stage.Root.Add(Root);
            FillLists(Root);
        });
    });
}

/** The game drives them otherwise. */
class Timers extends Component {
    override Update(seconds: number) {
        TimerMgr.Instance.OnUpdate(seconds);
    }
}
