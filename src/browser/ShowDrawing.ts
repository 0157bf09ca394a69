import { components } from '#components';
import { LoadScreenCode } from '../app/ScreenCode';
import { BuildDrawing, RegisterComponents } from '../engine/assets/Build';
import { assets, stage } from '../engine/Engine';
import { Label } from '../engine/text/Label';
import { UIFixedReuseList } from '../widgets/UIFixedReuseList';

/** Puts a drawing on the empty stage, without its rules: `?drawing=Chapter1/Bedchamer/W1/Prefabs/C1Bedchamber_W1`. */
export async function ShowDrawing(path: string) {
    RegisterComponents(components);
    const [bundle = '', ...rest] = path.split('/');
    await LoadScreenCode(bundle);
    assets.LoadBundle(bundle, (bundleError) => {
        if (bundleError) return console.error(bundleError);
        assets.Load(bundle, rest.join('/'), 'drawing', (error, drawing) => {
            if (!drawing) return console.error(error);
            assets.Hold(drawing);
            const { Root } = BuildDrawing(drawing);
            stage.Root.Add(Root);
            for (const list of Root.GetComponentsInChildren(UIFixedReuseList)) fill(list);
            document.documentElement.dataset.drawing = path;
        });
    });
}

/** Without its rules a list would be empty. */
function fill(list: UIFixedReuseList) {
    list.OnRedraw.on((index, node) => {
        const label = node.GetComponentInChildren(Label);
        if (label) label.Text = `${index + 1}`;
    });
    list.Count = 40;
}
