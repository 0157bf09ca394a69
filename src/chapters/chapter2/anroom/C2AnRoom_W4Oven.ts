import type { C2AnRoom_W4OvenModel } from '#models';
import { Items } from '#names';
import type { TouchEvent } from '../../../engine/TouchEvent';
import { ItemService } from '../../../game/systems/items/ItemService';
import { SetItemButtonTransition } from '../../../widgets/buttons/UIButton';
import { LockTime } from '../../ChapterCtrl';
import { C2, C2Ctrl, DefineView, UIKeys } from '../C2';
import { CatchUpWithOven, FrameOfOvenClock } from './OvenClock';
import { BatterColor, IsBakedWell } from './Recipes';

const Images = 'Chapter2/AnRoom/W4/Images/img_chapter2_AnRoom_wall4_oven_cake_';

/** What comes out, by the cake's item. */
const pictures = new Map<number, string>([
    [Items.BasqueCake, 'cheese'],
    [Items.CocoaCake, 'coco'],
    [Items.MatchaCake, 'mocha'],
]);

/** The steps of a dial: from "off" all the way round. */
const Steps = 8;

/** A finger that moves farther than this turns a dial; it does not tap it. */
const Tremble = 24;

/** So near to a dial's middle, a finger points nowhere. */
const Hub = 20;

type Dial = 'Temperature' | 'Time';

/** The oven from near. Two dials, one cake; a spoiled one gives the batter back, for a heart. */
export class C2AnRoom_W4OvenCtrl extends C2Ctrl<C2AnRoom_W4OvenModel> {
    private readonly _steps = { Temperature: 0, Time: 0 };

    OnShow() {
        this.OnClick('OpenDoorBtn', this.OnDoor);
        this.OnClick('BakewareBtn', this.OnTray);
        this.OnClick('CakeBtn', this.OnCake);
        this.OnClick('AdjustBtn', this.OnPanel);
        this.OnDial('Temperature');
        this.OnDial('Time');
        this.OnClick('CloseAdjustBtn', () => this.ShowDials(false));
        this.OnClick('ConfirmBtn', this.OnBake);
        this.OnEvent('ITEM_DETAIL_CLOSE', (item, isPicked) => {
            if (isPicked && item === C2.Progress.GetCakeItemId) this.LeaveSoon();
        });
        this.ShowDials(false);
        this.OpenDoor(false);
        this.Draw(this.Refresh);
        this.PunishOnce();
        if (ItemService.Instance.HasPick(C2.Progress.GetCakeItemId) && !C2.Told('FirstBite')) this.LeaveSoon();
    }

    OnHide() {
        this.ViewModel.OvenAnimation.Stop();
    }

    /** 安婕 follows the smell into the kitchen: nobody has to look for her, cake in hand. */
    private LeaveSoon() {
        this.HoldInput(LockTime, this.Close);
    }

    /** A cake waits in the oven, good or spoiled. */
    private get HasCake() {
        return C2.Has('HAS_BAKE_CAKE') && !ItemService.Instance.HasPick(C2.Progress.GetCakeItemId);
    }

    private Refresh() {
        const { MoldNode, MoldBehindGlass, CakeBtn, CakeSprite, BakewareBtn } = this.ViewModel;
        const { Batter, BatterBehindGlass, Minutes } = this.ViewModel;
        const isSpoiled = C2.Has('HAS_BAKE_BAD_CAKE');
        MoldNode.Active = C2.Used('CakeBatter') && !C2.Has('HAS_BAKE_CAKE');
        MoldBehindGlass.Active = MoldNode.Active;
        Batter.Color = BatterBehindGlass.Color = BatterColor([C2.Progress.GetCakeItemId]);
        Minutes.Index = FrameOfOvenClock();
        CakeBtn.Node.Active = this.HasCake;
        SetItemButtonTransition(CakeBtn, !isSpoiled);
        // The tray stays in sight; it takes nothing while something stands on it.
        BakewareBtn.Interactable = !C2.Used('CakeBatter');
        if (!this.HasCake) return;
        const picture = isSpoiled ? 'broken' : (pictures.get(C2.Progress.GetCakeItemId) ?? 'broken');
        CakeSprite.SetSprite(this.Context.Res, `${Images}${picture}/spriteFrame`);
    }

    private OpenDoor(isOpen: boolean) {
        this.ViewModel.DoorSwitch.State = isOpen;
    }

