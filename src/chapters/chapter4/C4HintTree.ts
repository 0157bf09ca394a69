import { Hints } from '#names';
import { HintNode } from '../../game/systems/hints/HintNode';
import { HintTree } from '../../game/systems/hints/HintTree';
import type { ItemName } from '../ChapterWords';
import { C4 } from './C4';
import { AreCirclesRight } from './lingroom/MapPlaces';

const has = (flag: keyof typeof C4.Flags) => () => C4.Has(flag);
const picked =
    (...items: ItemName[]) =>
    () =>
        C4.Picked(...items);
const used =
    (...items: ItemName[]) =>
    () =>
        C4.Used(...items);

/** From the gap in the picture to the call: what the player has to do, and what each step needs before. */
export function C4HintTree() {
    const album = new HintNode(Hints.OpenAlbum, has('STUDIO_W2_SCREEN_UNLOCKED'));
    const balloon = new HintNode(Hints.InflateBalloon, picked('RoundBalloon')).AddChild(
        new HintNode(Hints.TakeBalloon, picked('FlatBalloon')).AddChild(
            new HintNode(Hints.OpenStudioClock, picked('BalloonBoxKey')).AddChild(album),
        ),
        new HintNode(Hints.OpenBlackBox, has('STUDIO_W2_BLACK_BOX_UNLOCKED')).AddChild(
            new HintNode(Hints.OpenProjector, has('STUDIO_W2_PROJECTOR_UNLOCKED')).AddChild(album),
        ),
    );
    const standIn = new HintNode(
        Hints.BuildStandIn,
        used('SoftLightUmbrella', 'FakeBouquet', 'RoundBalloon', 'Veil'),
    ).AddChild(
        new HintNode(Hints.TakeBouquetAndUmbrella, picked('SoftLightUmbrella', 'FakeBouquet')),
        balloon,
        new HintNode(Hints.TakeVeil, picked('Veil')).AddChild(new HintNode(Hints.JoinPliers, picked('Pliers'))),
    );

    const eyeDrops = new HintNode(Hints.TakeEyeDrops, picked('EyeDrops')).AddChild(
        new HintNode(Hints.TakeSerum, picked('FaceSerum')),
        new HintNode(Hints.SortSkincare, picked('BedsideTableKey')),
    );

    const bookcase = new HintNode(Hints.OpenBookcase, has('LINGROOM_BOOKCASE_UNLOCKED')).AddChild(
        new HintNode(Hints.TakeBeautyLamp, picked('BeautyLamp')),
    );
    const deskDrawer = new HintNode(Hints.OpenDeskDrawer, has('LINGROOM_DESKTOP_DRAWER_UNLOCKED'));
    const light = new HintNode(Hints.RestorePower, has('LINGROOM_POWER_CONNECTED')).AddChild(
        new HintNode(Hints.TakeCompasses, picked('Compasses')).AddChild(bookcase),
        new HintNode(Hints.HangMap, used('CityMap')),
        deskDrawer,
        new HintNode(Hints.OpenPainting, has('LINGROOM_GESTURE_UNLOCKED')),
        new HintNode(Hints.DrawMapCircles, AreCirclesRight, KnowPlaces),
    );

    // Whoever has guessed the station has not yet seen how a cat is called home.
    const cat = new HintNode(Hints.CallCatHome, picked('Cat')).AddChild(
        bookcase,
        new HintNode(Hints.TakeScissorsAndBowl, picked('RedThreadScissors', 'EmptyCatBowl')).AddChild(deskDrawer),
        new HintNode(Hints.TakeBasket, picked('Basket')).AddChild(
            new HintNode(Hints.TakeTestTubes, picked('TestTubes')),
            new HintNode(Hints.SetUpTestTubes, used('TestTubeRack', 'TestTubes')),
        ),
    );
    const voice = new HintNode(Hints.RecordCat, () => C4.Used('CatFood') && C4.Has('LINGROOM_HAS_RECORDED')).AddChild(
        new HintNode(Hints.TakeCatFood, picked('CatFood')).AddChild(
            new HintNode(Hints.SettleCat, picked('RightDiamondHalf')).AddChild(cat),
            new HintNode(Hints.OpenPendulumClock, picked('LeftDiamondHalf')),
        ),
    );
    const answer = new HintNode(Hints.PostRecording).AddChild(
        voice,
        new HintNode(Hints.ConnectPhone, used('DataCable')).AddChild(
            new HintNode(Hints.TakeCable, picked('DataCable')),
        ),
        new HintNode(Hints.RestoreRecording, picked('RestoredRecording')),
    );

    const tree = new HintTree();
    const hearLeak = new HintNode(Hints.HearLeakedRecording, () => C4.Told('SplicedRecording'));
    tree.AddNode(standIn, eyeDrops, light, hearLeak, answer);
    return tree;
}

/** The hint names the three places, so that nobody need look for them any more. */
function KnowPlaces() {
    C4.Add('LINGROOM_HAS_WATCH_LETTER');
    C4.Add('LINGROOM_HAS_WATCH_POSTCARD');
}
