import { expect, test } from 'vitest';
import { StartWithSave } from '../../tests/player/LoadedSave';
import { GuidanceDataMgr, NewGameGuideStep } from './GuidanceDataMgr';
import { PhoneDataMgr, PhoneState } from './PhoneDataMgr';

test('phone and tutorials are saved under the names that older saves have, and a new game keeps the medal', () => {
    const store = StartWithSave();
    const stored = (key: string) => JSON.parse(JSON.parse(store.Get(`u1_${key}`) ?? '""'));
    const phone = PhoneDataMgr.Instance;
    phone.State = PhoneState.Connected;
    phone.NeedPlayStoryGroupId = -5;
    phone.hasWatchMedalAnim = true;
    phone.Write();
    expect(JSON.stringify(stored('PHONE_INFO'))).toBe(
        '{"_battery":20,"_state":2,"_newMessage":false,"_needPlayStoryGroupId":0,"_releaseMsg":false,' +
            '"_hasConnectRobot":false,"_needPopupHacker":false,"_needBreakingGuidance":false,' +
            '"_receivePhoneMsg":false,"_lastVote":0,"_hasWatchMedalAnim":true,"Dirty":false}',
    );
    phone.Reset();
    expect([phone.State, phone.hasWatchMedalAnim]).toEqual([PhoneState.Guide, true]);

    const guidance = GuidanceDataMgr.Instance;
    for (const step of [NewGameGuideStep.BACK, NewGameGuideStep.DOOR]) guidance.NewGameStepSetup(step);
    guidance.Write();
    expect(stored('GUIDANCE')).toEqual({ _newGameStep: 1, _corridorStep: 0, Dirty: false });
});
