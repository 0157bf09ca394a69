import { Component } from '../../../engine/Component';
import type { DisplayNode } from '../../../engine/DisplayNode';
import { Tween } from '../../../engine/Tween';
import { KGUIEvent } from '../../../widgets/KGUIEvent';
import { UIButton } from '../../../widgets/UIButton';
import { ERoomKey } from '../ERoomKey';

/** A room on the map. Its mark beats while the player has not been there. */
export class MapRoomItem extends Component {
    readonly OnClick = new KGUIEvent<[room: MapRoomItem]>();

    protected _roomKey = ERoomKey.BedRoom;
    protected _newFlag: DisplayNode | null = null;
    protected _selectFlag: DisplayNode | null = null;
    private _pulse: Tween | null = null;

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

    SetNewState(isNew: boolean) {
        const mark = this._newFlag;
        this.StopPulse();
        if (!mark) return;
        mark.Active = isNew;
        if (!isNew) return;
        this._pulse = new Tween(mark)
            .To(0.5, { ScaleX: 1.2, ScaleY: 1.2 }, 'sineInOut')
            .To(0.5, { ScaleX: 1, ScaleY: 1 }, 'sineInOut')
            .Repeat();
        this._pulse.Start();
    }

    override OnEnable() {
        this.Node.On(UIButton.EventClick, () => this.OnClick.dispatch(this), this);
    }

    override OnDisable() {
        this.Node.OffOwner(this);
        this.StopPulse();
    }

    private StopPulse() {
        this._pulse?.Stop();
        this._pulse = null;
    }
}
