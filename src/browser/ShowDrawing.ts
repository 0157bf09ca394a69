import { components } from '#components';
import { BuildDrawing, RegisterComponents } from '../engine/assets/Build';
import { assets, stage } from '../engine/Engine';

/** Puts a drawing on the empty stage, without its rules: `?drawing=Chapter1/Bedchamer/W1/Prefabs/C1Bedchamber_W1`. */
export function ShowDrawing(path: string) {
    RegisterComponents(components);
    const [bundle = '', ...rest] = path.split('/');
    assets.LoadBundle(bundle, (bundleError) => {
        if (bundleError) return console.error(bundleError);
        assets.Load(bundle, rest.join('/'), 'drawing', (error, drawing) => {
            if (!drawing) return console.error(error);
            assets.Hold(drawing);
            stage.Root.Add(BuildDrawing(drawing).Root);
            document.documentElement.dataset.drawing = path;
        });
    });
}