    private OnDoor() {
        this.OpenDoor(true);
        C2.Sound('OvenDoorOpens');
    }

    private OnTray() {
        if (!C2.UseSelected('CakeBatter')) {
            C2.Tip('TrayWaitsForBatter');
            return;
        }
        this.OpenDoor(false);
        C2.Tip('OvenAwaitsDials');
    }

    private OnPanel() {
        if (!C2.Used('CakeBatter')) {
            C2.Tip('OvenClockRests');
            return;
        }
        this.Turn('Temperature', 0);
        this.Turn('Time', 0);
        this.ShowDials(true);
    }

    private ShowDials(isShown: boolean) {
        this.ViewModel.AdjustNode.Active = isShown;
    }

    /** A tap turns a dial on by a step. It points where a finger is that goes round it, or touches its marks. */
    private OnDial(dial: Dial) {
        const { Node: knob } = this.ViewModel[`${dial}Btn`];
        const { Node: marks } = this.ViewModel[`${dial}Marks`];
        const point = ({ X, Y }: TouchEvent) => {
            const { x, y } = knob.ToWorld({ x: 0, y: 0 });
            if (Math.hypot(X - x, Y - y) > Hub) this.Turn(dial, StepTowards(X - x, Y - y));
        };
        let isTurned = false;
        this.OnNode(marks, 'touch-start', point);
        this.OnNode(marks, 'touch-move', point);
        this.OnNode(knob, 'touch-start', () => {
            isTurned = false;
        });
        this.OnNode(knob, 'touch-move', (finger) => {
            isTurned ||= Math.hypot(finger.X - finger.StartX, finger.Y - finger.StartY) > Tremble;
            if (isTurned) point(finger);
        });
        this.OnClick(`${dial}Btn`, () => {
            if (!isTurned) this.Turn(dial, this._steps[dial] + 1);
        });
    }

    private Turn(dial: Dial, step: number) {
        this._steps[dial] = (step + Steps) % Steps;
        this.ViewModel[`${dial}Btn`].Node.Angle = (-360 / Steps) * this._steps[dial];
    }

    /** Saved before the oven is hot: whoever breaks off finds the cake done. */
    private OnBake() {
        const { Temperature: temperature, Time: time } = this._steps;
        if (C2.Has('HAS_BAKE_CAKE')) return;
        if (!temperature || !time) {
            C2.Tip('DialIsOff');
            return;
        }
        const isGood = IsBakedWell(C2.Progress.GetCakeItemId, temperature, time);
        C2.Progress.BakingTime = time;
        C2.Add('HAS_BAKE_CAKE');
        CatchUpWithOven();
        if (!isGood) C2.Add('HAS_BAKE_BAD_CAKE');
        this.ShowDials(false);
        this.OpenDoor(false);
        const { OvenAnimation } = this.ViewModel;
        C2.Sound('CakeBakes');
        OvenAnimation.Play('bake');
        this.HoldInput(OvenAnimation.Length('bake'), this.OnBaked);
    }

    private OnBaked() {
        this.PunishOnce();
        this.OpenDoor(true);
    }

    /** Each spoiled cake costs one heart, however often it is looked at. */
    private PunishOnce() {
        if (!C2.Has('HAS_BAKE_BAD_CAKE') || C2.Has('HAS_REDUCE_BAKE_BAD_CAKE_HEART')) return;
        C2.LoseHeart('WrongOvenSetting');
        C2.Add('HAS_REDUCE_BAKE_BAD_CAKE_HEART');
    }

    private OnCake() {
        if (C2.Has('HAS_BAKE_BAD_CAKE')) {
            C2.TakeBack('CakeBatter');
            C2.Forget('HAS_BAKE_BAD_CAKE');
            C2.Forget('HAS_REDUCE_BAKE_BAD_CAKE_HEART');
            C2.Forget('HAS_BAKE_CAKE');
            C2.Tip('BatterIsSaved');
        } else {
            ItemService.Instance.PickItem(C2.Progress.GetCakeItemId);
        }
    }
}

/** The mark that is nearest to this way from a dial's middle, clockwise from the top. */
function StepTowards(x: number, y: number) {
    return Math.round((Math.atan2(x, y) / (2 * Math.PI)) * Steps);
}

export const C2AnRoom_W4Oven = DefineView(UIKeys.C2AnRoom_W4Oven, C2AnRoom_W4OvenCtrl);
