import type { DisplayNode } from '../../engine/DisplayNode';
import { Label } from '../../engine/text/Label';
import { NodeContext } from '../../view/NodeContext';
import { BaseReuseItemCtrl, type IReuseViewModel } from '../../widgets/lists/BaseReuseItemCtrl';
import { CircleItemCtrl } from '../../widgets/lists/CircleItemCtrl';
import { UICircle } from '../../widgets/lists/UICircle';
import { UIFixedReuseList } from '../../widgets/lists/UIFixedReuseList';
import { UILiteList } from '../../widgets/lists/UILiteList';
import type { UINested } from '../../widgets/lists/UINested';
import { UIReuseLiteList } from '../../widgets/lists/UIReuseLiteList';

/** Without the rules of their screen, lists would be empty: they get numbers. */
export function FillLists(root: DisplayNode) {
    const number = (index: number, node: DisplayNode) => {
        const label = node.GetComponentInChildren(Label);
        if (label) label.Text = `${index + 1}`;
    };
    for (const list of root.GetComponentsInChildren(UIFixedReuseList)) {
        list.OnRedraw.on(number);
        list.Count = 40;
    }
    for (const list of root.GetComponentsInChildren(UILiteList)) {
        list.OnRedraw.on(number);
        list.Count = 6;
    }
    for (const list of root.GetComponentsInChildren(UIReuseLiteList)) {
        list.CtrlFactory = () => new RowCtrl();
        list.VMFactory = () => new RowParts();
        list.DataGetter = (index) => `${index + 1}`;
        list.Count = 40;
    }
    for (const wheel of root.GetComponentsInChildren(UICircle)) {
        const context = new NodeContext();
        wheel.SetUp({ ctrl: WheelCtrl, data: Object, context, onData: () => {}, onMatch: () => {} });
        wheel.Count = 12;
    }
}

class RowParts implements IReuseViewModel {
    Title: Label | null = null;

    OnInit(nested: UINested | null) {
        const title = nested?.Get('title');
        if (title instanceof Label) this.Title = title;
    }
}

class RowCtrl extends BaseReuseItemCtrl<RowParts> {
    override OnRefresh(data: string) {
        if (this.VM?.Title) this.VM.Title.Text = data;
    }
}

class WheelCtrl extends CircleItemCtrl<Record<string, unknown>, object> {
    override OnRefresh() {
        for (const part of Object.values(this.VM)) if (part instanceof Label) part.Text = `${this.Index + 1}`;
    }
}
