import type { GuidanceViewModel } from '#models';
import type { TipDefine } from '#numbers';
import { EventDefine } from '../../../core/events/EventDefine';
import { Platform } from '../../../core/Platform';
import {
    GuidanceStepPlatfromOffsetTableRepository,
    GuidanceStepPlatfromSizeTableRepository,
    type GuidanceStepTable,
    GuidanceStepTipTableRepository,
} from '../../../data/tables/GuidanceTables';
import type { DisplayNode, Point } from '../../../engine/DisplayNode';
import { stage } from '../../../engine/Engine';
import { DesignWidth } from '../../../engine/Stage';
import { DefineView } from '../../../view/DefineView';
import { TIP } from '../../../view/Tip';
import { UIBaseCtrl } from '../../../view/UIBaseCtrl';
import { UIKeys } from '../../../view/UIKeys';
import { UIWidget } from '../../../view/UIWidget';
import { FindControl } from './FindControl';
import { GuidanceContinue } from './Guidance';
import { EGuiandceHoleType, EGuidanceType, EGuidanceWidget, GuidanceStepDefine } from './GuidanceDefine';

export interface GuidanceViewIntent {
    readonly StepTable: Readonly<GuidanceStepTable>;
    /** Flashed when the player taps beside the hole. */
    readonly Tip?: TipDefine;
    readonly Layer?: string;
}

/** How far the frame reaches beyond its hole, and a hole beyond the control that it is cut for. */
const FRAME = 20;
const MARGIN = 4;
/** How far the hand reaches out from its hole. */
const HAND = 140;
/** What lies around the hole; and in the live room, where people go on talking that the player wants to read. */
const VEIL = '#140c24b8';
const LIGHT_VEIL = '#140c2448';
const AmongWords = [
    GuidanceStepDefine.PHONE_CHAT_REPLY,
    GuidanceStepDefine.PHONE_CHAT_FOLD,
    GuidanceStepDefine.PHONE_CHAT_BREAKING,
];

/**
 * One step of a tutorial: all is dim but the control that it speaks of. The table says where that is; where the
 * control stands elsewhere, hole, ring and words go along with it. When the player has to use the control but cannot
 * reach it, the tutorial steps aside, so that nobody is ever locked in.
 */
export class GuidanceViewCtrl extends UIBaseCtrl<GuidanceViewModel> {
    private _intent?: GuidanceViewIntent;
    /** The middle of the hole, how high it may be, and where the words stand, by the table. */
    private _hole: Point = { x: 0, y: 0 };
    private _height = 0;
    private _words: Point = { x: 0, y: 0 };

    OnShow(intent: GuidanceViewIntent) {
        const { OvalHole, RectHole, RoundRectHole, Blockinput } = this.ViewModel;
        for (const hole of [OvalHole, RectHole, RoundRectHole]) hole.onClick = (outside) => this.OnTap(outside);
        this.OnNode(Blockinput, 'touch-start', () => {});
        this.Listen(EventDefine.GUIDANCE_VIEW_UPDATE, this.OnUpdated);
        this.ShowStep(intent);
    }

    OnLateUpdate() {
        if (this._intent) this.Follow(this._intent.StepTable);
    }

    private OnUpdated(intent: GuidanceViewIntent) {
        if (intent.Layer) this.Context.UI.ForceChangedLayer(UIKeys.GuidanceView, intent.Layer);
        this.ShowStep(intent);
    }

    private OnTap(outside: boolean) {
        if (!this._intent) return;
        const { StepTable, Tip } = this._intent;
        if (outside && Tip) TIP(Tip);
        const isDone = outside
            ? StepTable.Type === EGuidanceType.BlockingUp_Fill
            : StepTable.Type !== EGuidanceType.Force;
        if (isDone) GuidanceContinue({ Step: StepTable.Id });
    }

    private ShowStep(intent: GuidanceViewIntent) {
        this._intent = intent;
        const step = intent.StepTable;
        const { OvalHole, RectHole, RoundRectHole, Blockinput, CircleEffect, RectTransform } = this.ViewModel;
        const isOval = step.HoleType === EGuiandceHoleType.Oval;
        for (const hole of [OvalHole, RectHole, RoundRectHole]) {
            hole.color = AmongWords.includes(step.Id) ? LIGHT_VEIL : VEIL;
        }
        OvalHole.Node.Active = isOval;
        RectHole.Node.Active = step.HoleType === EGuiandceHoleType.Rect;
        RoundRectHole.Node.Active = step.HoleType === EGuiandceHoleType.RoundRect;
        Blockinput.Active = step.Type >= EGuidanceType.BlockingUp_Hole;
        CircleEffect.Node.Active = isOval;
        CircleEffect.Node.Scale = step.EffectScale;
        RectTransform.Node.Active = !isOval;
        this.PlaceByTable(step);
        this.Follow(step);
    }

