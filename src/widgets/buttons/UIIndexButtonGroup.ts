import type { Component } from '../../engine/Component';
import type { DisplayNode } from '../../engine/DisplayNode';
import { UIButton } from './UIButton';

type Listener = (index: number) => void;

/** One button of a row, which tells its place when it is pressed. */
export class UIIndexButton {
    private _listener: Listener | null = null;

    constructor(
        private readonly _node: DisplayNode,
        private readonly _index: number,
    ) {}

    AddListener<Owner>(listener: (this: Owner, index: number) => void, owner?: Owner) {
        this._listener = (index) => listener.call(owner as Owner, index);
        this._node.On(UIButton.EventClick, this.OnClick, this);
    }

    RemoveListener() {
        this._listener = null;
        this._node.Off(UIButton.EventClick, this.OnClick, this);
    }

    private OnClick() {
        this._listener?.(this._index);
    }
}

/** One listener for a row of buttons. */
export class UIIndexButtonGroup {
    private readonly _buttons: readonly UIIndexButton[];

    constructor(buttons: readonly Component[]) {
        this._buttons = buttons.map((button, index) => new UIIndexButton(button.Node, index));
    }

    AddListener<Owner>(listener: (this: Owner, index: number) => void, owner?: Owner) {
        for (const button of this._buttons) button.AddListener(listener, owner);
    }

    RemoveListener() {
        for (const button of this._buttons) button.RemoveListener();
    }
}
