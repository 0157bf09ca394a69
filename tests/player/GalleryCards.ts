import type { Point } from '../../src/engine/DisplayNode';
import type { Player } from './Play';

/** What a player does with a card of the gallery, and finds. */
type Step = (player: Player, card: string) => Promise<void>;

const tap =
    (part: string): Step =>
    (player) =>
        player.Tap(part);
const drag =
    (part: string, x: number, y = 0): Step =>
    (player) =>
        player.Drag(part, { x, y });
/** So slowly that nothing glides on. */
const pull =
    (part: string, x: number, y = 0): Step =>
    (player) =>
        player.Drag(part, { x, y }, 3);
const wait =
    (seconds: number): Step =>
    (player) =>
        player.Wait(seconds);
/** The card writes down what its control tells. */
const says =
    (words: string): Step =>
    (player, card) =>
        player.ReadOn(`${card}Says`, words);
const reads =
    (part: string, words: string): Step =>
    (player) =>
        player.ReadOn(part, words);
const sees =
    (part: string): Step =>
    (player) =>
        player.See(part);
const misses =
    (part: string): Step =>
    async (player) => {
        for (let waited = 0; await player.Sees(part); waited++) {
            if (waited > 50) player.Fail(`${part} is still there`);
            await player.Wait(0.1);
        }
    };

/** The steps bring a part to another place, or it goes there by itself. */
const moves =
    (part: string, ...steps: Step[]): Step =>
    async (player, card) => {
        let start: Point = { x: 0, y: 0 };
        await player.Watch(part, (at) => {
            start = at;
            return true;
        });
        for (const step of steps) await step(player, card);
        await player.Watch(part, ({ x, y }) => Math.hypot(x - start.x, y - start.y) > 3);
    };
/** The button for a control's next state, and the state that the card names. */
const next = (part: string, state: string): Step[] => [tap(`${part}Next`), says(state)];

