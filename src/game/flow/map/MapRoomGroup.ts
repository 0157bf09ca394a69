import { Component } from '../../../engine/Component';
import { MapRoomItem } from './MapRoomItem';

/** The rooms that are drawn on the map, open or not. */
export class MapRoomGroup extends Component {
    private _roomItems?: readonly MapRoomItem[];

    get RoomItems() {
        this._roomItems ??= this.Node.GetComponentsInChildren(MapRoomItem);
        return this._roomItems;
    }
}
