import { beforeEach, expect, test, vi } from 'vitest';
import { HeadlessHands } from '../../../tests/player/HeadlessHands';
import type { Player } from '../../../tests/player/Play';
import { EventDefine } from '../../core/events/EventDefine';
import { EventSingle } from '../../core/events/EventSingle';
import { MemoryStore } from '../../engine/headless/HeadlessHost';
import { AdType } from '../../platform/ISDKAd';
import { AdDataMgr } from '../../state/AdDataMgr';
import { NodeContext } from '../../view/NodeContext';
import { UIKeys } from '../../view/UIKeys';
import { PlayAd } from './PlayAd';
import { GiveSticker, type ShowStickerOption, ShowStickerTrailType } from './Stickers';

const { Skip } = ShowStickerTrailType;
let player: Player;
let context: NodeContext;

beforeEach(async () => {
    player = await HeadlessHands.Start(new MemoryStore());
    await player.See('LoginView');
    // The save is read after the sign-in.
    await player.Wait(2);
    context = new NodeContext();
});

/** An ad is watched, and its thanks are a sticker. */
function earn(option: Partial<ShowStickerOption> = {}) {
    let isShown = false;
    const reward = () => {
        isShown = GiveSticker(context.UI, { ShowType: Skip, ...option });
    };
    PlayAd({ type: AdType.Rewarded, onCompleted: reward });
    return isShown;
}

test('a watched ad shows its sticker once, keeps it, and lets the waiting go on', async () => {
    const done = vi.fn();
    expect(earn({ OnCompleted: done })).toBe(true);
    await player.See('UnlockStickerSprite', 0.5);
    // Whoever earns another one meanwhile gets it, and waits for nothing.
    expect(earn({ OnCompleted: done })).toBe(false);
    await player.Wait(3);
    expect(done).not.toHaveBeenCalled();
    await player.Wait(0.4);
    expect([done.mock.calls.length, await player.Sees('CommonStickerView')]).toEqual([1, false]);
    const { CurrentStickers } = AdDataMgr.Instance;
    expect(CurrentStickers).toHaveLength(2);
    await player.Restart();
    await player.See('LoginView');
    await player.Wait(2);
    expect(AdDataMgr.Instance.CurrentStickers).toEqual(CurrentStickers);
});

test.each([
    [true, 1],
    [false, 0],
])('a sticker that waits is sent off by its opener; asked to call back: %s', async (callsBack, calls) => {
    const done = vi.fn();
    earn({ OnCompleted: done, PlayNow: false, ShowPhone: false });
    await player.Wait(5);
    expect([await player.Sees('UnlockStickerSprite'), await player.Sees('PhoneSpine')]).toEqual([true, false]);
    EventSingle.Instance.Dispatch(EventDefine.AD_SHOW_STICKER_TRAILING, callsBack);
    await player.Wait(2);
    EventSingle.Instance.Dispatch(EventDefine.AD_SHOW_STICKER_TRAILING);
    await player.Wait(1.4);
    expect([done.mock.calls.length, await player.Sees('CommonStickerView')]).toEqual([calls, false]);
});

test('a sticker whose opener leaves goes with it, and the next one begins anew', async () => {
    const done = vi.fn();
    earn({ OnCompleted: done });
    await player.Wait(1.5);
    context.UI.Close(UIKeys.CommonStickerView);
    await player.Wait(3);
    expect(done).not.toHaveBeenCalled();
    earn({ OnCompleted: done });
    await player.See('UnlockStickerSprite', 0.3);
    await player.Wait(3.5);
    expect(done).toHaveBeenCalledTimes(1);
});