    private PlaceByTable(step: Readonly<GuidanceStepTable>) {
        const { TipLabel, SpineNode } = this.ViewModel;
        const offset = OnThisPlatform(
            GuidanceStepPlatfromOffsetTableRepository.Instance.GetByPk(step.PlatformOffsetId),
        );
        const size = OnThisPlatform(GuidanceStepPlatfromSizeTableRepository.Instance.GetByPk(step.PlatformSizeId));
        const { Node } = this.ShapeOf(step);
        const [width = 0, height = 0] = size?.length === 2 ? size : step.Size;
        Node.Resize(width, height);
        Node.SetAnchor(step.Anchor[0] ?? 0.5, step.Anchor[1] ?? 0.5);
        Node.MoveTo(step.Position[0] ?? 0, step.Position[1] ?? 0);
        Align(Node, step.Widget, step.Offset, offset);
        this._hole = MiddleOf(Node);
        this._height = height;

        const tip = GuidanceStepTipTableRepository.Instance.GetByPk(step.GuideTip);
        TipLabel.Text = tip?.Desc.replace(/【.*?】/g, '<color=#ffcf7a>$&</color>') ?? '';
        TipLabel.Align = (['left', 'center', 'right'] as const)[2 * (tip?.DescAnchor[0] ?? 0.5)] ?? 'center';
        if (tip) Align(TipLabel.Node, tip.Widget, tip.DescOffset, offset);
        this._words = { x: TipLabel.Node.X, y: TipLabel.Node.Y };
        SpineNode.Node.Active = Boolean(tip?.SpineDirection);
        SpineNode.Node.ScaleX = Math.sign(tip?.SpineDirection ?? 0) || 1;
    }

    private ShapeOf(step: Readonly<GuidanceStepTable>) {
        const { ShapeOval, ShapeRect, RoundShapeRect } = this.ViewModel;
        if (step.HoleType === EGuiandceHoleType.Oval) return ShapeOval;
        return step.HoleType === EGuiandceHoleType.Rect ? ShapeRect : RoundShapeRect;
    }

    /** Keeps the hole on the control, which may move and grow, and everything else at the hole. */
    private Follow(step: Readonly<GuidanceStepTable>) {
        const { Guide, CircleEffect, RectTransform, SpineNode, TipLabel } = this.ViewModel;
        const { Node: hole } = this.ShapeOf(step);
        const control = FindControl(step.Id);
        if (control) this.Fit(hole, control, step.HoleType === EGuiandceHoleType.Oval);
        const { x, y } = MiddleOf(hole);
        CircleEffect.Node.MoveTo(x, y);
        RectTransform.Node.MoveTo(x, y);
        RectTransform.Node.Resize(hole.Width + 2 * FRAME, hole.Height + 2 * FRAME);
        const side = SpineNode.Node.ScaleX;
        // At the edge of the screen the hand comes from the other side.
        if (side * x + hole.Width / 2 + HAND > DesignWidth / 2) SpineNode.Node.ScaleX = -side;
        SpineNode.Node.MoveTo(x + (SpineNode.Node.ScaleX * hole.Width) / 2, y);
        TipLabel.Node.MoveTo(this._words.x + x - this._hole.x, this._words.y + y - this._hole.y);
        Guide.Node.Active =
            step.Type >= EGuidanceType.BlockingUp_Hole || (!!control && this.Reaches(control, { x, y }));
    }

    /** An oval keeps its size, and its own place on a thing much larger than itself, such as a door. */
    private Fit(hole: DisplayNode, control: DisplayNode, isOval: boolean) {
        const box = control.BoxIn(this.ViewNode);
        // A button among lines is higher than its own, and the next one must not be cut.
        if (!isOval) hole.Resize(box.width + 2 * MARGIN, Math.min(box.height + 2 * MARGIN, this._height));
        const x = Near(this._hole.x, box.x + box.width / 2, box.width / 2 - hole.Width);
        const y = Near(this._hole.y, box.y + box.height / 2, box.height / 2 - hole.Height);
        hole.MoveTo(x + (hole.AnchorX - 0.5) * hole.Width, y + (hole.AnchorY - 0.5) * hole.Height);
    }

    /** Whether a tap in the hole would come to the control: another screen may lie between. */
    private Reaches(control: DisplayNode, place: Point) {
        const { x, y } = this.ViewNode.ToWorld(place);
        const found = stage.Pointer.Behind(this.ViewNode, x, y);
        return !!found && (found.listener.IsInside(control) || control.IsInside(found.listener));
    }
}

/** The wished place, or the nearest that is no farther than `room` from the middle. */
function Near(wish: number, middle: number, room: number) {
    const way = Math.max(0, room);
    return Math.min(middle + way, Math.max(middle - way, wish));
}

function MiddleOf(node: DisplayNode): Point {
    const { x, y, width, height } = node.BoxInParent;
    return { x: x + width / 2, y: y + height / 2 };
}

/** Distances are those to the left, right, top and bottom edge. */
function Align(node: DisplayNode, edges: number, distances: readonly number[], more: readonly number[] = []) {
    const { LEFT, RIGHT, TOP, BOTTOM } = EGuidanceWidget;
    const [left, right, top, bottom] = [LEFT, RIGHT, TOP, BOTTOM].map((edge, index) =>
        edges & edge ? (distances[index] ?? 0) + (more[index] ?? 0) : undefined,
    );
    node.GetComponent(UIWidget)?.Align({ left, right, top, bottom });
}

interface PlatformColumns {
    readonly BYTEDANCE_MINI_GAME: readonly number[];
    readonly WECHAT_GAME: readonly number[];
}

/** The mini-game platforms have buttons of their own on the screen, which ours make room for. */
function OnThisPlatform(row?: PlatformColumns) {
    if (Platform.IsWeChat) return row?.WECHAT_GAME;
    return Platform.IsBytedance ? row?.BYTEDANCE_MINI_GAME : undefined;
}

export const GuidanceView = DefineView(UIKeys.GuidanceView, GuidanceViewCtrl);
