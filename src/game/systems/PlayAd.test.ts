import { afterEach, expect, test, vi } from 'vitest';
import { StartWithSave } from '../../../tests/player/LoadedSave';
import { Async } from '../../core/async/Async';
import { EventDefine } from '../../core/events/EventDefine';
import { EventSingle } from '../../core/events/EventSingle';
import { Platform } from '../../core/Platform';
import { TimerMgr } from '../../core/time/TimerMgr';
import { AnySDK } from '../../platform/AnySDK';
import { AdType } from '../../platform/ISDKAd';
import { UIMgr } from '../../view/UIMgr';
import { PlayAd } from './PlayAd';

afterEach(() => vi.restoreAllMocks());

test('on WeChat the player shares instead, and is rewarded a second after coming back', () => {
    StartWithSave();
    vi.spyOn(Platform, 'IsWeChat', 'get').mockReturnValue(true);
    const share = new Async();
    vi.spyOn(AnySDK.Instance, 'SDKShare', 'get').mockReturnValue({ Share: () => share } as never);
    const [onCompleted, ad] = [vi.fn(), vi.fn()];
    EventSingle.Instance.On(EventDefine.SHOW_AD, null, ad);
    PlayAd({ type: AdType.Rewarded, onCompleted });
    share.Error = new Error('closed');
    share.Completed();
    TimerMgr.Instance.OnUpdate(0.9);
    expect([onCompleted.mock.calls.length, UIMgr.Instance.BlockInput.Node.Active]).toEqual([0, true]);
    TimerMgr.Instance.OnUpdate(0.2);
    expect([onCompleted.mock.calls.length, UIMgr.Instance.BlockInput.Node.Active]).toEqual([1, false]);
    expect(ad).not.toHaveBeenCalled();
});
