import type { C4LingRoom_W3BoardModel } from '#models';
import { C4, C4Ctrl, DefineView, UIKeys } from '../C4';
import { AreCirclesRight, CircleAround, type EBuilding } from './MapPlaces';

const CircleColor = '#e0307c';
const LineWidth = 7;
const DrawTime = 0.9;

/** The board on which the city map is hung, and the compasses find the power station. */
export class C4LingRoom_W3BoardCtrl extends C4Ctrl<C4LingRoom_W3BoardModel> {
    /** The circle that the next one takes the place of. */
    private _next = 0;
    private _emptyTouches = 0;

    OnShow() {
        this.OnClick('BoardBtn', this.OnBoard);
        this.OnClick('RecycleMapBtn', () => C4.TakeBack('CityMap'));
        this.OnRow(this.Buildings, (place) => this.OnBuilding(place + 1));
        this._next = Math.max(0, C4.Progress.MapDrawPos.indexOf(-1));
        this.Draw(this.Refresh);
    }

    /** In the order of their numbers. */
    private get Buildings() {
        const { BuildingBtn1, BuildingBtn2, BuildingBtn3, BuildingBtn4 } = this.ViewModel;
        const { BuildingBtn5, BuildingBtn6, BuildingBtn7, BuildingBtn8 } = this.ViewModel;
        return [
            ...[BuildingBtn1, BuildingBtn2, BuildingBtn3, BuildingBtn4],
            ...[BuildingBtn5, BuildingBtn6, BuildingBtn7, BuildingBtn8],
        ];
    }

    private Refresh() {
        const { MapNode, RecycleMapBtn } = this.ViewModel;
        MapNode.Active = C4.Used('CityMap');
        RecycleMapBtn.Node.Active = MapNode.Active && !C4.Told('HiddenPowerBox');
        if (!this.IsMoving) for (const circle of C4.Progress.MapDrawPos.keys()) this.DrawCircle(circle);
    }

    /** `part`: how far the compasses have gone round. */
    private DrawCircle(circle: number, part = 1) {
        const { LineGraph1, LineGraph2, LineGraph3 } = this.ViewModel;
        const line = [LineGraph1, LineGraph2, LineGraph3][circle]?.Clear();
        const building = C4.Progress.MapDrawPos[circle] ?? -1;
        const centre = this.Buildings[building - 1]?.Node;
        if (!line || !centre) return;
        for (const [from, to] of CircleAround(building, centre, part)) line.Move(from.x, from.y).Line(to.x, to.y);
        line.Stroke(CircleColor, LineWidth);
    }

    private OnBoard() {
        if (C4.Used('CityMap')) this.MayDraw();
        else if (C4.UseSelected('CityMap')) C4.Tip('MapIsPinned');
        else C4.Tip(this._emptyTouches++ % 2 ? 'BoardHasNailHoles' : 'BoardLacksMap');
    }

    private OnBuilding(building: EBuilding) {
        if (!this.MayDraw() || C4.Progress.MapDrawPos.includes(building)) return;
        const circle = this._next;
        this._next = (circle + 1) % C4.Progress.MapDrawPos.length;
        C4.Progress.MapDrawPos = C4.Progress.MapDrawPos.with(circle, building);
        const movement = this.Tween(this).Run(DrawTime, (part) => this.DrawCircle(circle, part));
        this.Perform(movement);
        if (AreCirclesRight()) C4.Tip('CirclesMeet');
    }

    /** Says what is missing. */
    private MayDraw() {
        if (AreCirclesRight()) C4.Tip('CirclesMeet');
        else if (!C4.Has('LINGROOM_HAS_WATCH_LETTER', 'LINGROOM_HAS_WATCH_POSTCARD')) C4.Tip('PlacesAreUnknown');
        else if (!C4.IsSelected('Compasses')) C4.Tip('CirclesNeedCompasses');
        else return true;
        return false;
    }
}

export const C4LingRoom_W3Board = DefineView(UIKeys.C4LingRoom_W3Board, C4LingRoom_W3BoardCtrl);
