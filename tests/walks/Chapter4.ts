import { HintDefine } from '#numbers';
import { LingRoomA } from './LingRoomA';
import { LingRoomB } from './LingRoomB';
import { OnHint } from './Rule';
import { Studio4 } from './Studio4';

const {
    TakeEyeDrops,
    OpenBookcase,
    TakeCompasses,
    OpenDeskDrawer,
    TakeScissorsAndBowl,
    SetUpTestTubes,
    CallCatHome,
    SettleCat,
    OpenPendulumClock,
    TakeCatFood,
    RecordCat,
    TakeCable,
    ConnectPhone,
    RestoreRecording,
} = LingRoomA;
const { TakeSerum, SortSkincare, TakeBeautyLamp, HangMap, OpenPainting, DrawMapCircles, RestorePower } = LingRoomB;
const { TakeTestTubes, TakeBasket } = LingRoomB;

/** How each hint of the fourth chapter is followed. */
export const Chapter4 = {
    ...Studio4,

    TakeSerum,
    SortSkincare,
    TakeEyeDrops,

    // In the dark.
    TakeBeautyLamp,
    OpenBookcase,
    TakeCompasses,
    HangMap,
    OpenDeskDrawer,
    OpenPainting,
    DrawMapCircles,
    RestorePower,

    HearLeakedRecording: OnHint(HintDefine.Hint_96, async (player) => {
        await player.OpenApp('ChatRoom');
        await player.Tap('ShowDetailBtn');
        await player.Tap('AudioView/CloseBtn');
        await player.PutAway();
    }),

    // The cat has run away, and his voice is needed.
    TakeScissorsAndBowl,
    TakeTestTubes,
    SetUpTestTubes,
    TakeBasket,
    CallCatHome,
    SettleCat,
    OpenPendulumClock,
    TakeCatFood,
    RecordCat,

    TakeCable,
    ConnectPhone,
    RestoreRecording,
    /** The whole sentence, what was folded away beneath it, a call, and the fourth voice. */
    PostRecording: OnHint(HintDefine.Hint_108, async (player) => {
        if (await player.Sees('AnswerBtn')) {
            await player.Tap('AnswerBtn');
            return;
        }
        await player.PutAway();
        await player.Tap('PhoneBtn');
        if (await player.Sees('HackerPopupView')) {
            await player.Tap('HackerPopupView/ViewBtn');
            return;
        }
        await player.Tap('PhoneMainView/ChatRoom');
        if (await player.Sees('ReplyBtn')) {
            await player.Tap('ReplyBtn');
            await player.Tap('PhoneSelectItemView/ITEM_110');
            await player.Tap('ReleaseBtn');
            await player.Tap('SkipScrollBtn');
        }
        await player.PutAway();
    }),
};
