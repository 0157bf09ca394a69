import { HintDefine } from '#numbers';
import {
    CallCatHome,
    ConnectPhone,
    OpenBookcase,
    OpenDeskDrawer,
    OpenPendulumClock,
    RecordCat,
    RestoreRecording,
    SettleCat,
    SetUpTestTubes,
    TakeCable,
    TakeCatFood,
    TakeCompasses,
    TakeEyeDrops,
    TakeScissorsAndBowl,
} from './LingRoomA';
import { LingRoomB } from './LingRoomB';
import { OnHint } from './Rule';
import { Studio4 } from './Studio4';

const { TakeSerum, SortSkincare, TakeBeautyLamp, HangMap, OpenPainting, DrawMapCircles, RestorePower } = LingRoomB;
const { TakeTestTubes, TakeBasket } = LingRoomB;

/** How each hint of the fourth chapter is followed. */
export const Chapter4 = {
    ...Studio4,

    TakeSerum,
    SortSkincare,
    TakeEyeDrops: OnHint(HintDefine.Hint_87, TakeEyeDrops),

    // In the dark.
    TakeBeautyLamp,
    OpenBookcase: OnHint(HintDefine.Hint_89, OpenBookcase),
    TakeCompasses: OnHint(HintDefine.Hint_90, TakeCompasses),
    HangMap,
    OpenDeskDrawer: OnHint(HintDefine.Hint_92, OpenDeskDrawer),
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
    TakeScissorsAndBowl: OnHint(HintDefine.Hint_97, TakeScissorsAndBowl),
    TakeTestTubes,
    SetUpTestTubes: OnHint(HintDefine.Hint_99, SetUpTestTubes),
    TakeBasket,
    CallCatHome: OnHint(HintDefine.Hint_101, CallCatHome),
    SettleCat: OnHint(HintDefine.Hint_102, SettleCat),
    OpenPendulumClock: OnHint(HintDefine.Hint_103, OpenPendulumClock),
    TakeCatFood: OnHint(HintDefine.Hint_104, TakeCatFood),
    RecordCat: OnHint(HintDefine.Hint_105, RecordCat),

    TakeCable: OnHint(HintDefine.Hint_107, TakeCable),
    ConnectPhone: OnHint(HintDefine.Hint_106, ConnectPhone),
    RestoreRecording: OnHint(HintDefine.Hint_109, RestoreRecording),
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
