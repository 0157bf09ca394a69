import { Component } from '../../../engine/Component';
import type { DisplayNode } from '../../../engine/DisplayNode';
import { UIButton } from '../../../widgets/buttons/UIButton';
import { KGUIEvent } from '../../../widgets/KGUIEvent';
import { ERoomKey } from '../ERoomKey';
import { BeatingMark } from './BeatingMark';

/** A room on the map. Its mark beats while the player has not been there. */
export class MapRoomItem extends Component {
    readonly OnClick = new KGUIEvent<[room: MapRoomItem]>();

    protected _roomKey = ERoomKey.BedRoom;
    protected _newFlag: DisplayNode | null = null;
    protected _selectFlag: DisplayNode | null = null;
    /** The water that drips there. */
    protected _leak: DisplayNode | null = null;
    private readonly _mark = new BeatingMark();

    get RoomKey() {
        return this._roomKey;
    }

    get IsNew() {
        return this._newFlag?.Active === true;
    }

    /** Whether the player stands there. */
    get IsSelect() {
        return this._selectFlag?.Active === true;
    }

    set IsSelect(isHere: boolean) {
        if (this._selectFlag) this._selectFlag.Active = isHere;
    }

    set IsLeaking(isLeaking: boolean) {
        if (this._leak) this._leak.Active = isLeaking;
    }

    SetNewState(isNew: boolean) {
        this._mark.Show(this._newFlag, isNew);
    }

    override OnEnable() {
        this.Node.On(UIButton.EventClick, () => this.OnClick.dispatch(this), this);
    }

    override OnDisable() {
        this.Node.OffOwner(this);
        this._mark.Stop();
    }
}
