import { EventDefine } from '../../../core/events/EventDefine';
import { EventSingle } from '../../../core/events/EventSingle';
import { Component } from '../../../engine/Component';
import type { DisplayNode } from '../../../engine/DisplayNode';
import { UIButton } from '../../../widgets/buttons/UIButton';
import { KGUIEvent } from '../../../widgets/KGUIEvent';
import { BeatingMark } from './BeatingMark';

/** A room's button for maps that know by themselves which room it is. */
export class MapRoomElement extends Component {
    readonly ClickEvent = new KGUIEvent();

    protected _new: DisplayNode | null = null;
    protected _select: DisplayNode | null = null;
    private readonly _mark = new BeatingMark();

    /** Whether the player stands there. */
    get select() {
        return this._select?.Active === true;
    }

    set select(isHere: boolean) {
        if (this._select) this._select.Active = isHere;
    }

    Setup(isNew: boolean) {
        this._mark.Show(this._new, isNew);
    }

    override OnEnable() {
        this.Node.On(UIButton.EventClick, this.OnClick, this);
    }

    override OnDisable() {
        this.Node.OffOwner(this);
        this._mark.Stop();
    }

    private OnClick() {
        this.ClickEvent.dispatch();
        if (this._new?.Active) EventSingle.Instance.Dispatch(EventDefine.CLEAR_MAP_RED_DOT);
    }
}