/** For each card of each page, all that its control can do. A control is on a card, and a card is played. */
export const cards: Readonly<Record<string, Readonly<Record<string, readonly Step[]>>>> = {
    Rooms: {
        VoteMask: [...next('Leaning', 'OffsetX -30'), ...next('Leaning', 'OffsetX 0')],
        VoteBar: [moves('VotesMarker', ...next('Votes', 'Play')), ...next('Votes', 'Stop')],
        RoomElement: [
            ...[...next('House', 'Setup true'), sees('HouseNew'), tap('House'), says('ClickEvent')],
            ...[...next('House', 'Setup false'), misses('HouseNew'), ...next('Here', 'select true'), sees('HouseHere')],
        ],
    },
    Buttons: {
        Button: [tap('GoldBtn'), says('click')],
        PolygonButton: [tap('Star'), says('OnNodeClicked')],
        LongPress: [tap('Press'), says('long_press_end')],
        Skip: [tap('SkipBtn'), says('click')],
        TouchAnswer: [tap('Bell'), tap('Cushion')],
        Switch: [tap('Light'), says('stateChanged true'), tap('HandStar'), sees('HandOn')],
        SlideSwitch: [moves('SlideKnob', tap('Slide'))],
        Toggles: [tap('Tab2'), says('toggle-changed 1 true'), sees('Tab2On'), misses('Tab1On')],
        Checks: [tap('Check1'), says('check-changed 0 true'), sees('Check1On'), sees('Check2On')],
        OrderLock: [tap('Order3'), tap('Order1'), says('OnChanged 20'), ...next('Order', 'Reset'), misses('Order1On')],
        Nodes: [tap('Node2'), says('OnNodeClicked 1')],
        Serialize: [tap('Row3'), says('pressed 2')],
        ActiveController: [...next('Shown', 'Next'), sees('Shown2'), ...next('Shown', 'Next'), ...next('Shown', 'Pre')],
        Cover: [...next('Cover', 'HideCover'), misses('Cover1'), ...next('Cover', 'ShowCover'), sees('Cover2')],
        FloatingBall: [wait(3), tap('Ball'), says('click'), moves('Ball', drag('Ball', 200, 20))],
    },
    Pages: {
        Slider: [drag('VolumeKnob', 60), says('slide'), moves('VolumeKnob', ...next('Volume', 'Progress 0'))],
        StepSlider: [drag('StepKnob1', 60), says('SliderEvents 3,2'), moves('StepKnob1', ...next('Steps', 'Setup'))],
        Progress: [...next('Heart', 'Progress 1'), ...next('Bar', 'Progress 1')],
        Carousel: [tap('CardsNext'), says('OnIndexChanged 1'), drag('CardsWindow', -120), misses('CardsNext')],
        PageView: [
            ...[drag('PagesWindow', -120), says('OnIndexChanged 1'), ...next('Pages', 'DisableScroll true')],
            ...[drag('PagesWindow', -120), says('DisableScroll true')],
        ],
        PageTurn: [...next('Book', 'NextPage'), sees('Leaf2'), wait(1), ...next('Book', 'NextPage'), sees('Leaf3')],
        Swiper: [moves('Ring1', drag('Ring1', -92)), wait(0.5), moves('Ring3', tap('Ring3'))],
        BookGroup: [...next('Leaves', 'Show 1'), sees('BookC'), misses('BookA')],
        CardSwitch: [sees('SlideA'), ...next('Slides', 'SetSprite 1'), sees('SlideB'), misses('SlideA')],
        Zoom: [drag('LensPicture', 20), ...next('Lens', 'ResetView')],
        AudioFrame: [...next('Sound', 'Play'), sees('Playhead'), misses('Playhead')],
        AudioWave: [...next('Wave', 'Play'), wait(0.3), ...next('Wave', 'Stop')],
    },
    Lists: {
        ScrollView: [moves('SheetKnob', drag('SheetPicture', 0, 100)), ...next('Sheet', 'Pause')],
        ScrollBar: [moves('LongHandle', drag('LongPicture', -200))],
        VerticalList: [pull('Rows', 0, 120), wait(1), reads('Rows', '5')],
        HorizontalList: [pull('Things', -200), wait(1), reads('Things', '5')],
        LiteList: [...next('Few', 'Count 2'), misses('Few/3'), ...next('Few', 'Count 6'), reads('Few', '6')],
        ReuseLiteList: [
            reads('Many', '12'),
            pull('Many', 0, 100),
            wait(1),
            reads('Many', '16'),
            ...next('Many', 'Count'),
        ],
        Circle: [moves('Sign', drag('Wheel', 0, 60)), moves('Sign')],
        Layout: [moves('LineA', ...next('Line', 'Active true')), sees('LineB')],
        CircleLayout: [moves('Hour0', ...next('Clock', 'Radius 30'))],
        ResizeLayout: [moves('Span', ...next('Span', 'Active false'))],
        LabelGroup: [...next('Digits', 'SetLabels 4,2'), reads('Digit1', '4')],
    },
    Locks: {
        ClickLock: [tap('Chat'), says('100'), tap('Shape'), says('110'), tap('Colour'), says('111')],
        Clockwork: [(player) => player.Wind('Winder', 1, 60), says('DragEnd'), ...next('Winder', 'Reset')],
        CircleClock: [...next('Wall', 'InitView 8 30'), drag('Minutes', 2), says('LockEvent true')],
        GestureLock: [
            (player) => player.Trace('Point1', 'Point2', 'Point5'),
            ...[says('LockEvent 0,0,1,0,1,1'), ...next('Pattern', 'Restart')],
        ],
        SeatSwop: [drag('Seat1', 130), says('seat-state-update 231'), ...next('Seats', 'Reset 3,1,2')],
        DragScrollLock: [drag('DrumA', 0, 60), says('Password 33'), ...next('Drums', 'SetKeyValues 0,0')],
        NormalKey: [drag('Ruler', 0, 70), says('Password 1'), ...next('Strips', 'SetKeyValues 2')],
        LoopAndChet: [
            tap('FigureA'),
            says('Password_State_Changed'),
            reads('FigureA', '4'),
            ...next('Counted', 'Setup'),
        ],
        Keyboard: [tap('Pad65'), says('KeyEvent 1 a'), tap('Pad8'), says('KeyEvent 0')],
        EventKey: [tap('Touched'), says('TOUCH_CLICK'), drag('Touched', 50), says('TOUCH_DRAG_End')],
    },
    Drags: {
        CommonDrag: [drag('Handle', 50), says('Handle 3')],
        Drag: [moves('Free', drag('Free', 40, 20)), says('End')],
        DragItem: [drag('Piece2', 20, 10), says('dragged 1')],
        PicGrid: [moves('Tile', drag('Tile', 60, 40)), says('TOUCH_UP')],
        Pinch: [tap('Pinched'), says('PinchEnd')],
        Joystick: [drag('Thumb', 60, 20), says('OnChanged'), ...next('Thumb', 'Active false'), misses('Base')],
        Gesture: [tap('Veil'), says('click')],
        Drawingboard: [
            ...[drag('Board', 60, 40), ...next('Board', 'SetBrush 1')],
            ...[drag('Board', -60, 40), ...next('Board', 'Clear')],
        ],
        Eraser: [
            drag('Sponge', 140, -40),
            says('End'),
            tap('SpongeNext'),
            says('ProgressEvent'),
            wait(1),
            ...next('Paper', 'Clear'),
        ],
        Torch: [moves('Beam', drag('Dark', 60, 20))],
    },
    Movements: {
        Animation: [moves('Frog', ...next('Jump', 'Play hop')), says('clip-finished hop')],
        Spine: [moves('Moon'), ...next('Lamp', 'SetAnimation still')],
        Frames: [sees('Flip0'), sees('Flip1'), sees('Flip2')],
        PositionTween: [moves('WalkerBow'), ...next('Walker', 'Play')],
        RotateTween: [moves('TurnerBow'), ...next('Turner', 'Play')],
        ZoomTween: [wait(1), ...next('Grower', 'Play'), moves('GrowerBow')],
        BreatheTween: [moves('BreatherBow'), ...next('Breather', 'Play')],
        Twinkle: [misses('FlashStar'), sees('FlashStar'), ...next('Flash', 'StopTwinkle')],
        Rotate: [moves('SpinnerBow')],
        Scale: [moves('PulserBow')],
        Translate: [moves('DrifterBow')],
        Blink: [says('clip-finished flicker')],
        Particles: [...next('Bursts', 'LoadAndPlay')],
        BlinkEyes: [...next('Eyes', 'Play'), says('FINISHED')],
        Noise: [...next('Torn', 'play'), wait(0.5), ...next('Torn', 'stop')],
    },
    Pictures: {
        Sprites: [...next('Picture', 'Gray true'), ...next('Choice', 'Next'), sees('Choice1')],
        SpriteNumber: [...next('Score', 'num 15'), sees('Nines1'), sees('Threes2'), sees('Ones0')],
        Radio: [...next('Fitted', 'item_7'), ...next('Twins', 'item_7'), wait(0.5)],
        Gradient: [...next('Mixed', 'Direction 1'), ...next('Mixed', 'Direction 2'), ...next('Mixed', 'Direction 3')],
        CircleSprite: [sees('Porthole')],
        Split: [tap('LeftHalf'), says('click'), tap('RightHalf')],
        TextureLine: [...next('Threads', 'drawLine b'), ...next('Threads', 'drawLine a')],
        Mask: [tap('StarryBtn'), says('click'), ...next('Rounded', 'Radius 60'), ...next('Rounded', 'Radius 0')],
        RoundCorner: [...next('Plate', 'radius 40'), ...next('Plate', 'stroke false')],
        CornerSprite: [...next('Photo', 'Corners'), ...next('Photo', 'Corners')],
        RectDrawer: [sees('Frame')],
        DiggingHole: [tap('Hole1'), says('inside'), ...next('Hole', 'reverse true'), tap('Hole0'), says('outside')],
        Cats: [...next('Poses', 'SetRandomPos'), ...next('Poses', 'SetFixedPos'), sees('Pose1')],
        Video: [
            ...[tap('FilmNext'), says('ready-to-play'), ...next('Film', 'play'), wait(0.5)],
            ...[...next('Film', 'pause'), ...next('Film', 'resume')],
        ],
    },
    Texts: {
        Label: [...next('Plain', 'Text'), reads('Plain', 'another text')],
        RichText: [tap('StoryNext'), reads('Story', 'Somebody writes this.')],
        TypeWriter: [tap('TypedNext'), reads('Typed', 'key by key')],
        Writter: [tap('PenNext'), reads('Letter1', 'a first line'), tap('PenNext'), reads('Letter2', 'and a second')],
        CombinedLabel: [tap('EchoNext'), reads('Echo1', 'twice'), reads('Echo2', 'twice')],
        LongLabel: [reads('Tale', 'third'), tap('TaleNext'), reads('Tale', 'only one')],
        GridLabel: [...next('Scroll', 'content'), reads('Scroll', 'c')],
        Marquee: [says('shown hot off the press')],
        InputField: [(player) => player.Type('Words', '11235'), reads('WordsText', '11235')],
        HorizontalDanmaku: [...next('Comments', 'Hide'), ...next('Comments', 'Show'), reads('Sky', 'bravo')],
        CircularDanmaku: [...next('Cheers', 'Hide'), ...next('Cheers', 'Show'), reads('Fan', 'again')],
        Subtitles: [...next('Subtitles', 'Hide'), ...next('Subtitles', 'Show'), reads('Subtitle', 'then that')],
    },
};

/** Plays one card to its end; `after` comes between the steps, for whoever takes pictures. */
export async function PlayCard(player: Player, card: string, steps: readonly Step[], after = async () => {}) {
    for (const step of steps) {
        await step(player, card);
        await after();
    }
}
