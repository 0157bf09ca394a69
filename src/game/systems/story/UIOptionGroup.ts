import type { Timer } from '../../../core/time/Timer';
import { TimerMgr } from '../../../core/time/TimerMgr';
import { CloneBranch } from '../../../engine/assets/Build';
import { Component } from '../../../engine/Component';
import { UIOptionItem } from './UIOptionItem';

/** A choice of answers. The first tap counts; it is lit for a moment before anybody hears of it. */
export class UIOptionGroup extends Component {
    protected _template: UIOptionItem | null = null;
    /** Milliseconds. */
    protected _lightDuration = 1000;
    /** All that were ever needed, the template first; as many as `_count` are in use. */
    private _items: UIOptionItem[] = [];
    private _count = 0;
    private _light?: Timer;

    AddOption(text: string, onSelected: () => void) {
        const item = this._items[this._count] ?? this.NewItem();
        if (!item) return;
        this._count++;
        item.SetLight(false);
        item.SetOption(text, () => this.Select(item, onSelected));
        item.Node.Active = true;
    }

    /** A choice that is still lit is forgotten. */
    CleanOptions() {
        this.CancelLight();
        for (const item of this._items) item.Node.Active = false;
        this._count = 0;
    }

    override OnDisable() {
        this.CancelLight();
    }

    private NewItem() {
        const template = this._template;
        if (!template) return null;
        const item = this._items.length ? CloneBranch(template.Node).GetComponent(UIOptionItem) : template;
        if (!item) return null;
        item.Node.Parent = template.Node.Parent;
        this._items.push(item);
        return item;
    }

    private Select(item: UIOptionItem, onSelected: () => void) {
        item.SetLight(true);
        for (const each of this._items) each.Interactable = false;
        this._light = TimerMgr.Instance.AddDelayTimer(this._lightDuration, () => {
            this.CancelLight();
            onSelected();
        });
    }

    private CancelLight() {
        this._light?.Cancel();
        this._light = undefined;
        for (const item of this._items) {
            item.SetLight(false);
            item.Interactable = true;
        }
    }
}
