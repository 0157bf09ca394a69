import { HintDefine } from '../../src/data/HintDefine';
import { OnHint } from './Rule';

/** How each hint of the second chapter is followed. */
export const Chapter2 = {
    /** Something soft, before the strap tears. */
    LayMat: OnHint(HintDefine.Hint_23, async (player) => {
        await player.GoTo('C2PracticeRoom_W1');
        if (await player.Sees('MatBtn')) await player.Take('MatBtn');
        await player.Use('ITEM_22', 'GroundBtn');
    }),

    /** The note on the wall counts her hours in the sofa's colours. */
    TakeClip: OnHint(HintDefine.Hint_24, async (player) => {
        await player.GoTo('C2PracticeRoom_W2');
        if (await player.Sees('ClosedSofaBtn')) {
            await player.Tap('ClosedSofaBtn');
            for (const [key, digit] of ['4', '7', '2'].entries()) await player.TurnTo(`Tile${key + 1}`, digit);
        }
        await player.Take('ItemBtn');
    }),

    FreeAn: OnHint(HintDefine.Hint_25, async (player) => {
        await player.GoTo('C2PracticeRoom_W1');
        if (await player.Sees('IDCardBtn')) await player.Take('IDCardBtn');
        await player.Tap('BoxBtn');
        if ((await player.Sees('ZipperBtn')) && !(await player.Sees('PinSpriteNode'))) {
            await player.Use('ITEM_24', 'ZipperBtn');
        }
        if (await player.Sees('ZipperBtn')) await player.Tap('ZipperBtn');
        if (await player.Sees('ScissorsBtn')) await player.Take('ScissorsBtn');
        await player.Tap('BackBtn');
        await player.Tap('YogaBtn');
        await player.Use('ITEM_23', 'LegBtn');
    }),
};
