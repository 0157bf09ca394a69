import { CommonBit, CommonBitMgr } from '../../src/state/CommonBitMgr';
import { CorridorGuideStep, GuidanceDataMgr } from '../../src/state/GuidanceDataMgr';
import type { Player } from '../Play';
import { Walk } from './Bedroom';

/** In the bedroom, with the phone in the hand. */
export async function TakePhone(player: Player, step = CorridorGuideStep.END) {
    await Walk(player);
    GuidanceDataMgr.Instance.CorridorStepForceSetup(step);
    CommonBitMgr.Instance.UnLock(CommonBit.PHONE, CommonBit.MAP).Clean();
    await player.Tap('PhoneBtn');
}
