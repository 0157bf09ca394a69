import type { C2AnRoom_W4OvenModel } from '#models';
import { ItemDefine } from '../../../data/ItemDefine';
import type { DisplayNode } from '../../../engine/DisplayNode';
import type { TouchEvent } from '../../../engine/TouchEvent';
import { ItemService } from '../../../game/systems/ItemService';
import { Pull } from '../../../widgets/Pull';
import { UIAnimation } from '../../../widgets/UIAnimation';
import { SetItemButtonTransition } from '../../../widgets/UIButton';
import { C2, C2Ctrl, DefineView, UIKeys } from '../C2';
import { FrameOfOvenClock } from './OvenClock';
import { BatterColor, IsBakedWell } from './Recipes';

const Images = 'Chapter2/AnRoom/W4/Images/img_chapter2_AnRoom_wall4_oven_cake_';

/** What comes out, by the cake's item. */
const pictures = new Map<number, string>([
    [ItemDefine.ITEM_52, 'cheese'],
    [ItemDefine.ITEM_53, 'coco'],
    [ItemDefine.ITEM_54, 'mocha'],
]);

/** The steps of a dial: from "off" all the way round. */
const Steps = 8;

/** The oven from near. Two dials, one cake; a spoiled one gives the batter back, for a heart. */
export class C2AnRoom_W4OvenCtrl extends C2Ctrl<C2AnRoom_W4OvenModel> {
    private _temperature = 0;
    private _time = 0;
    private _isBaking = false;

    OnShow() {
        this.OnClick('OpenDoorBtn', this.OnDoor);
        this.OnClick('BakewareBtn', this.OnTray);
        this.OnClick('CakeBtn', this.OnCake);
        this.OnClick('AdjustBtn', this.OnPanel);
        this.OnDial('TemperatureBtn', (steps) => this.Turn(this._temperature + steps, this._time));
        this.OnDial('TimeBtn', (steps) => this.Turn(this._temperature, this._time + steps));
        this.OnClick('CloseAdjustBtn', () => this.ShowDials(false));
        this.OnClick('ConfirmBtn', this.OnBake);
        this.OnNode(this.ViewModel.OvenAnimation.Node, UIAnimation.EventFinished, this.OnBaked);
        this.OnEvent('ITEM_DETAIL_CLOSE', (item, isPicked) => {
            if (isPicked && item === C2.Progress.GetCakeItemId) this.LeaveSoon();
        });
        this.ShowDials(false);
        this.OpenDoor(false);
        this.Draw(this.Refresh);
        this.PunishOnce();
        if (ItemService.Instance.HasPick(C2.Progress.GetCakeItemId) && !C2.Told('STORY_20_1')) this.LeaveSoon();
    }

    OnHide() {
        this.ViewModel.OvenAnimation.Stop();
        this.Hold(false);
    }

    /** 安婕 follows the smell into the kitchen: nobody has to look for her, cake in hand. */
    private LeaveSoon() {
        this.CheckSoon(() => C2.CloseNear('C2AnRoom_W4Oven'));
    }

    /** A cake waits in the oven, good or spoiled. */
    private get HasCake() {
        return C2.Has('HAS_BAKE_CAKE') && !ItemService.Instance.HasPick(C2.Progress.GetCakeItemId);
    }

    private Refresh() {
        const { MoldNode, MoldBehindGlass, CakeBtn, CakeSprite, BakewareBtn } = this.ViewModel;
        const { Batter, BatterBehindGlass, Minutes } = this.ViewModel;
        const isSpoiled = C2.Has('HAS_BAKE_BAD_CAKE');
        MoldNode.Active = C2.Used('ITEM_51') && !C2.Has('HAS_BAKE_CAKE');
        MoldBehindGlass.Active = MoldNode.Active;
        Batter.Color = BatterBehindGlass.Color = BatterColor([C2.Progress.GetCakeItemId]);
        Minutes.Index = FrameOfOvenClock();
        CakeBtn.Node.Active = this.HasCake;
        SetItemButtonTransition(CakeBtn, !isSpoiled);
        // The tray stays in sight; it takes nothing while something stands on it.
        BakewareBtn.Interactable = !C2.Used('ITEM_51');
        if (!this.HasCake) return;
        const picture = isSpoiled ? 'broken' : (pictures.get(C2.Progress.GetCakeItemId) ?? 'broken');
        CakeSprite.SetSprite(this.Context.Res, `${Images}${picture}/spriteFrame`);
    }

