import { TargetDefine } from '#numbers';
import { EventDefine } from '../../core/events/EventDefine';
import { EventSingle } from '../../core/events/EventSingle';
import { StoryDefine } from '../../data/StoryDefine';
import { AppDataMgr } from '../../state/AppDataMgr';
import { PhoneDataMgr } from '../../state/PhoneDataMgr';
import { PageKeys } from '../../view/PageKeys';
import { UIKeys } from '../../view/UIKeys';
import { CloseAllNear, OpenOver } from '../flow/Navigation';
import { StoryDialogue } from '../systems/story/StoryDialogue';

/** What a story brings about that was waiting for the phone to be put away. */
const consequences: Readonly<Record<number, () => void>> = {
    [StoryDefine.STORY_8]: () => {
        if (AppDataMgr.Instance.Far !== UIKeys.C1Bedchamber_W2.name) OpenOver(UIKeys.C1TransitionView);
        else EventSingle.Instance.Dispatch(EventDefine.C1_W2_ASHBIN_DOWN);
    },
    [StoryDefine.STORY_11]: () => EventSingle.Instance.Dispatch(EventDefine.SCENE_UNLOCK, PageKeys.PracticeRoom),
    [StoryDefine.STORY_21]: () => {
        EventSingle.Instance.Dispatch(EventDefine.ReceivePhoneMsg);
        PhoneDataMgr.Instance.NeedPopupHacker = true;
    },
    [StoryDefine.STORY_22]: () => EventSingle.Instance.Dispatch(EventDefine.C3_PHONE_INTO_DRESSING),
    [StoryDefine.STORY_25]: () => SetTarget(TargetDefine.Target_23),
    [StoryDefine.STORY_32]: () => SetTarget(TargetDefine.Target_34),
};

/** The phone has left the hand by itself, as for a call: whoever waited until it was put away goes on all the same. */
export function GoOnWithoutPhone() {
    EventSingle.Instance.Dispatch(EventDefine.PHONE_CLOSE);
    PlayPendingStory();
}

/** Plays the story that the chat room left for the time after it. */
export function PlayPendingStory() {
    const phone = PhoneDataMgr.Instance;
    const story = phone.NeedPlayStoryGroupId;
    if (story === 0) return;
    if (story === StoryDefine.STORY_25) CloseAllNear();
    StoryDialogue.Create(story)
        .OnCompleted(() => {
            consequences[phone.NeedPlayStoryGroupId]?.();
            phone.NeedPlayStoryGroupId = 0;
        })
        .Show();
}

function SetTarget(target: TargetDefine) {
    AppDataMgr.Instance.CurrentTargetId = target;
    EventSingle.Instance.Dispatch(EventDefine.TargetExpand);
}
