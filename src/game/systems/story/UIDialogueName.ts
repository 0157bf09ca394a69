import { EStoryPosition } from '../../../data/tables/StoryTables';
import { Component } from '../../../engine/Component';
import type { UIDialogueNameItem } from './UIDialogueNameItem';

/** The name plates of a dialogue, one for each side. No more than one is seen. */
export class UIDialogueName extends Component {
    protected _items: UIDialogueNameItem[] = [];

    ShowName(text: string, position: EStoryPosition) {
        for (const item of this._items) {
            if (text && position !== EStoryPosition.None && item.Position === position) item.Show(text);
            else item.Hide();
        }
    }

    HideAll() {
        for (const item of this._items) item.Hide();
    }

    ResetSpineStates() {
        for (const item of this._items) item.ResetSpineState();
    }
}
