import { CommonBit, CommonBitMgr } from '../../src/state/CommonBitMgr';
import { CorridorGuideStep, GuidanceDataMgr } from '../../src/state/GuidanceDataMgr';
import { StartAt } from './Saves';

/** In the bedroom, with the phone in the hand. */
export async function StartWithPhone(step = CorridorGuideStep.END) {
    const player = await StartAt('PowerUp');
    GuidanceDataMgr.Instance.CorridorStepForceSetup(step);
    CommonBitMgr.Instance.UnLock(CommonBit.PHONE, CommonBit.MAP).Clean();
    await player.Tap('PhoneBtn');
    await player.See('PhoneMainView');
    return player;
}