    private OpenDoor(isOpen: boolean) {
        this.ViewModel.DoorSwitch.State = isOpen;
    }

    private OnDoor() {
        this.OpenDoor(true);
        C2.Sound('AUDIO_183');
    }

    private OnTray() {
        if (C2.UseSelected('ITEM_51')) this.OpenDoor(false);
    }

    private OnPanel() {
        if (!C2.Used('ITEM_51')) return;
        this.Turn(0, 0);
        this.ShowDials(true);
    }

    private ShowDials(isShown: boolean) {
        this.ViewModel.AdjustNode.Active = isShown;
    }

    /** A tap turns a dial on by a step; a finger that goes round it takes it along, also back. */
    private OnDial(dial: 'TemperatureBtn' | 'TimeBtn', turn: (steps: number) => void) {
        const { Node: node } = this.ViewModel[dial];
        const pull = new Pull((finger) => StepAt(node, finger), turn, Steps);
        this.OnNode(node, 'touch-start', (finger) => pull.Start(finger));
        this.OnNode(node, 'touch-move', (finger) => pull.Move(finger));
        this.OnClick(dial, () => {
            if (!pull.HasTurned) turn(1);
        });
    }

    private Turn(temperature: number, time: number) {
        const { TemperatureBtn, TimeBtn } = this.ViewModel;
        this._temperature = (temperature + Steps) % Steps;
        this._time = (time + Steps) % Steps;
        TemperatureBtn.Node.Angle = (-360 / Steps) * this._temperature;
        TimeBtn.Node.Angle = (-360 / Steps) * this._time;
    }

    /** Saved before the oven is hot: whoever breaks off finds the cake done. */
    private OnBake() {
        if (C2.Has('HAS_BAKE_CAKE') || !this._temperature || !this._time) return;
        const isGood = IsBakedWell(C2.Progress.GetCakeItemId, this._temperature, this._time);
        C2.Add('HAS_BAKE_CAKE');
        if (!isGood) C2.Add('HAS_BAKE_BAD_CAKE');
        this.ShowDials(false);
        this.OpenDoor(false);
        this.Hold(true);
        C2.Sound('AUDIO_185');
        this.ViewModel.OvenAnimation.Play('bake');
    }

    private OnBaked() {
        this.Hold(false);
        this.PunishOnce();
        this.OpenDoor(true);
    }

    /** Nothing can be touched while it bakes. */
    private Hold(isBaking: boolean) {
        if (isBaking === this._isBaking) return;
        this._isBaking = isBaking;
        C2.Raise(isBaking ? 'MASK_SHOW' : 'MASK_HIDE');
    }

    /** Each spoiled cake costs one heart, however often it is looked at. */
    private PunishOnce() {
        if (!C2.Has('HAS_BAKE_BAD_CAKE') || C2.Has('HAS_REDUCE_BAKE_BAD_CAKE_HEART')) return;
        C2.LoseHeart('IDOL_5');
        C2.Add('HAS_REDUCE_BAKE_BAD_CAKE_HEART');
    }

    private OnCake() {
        if (C2.Has('HAS_BAKE_BAD_CAKE')) {
            ItemService.Instance.RecycleItem(ItemDefine.ITEM_51);
            C2.Forget('HAS_BAKE_BAD_CAKE');
            C2.Forget('HAS_REDUCE_BAKE_BAD_CAKE_HEART');
            C2.Forget('HAS_BAKE_CAKE');
        } else {
            ItemService.Instance.PickItem(C2.Progress.GetCakeItemId);
        }
    }
}

/** Where a finger is on its way round a dial, clockwise from the top. */
function StepAt(dial: DisplayNode, { X: x, Y: y }: TouchEvent) {
    const middle = dial.ToWorld({ x: 0, y: 0 });
    return (Math.atan2(x - middle.x, y - middle.y) / (2 * Math.PI)) * Steps;
}

export const C2AnRoom_W4Oven = DefineView(UIKeys.C2AnRoom_W4Oven, C2AnRoom_W4OvenCtrl);
