import type { C5Office_W1BuildingModel } from '#models';
import { Log } from '../../../core/Log';
import type { Point } from '../../../engine/DisplayNode';
import { ComeFrom, Guise } from '../../../engine/Guise';
import { LockTime } from '../../ChapterCtrl';
import { C5, C5Ctrl, DefineView, UIKeys } from '../C5';

const remarks = [
    'ModelIsIronTower',
    'ModelIsPyramid',
    'ModelIsClockTower',
    'ModelIsLeaningTower',
    'ModelIsOperaHouse',
] as const;

/** How far beside a model's middle it is still meant; they stand 238 apart. */
const Reach = 100;

/** Five models of famous buildings, above a drawer that nobody is to see. Two change places by two taps, or by a drag. */
export class C5Office_W1BuildingCtrl extends C5Ctrl<C5Office_W1BuildingModel> {
    private _chosen = -1;

    OnShow() {
        const { Buildings, DrawerSwitch } = this.ViewModel;
        DrawerSwitch.State = false;
        this.OnRow(Buildings.Group, this.OnModel);
        for (const [model, { Node: node }] of Buildings.Group.entries()) {
            this.OnNode(node, 'touch-move', ({ X, Y, StartX, StartY }) => {
                this.Carry(model, { x: X - StartX, y: Y - StartY });
            });
            this.OnNode(node, 'touch-end', ({ X }) => this.PutDown(model, X));
            this.OnNode(node, 'touch-cancel', () => this.PutDown(model));
        }
        this.OnClick('OpenDrawerBtn', this.OnFront);
        this.OnClick('CloseDrawerBtn', this.OnOpenDrawer);
        this.OnClick('ButtonBtn', () => C5.Pick('GreenButton'));
        this.Draw(this.Refresh);
    }

    private Refresh() {
        const { Buildings, BuilingPosGroup, CheckedGroup, ButtonBtn } = this.ViewModel;
        for (const [place, model] of C5.Progress.W1BuildingOrder.entries()) {
            const node = Buildings.Group[model]?.Node;
            if (!node) continue;
            node.X = BuilingPosGroup.Group[place]?.Node.X ?? node.X;
            node.SiblingIndex = place;
        }
        for (const [model, mark] of CheckedGroup.Group.entries()) mark.Node.Active = model === this._chosen;
        ButtonBtn.Node.Active = !C5.Picked('GreenButton');
    }

    private OnModel(model: number) {
        const remark = remarks[model];
        if (C5.Has('HAS_SORT_OFFICE_W1_BUILDING')) {
            if (remark) C5.Tip(remark);
        } else if (this._chosen === -1) this.Choose(model);
        else if (this._chosen !== model) this.Exchange(this._chosen, model);
    }

    private Choose(model: number) {
        this._chosen = model;
        this.Refresh();
    }

    /** The eye sees it follow the finger; it stands where it stood until it is put down beside another. */
    private Carry(model: number, { x: X, y: Y }: Point) {
        const node = this.ViewModel.Buildings.Group[model]?.Node;
        if (!node || C5.Has('HAS_SORT_OFFICE_W1_BUILDING')) return;
        node.SiblingIndex = Number.POSITIVE_INFINITY;
        node.Guise = Object.assign(new Guise(), { X, Y: Math.max(0, Y) });
    }

    private PutDown(model: number, x?: number) {
        const { Buildings } = this.ViewModel;
        const node = Buildings.Group[model]?.Node;
        if (!node?.Guise || C5.Has('HAS_SORT_OFFICE_W1_BUILDING')) return;
        const { X, Y } = node.Guise;
        node.Guise = null;
        const under = x === undefined ? -1 : Buildings.Group.findIndex(({ Node }) => Math.abs(Node.X - x) < Reach);
        if (under === -1 || under === model) ComeFrom(node, 0.2, { X, Y });
        else this.Exchange(model, under, { X, Y });
    }

    private Exchange(model: number, other: number, carried = { X: 0, Y: 0 }) {
        const { W1BuildingOrder: order } = C5.Progress;
        this.Choose(-1);
        C5.Sound('ModelsChangePlaces');
        if (!order.includes(model) || !order.includes(other)) {
            Log.Warning('【Office Buidling】 order need includes index and _lastSelectIndex');
            return;
        }
        const changed = order.map((one) => (one === model ? other : one === other ? model : one));
        const [node, otherNode] = [model, other].map((one) => this.ViewModel.Buildings.Group[one]?.Node);
        const way = (otherNode?.X ?? 0) - (node?.X ?? 0);
        if (node) ComeFrom(node, 0.25, { X: carried.X - way, Y: carried.Y });
        if (otherNode) ComeFrom(otherNode, 0.25, { X: way });
        C5.Progress.W1BuildingOrder = changed;
        if (!C5.Fits('C5_OFFICE_W1_BUIDLING_ORDER_ID', changed.join(','))) return;
        C5.Add('HAS_SORT_OFFICE_W1_BUILDING');
        this.After(LockTime, this.OpenDrawer);
    }

    private OnFront() {
        if (C5.Has('HAS_SORT_OFFICE_W1_BUILDING')) this.OpenDrawer();
        else C5.Tip('ModelsNeedSorting');
    }

    private OpenDrawer() {
        this.ViewModel.DrawerSwitch.State = true;
        C5.Sound('SecretDrawerOpens');
    }

    private OnOpenDrawer() {
        if (!C5.Picked('GreenButton')) {
            C5.Pick('GreenButton');
            return;
        }
        this.ViewModel.DrawerSwitch.State = false;
        C5.Sound('SecretDrawerCloses');
    }
}

export const C5Office_W1Building = DefineView(UIKeys.C5Office_W1Building, C5Office_W1BuildingCtrl);
