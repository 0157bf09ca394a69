import { beforeEach, expect, test } from 'vitest';
import { SpriteFrame } from '../../engine/assets/Asset';
import { stage } from '../../engine/Engine';
import { lineCutPolygon } from '../../engine/Polygon';
import { UIButton } from '../buttons/UIButton';
import { UIPicDrag } from '../drags/UIPicDrag';
import { GridPoints, UIPicGrid } from '../drags/UIPicGrid';
import { PinchStatus, UIPinch } from '../drags/UIPinch';
import { UIZoom } from '../drags/UIZoom';
import { AddControl, AddNode, Listen, Press, StartBench } from '../TestBench';
import { SplitRender } from './SplitRender';
import { UIMask } from './UIMask';
import { UIRoundCorner } from './UIRoundCorner';
import { UIRoundCornerSprite } from './UIRoundCornerSprite';

beforeEach(() => {
    StartBench();
});

test('a grid reaches its right and upper edge, keeps within its box and spares what is filtered', () => {
    const box = { x: 0, y: 0, width: 250, height: 100 };
    const columns = (points: { x: number; y: number }[]) => points.filter((point) => point.y === 0).map(({ x }) => x);
    expect(columns(GridPoints(box, 100, [0, 0], null))).toEqual([0, 100, 200, 250]);
    expect(columns(GridPoints(box, 100, [-50, 0], null))).toEqual([0, 50, 150, 250, 250]);
    const filter = { x: 100, y: 0, width: 100, height: 50 };
    expect(columns(GridPoints(box, 100, [0, 0], filter))).toEqual([0, 250]);
    expect(GridPoints(box, 0, [0, 0], null)).toEqual([]);
});

test.each([0, 300])('a dragged picture sticks to a near point, and lands on the nearest (board at %i)', (x) => {
    const grid = AddControl(UIPicGrid, { radius: 10 }, AddNode('Board', undefined, x));
    grid.Node.Resize(400, 400);
    const magnet = AddNode('Magnet');
    const picture = AddControl(UIPicDrag, { grid, magnet }, grid.Node);
    picture.Node.Add(magnet);
    magnet.MoveTo(20, 0);
    // Points are taken when the grid is shown, the magnet's place when the picture is.
    grid.Node.Active = false;
    grid.Node.Active = true;
    const landed = Listen(picture, UIPicDrag.UIPICDRAG_EVENT_TOUCH_UP);
    const place = () => [picture.Node.X, picture.Node.Y];
    const { Pointer } = stage;
    Pointer.Down(1, x, 0);
    Pointer.Move(1, x + 73, 4);
    expect(place()).toEqual([80, 0]);
    Pointer.Move(1, x + 60, 4);
    expect(place()).toEqual([60, 4]);
    Pointer.Up(1, x + 60, 4);
    expect([place(), landed.length]).toEqual([[80, 0], 1]);
});

test('two fingers and the wheel mean the same, and one finger means nothing', () => {
    const pinch = AddControl(UIPinch);
    pinch.Node.Resize(800, 800);
    const heard: PinchStatus[] = [];
    pinch.on((status) => heard.push(status));
    const { Pointer } = stage;
    Pointer.MultiTouch = true;
    Pointer.Down(1, -50, 0);
    Pointer.Down(2, 50, 0);
    Pointer.Move(2, 90, 0);
    Pointer.Move(1, -10, 0);
    Pointer.Up(2, 90, 0);
    const { PinchStart, PinchingIn, PinchingOut, PinchEnd } = PinchStatus;
    expect(heard.splice(0)).toEqual([PinchStart, PinchingOut, PinchingIn, PinchEnd]);
    Pointer.Wheel(0, 0, 0, -1);
    Pointer.Wheel(0, 0, 0, 20);
    Pointer.Move(1, 60, 0);
    expect(heard).toEqual([PinchingOut, PinchingIn, PinchingIn]);
});

test('a picture in a window grows and moves, but never uncovers it', () => {
    const window = AddNode('Window');
    const picture = AddNode('Picture', window);
    const zoom = AddControl(UIZoom, { maskNode: window, pickNode: picture }, undefined, 500);
    const { Pointer } = stage;
    Pointer.Wheel(0, 0, 0, 100);
    expect(picture.Scale).toBe(1);
    for (let turn = 0; turn < 30; turn++) Pointer.Wheel(0, 0, 0, -100);
    expect(picture.Scale).toBe(2);
    Pointer.Down(1, 0, 0);
    Pointer.Move(1, 30, -80);
    expect([picture.X, picture.Y]).toEqual([30, -50]);
    zoom.ResetView();
    expect([picture.Scale, picture.X, picture.Y]).toEqual([1, 0, 0]);
});

test('a cut picture is touched within its outline only', () => {
    const piece = AddControl(SplitRender);
    const picture = new SpriteFrame(
        '',
        { path: '', svg: '', size: [200, 100], pieces: [] } as never,
        {
            at: [0, 0, 200, 100],
            box: [0, 0, 200, 100],
        } as never,
    );
    piece.spriteFrame = picture;
    expect([piece.Node.Width, piece.polygon[0], piece.polygon[2]]).toEqual([
        200,
        { x: -100, y: -50 },
        { x: 100, y: 50 },
    ]);
    const touched = Listen(piece, 'touch-start');
    piece.polygon = lineCutPolygon({ x: -150, y: -75 }, { x: 150, y: 75 }, piece.polygon)[0] ?? [];
    piece.spriteFrame = picture;
    Press(50, -40);
    Press(-50, 40);
    expect([piece.polygon.length, touched.length]).toEqual([3, 1]);
});

test('a mask of any outline lets neither see nor touch what stands outside it', () => {
    const mask = AddControl(UIMask);
    const clicks = Listen(AddControl(UIButton, {}, mask.Node), UIButton.EventClick);
    Press(40, 40);
    mask.polygon = [
        { x: -50, y: -50 },
        { x: 50, y: -50 },
        { x: -50, y: 50 },
    ];
    Press(40, 40);
    Press(-30, -30);
    expect(clicks.length).toBe(2);
});

test('a panel keeps to its node, and is round by a part of its shorter side', () => {
    const panel = AddControl(UIRoundCorner);
    panel.Node.Resize(101, 61);
    expect(panel.Steps[0]).toMatchObject({ do: 'rect', width: 101, height: 61, radius: 15 });
    panel.fill = false;
    expect(panel.Steps.length).toBe(2);
    panel.stroke = true;
    expect(panel.Steps.map((step) => step.do)).toEqual(['rect', 'stroke']);
});

test('each corner of a picture has its own ellipse, in parts of the picture or in its units', () => {
    const picture = AddControl(UIRoundCornerSprite, { corners: { leftTop: [0.5, 20], rightBottom: [30, 0.1] } });
    picture.Node.Resize(200, 100);
    const { corners, places } = picture.Triangles;
    const has = (x: number, y: number) => corners.some((corner) => Math.hypot(corner.x - x, corner.y - y) < 1e-6);
    expect([has(0, 50), has(-100, 30), has(-100, 50), has(70, -50), has(100, -40), has(100, 50)]).toEqual([
        true,
        true,
        false,
        true,
        true,
        true,
    ]);
    expect(places.every(({ x, y }) => x > -1e-6 && x < 1 + 1e-6 && y > -1e-6 && y < 1 + 1e-6)).toBe(true);
});
