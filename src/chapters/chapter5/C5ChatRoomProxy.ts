import type { Timer } from '../../core/time/Timer';
import { TimerMgr } from '../../core/time/TimerMgr';
import { AchievementDefine } from '../../data/AchievementDefine';
import { ChatRoomProxy, type ChatRoomProxyOptions } from '../../game/phone/chat/ChatRoomProxy';
import { ChapterTransitionType } from '../../state/ChapterType';
import { PhoneDataMgr } from '../../state/PhoneDataMgr';
import { C5 } from './C5';

/** Milliseconds until the player wonders where their words have gone. */
const WonderTime = 1000;

/** The hall is not safe. The player posts the plans of the building, and a shield swallows them until it is down. */
export class C5ChatRoomProxy extends ChatRoomProxy {
    readonly TransitionMsg = ChapterTransitionType.Chapter5;
    readonly TransitionVote = 0.87;
    readonly BreakingMsg = ChapterTransitionType.Chapter5;
    readonly BreakingVote = 0.87;
    readonly ReleaseMsg = ChapterTransitionType.Chapter5 + 1;
    readonly ReleaseVote = 0.87;
    private _wonder?: Timer;

    IsShowBreaking() {
        return true;
    }

    AllowReply() {
        return C5.Picked('BuildingPlans') && !C5.Used('BuildingPlans');
    }

    IsReleased() {
        return C5.Used('BuildingPlans');
    }

    OnReleaseCompleted() {
        C5.Target = 'None';
        C5.Raise('ACHIEVEMENT_ACHIEVED', AchievementDefine.ACHIEVEMENT_14);
    }

    override AllowShowReleaseMsg() {
        if (C5.Has('HAS_CLOSE_SHIELD')) return true;
        // They are news to everybody once the shield is down.
        PhoneDataMgr.Instance.ReleaseMsg = false;
        this._wonder?.Cancel();
        if (!C5.Told('SwallowedWords')) {
            this._wonder = TimerMgr.Instance.AddDelayTimer(WonderTime, () => this.Wonder());
        }
        return false;
    }

    override OnChatRoomHide() {
        this._wonder?.Cancel();
    }

    private Wonder() {
        C5.Story('SwallowedWords')
            .OnCompleted(() => C5.ShowTarget('LowerShield'))
            .Show();
    }
}

export const C5Chat: ChatRoomProxyOptions = { type: C5ChatRoomProxy };
