import { Component } from '../../../engine/Component';
import type { DisplayNode } from '../../../engine/DisplayNode';
import type { UIButton } from '../../../widgets/buttons/UIButton';
import { KGUIEvent } from '../../../widgets/KGUIEvent';
import type { UISprite } from '../../../widgets/pictures/UISprite';

/** A spot that hides a picture until the right light falls on it. */
export interface UIBeautyEquipTarget {
    readonly button: UIButton;
    readonly sprite: UISprite;
    readonly triggerKey: string;
}

export interface UIBeautyEquipLight {
    /** As it is typed. */
    readonly key: string;
    readonly color: string;
}

/** A lamp with several lights, and spots to hold it over. Nothing that it shows outlasts the screen. */
export class UIBeautyEquip extends Component {
    protected _equip: DisplayNode | null = null;
    protected _equipLight: UISprite | null = null;
    /** Where the lamp is held, seen from the spot. */
    protected _equipOffset = { x: 200, y: -100 };
    protected _lights: readonly UIBeautyEquipLight[] = [];
    protected _targets: readonly UIBeautyEquipTarget[] = [];
    readonly OnSelected = new KGUIEvent();
    private _target: UIBeautyEquipTarget | null = null;

    /** False when the lamp has no such light. */
    SetLight(key: string) {
        const light = this._lights.find((one) => one.key === key);
        if (light && this._target) this.Shine(light, this._target);
        return light !== undefined;
    }

    override OnEnable() {
        this.Select(null);
        for (const target of this._targets) target.button.Node.On('click', () => this.Choose(target), this);
    }

    override OnDisable() {
        for (const { button } of this._targets) button.Node.OffOwner(this);
        this.Select(null);
    }

    private Choose(target: UIBeautyEquipTarget) {
        this.Select(target);
        this.OnSelected.dispatch();
    }

    private Select(target: UIBeautyEquipTarget | null) {
        this._target = target;
        for (const { sprite } of this._targets) sprite.Node.Active = false;
        if (this._equip) this._equip.Active = false;
    }

    private Shine({ key, color }: UIBeautyEquipLight, { button, sprite, triggerKey }: UIBeautyEquipTarget) {
        sprite.Node.Active = triggerKey === key;
        if (this._equipLight) this._equipLight.Color = color;
        if (!this._equip) return;
        this._equip.MoveTo(button.Node.X + this._equipOffset.x, button.Node.Y + this._equipOffset.y);
        this._equip.Active = true;
    }
}
