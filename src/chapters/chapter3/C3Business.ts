import { Dialogues } from '#names';
import { AchievementDefine } from '../../data/AchievementDefine';
import { CloseAllNear, RunPage } from '../../game/flow/Navigation';
import { ApplicationDefine, type PhoneMainIntent } from '../../game/phone/PhoneMainIntent';
import { AppDataMgr } from '../../state/AppDataMgr';
import { PhoneDataMgr, PhoneState } from '../../state/PhoneDataMgr';
import { PageKeys } from '../../view/PageKeys';
import { TransitionDataMgr } from '../../view/TransitionDataMgr';
import { CommonPopupSpritePath } from '../Pictures';
import { C3, ChapterBusiness, UIKeys } from './C3';

/** The phone rings: somebody has dug out old posts, and in them 方纺 is a bully. The flowers have their water by then. */
export function LeakPosts() {
    C3.Target = 'None';
    const phone = PhoneDataMgr.Instance;
    phone.State = PhoneState.Bullying;
    phone.NewMessage = true;
    C3.Raise('ReceivePhoneMsg');
}

/** What leads from one room to the other: the posts and their missing halves, her trousers, and a gift. */
export class C3Business extends ChapterBusiness {
    override OnEnable() {
        this.OnEvent('C3_FANG_VIDEO_COMPLETED', () => C3.Add('HAS_WATCH_VIDEO'));
        this.OnEvent('C3_WATCH_GIFT_STORY', this.TellOfGift);
        this.OnEvent('ON_COMMON_POPUP_CLOSED', ({ path }) => {
            if (path === CommonPopupSpritePath.C3DressingCloth) this.FinishDress();
        });
        this.OnEvent('PHONE_CLOSE', () => {
            if (C3.Has('PHONE_SUBMIT_RECORD')) this.TellOfTrousers();
        });
        if (C3.Has('PHONE_SUBMIT_RECORD')) this.TellOfTrousers();
        else if (C3.Has('FANGROOM_WATER_PIPE_HAS_CONNECTED')) this.GoOnWithPosts();
    }

    /** For those who left the game before they had heard what 方纺 says to the posts. */
    private GoOnWithPosts() {
        const phone = PhoneDataMgr.Instance;
        if (phone.State !== PhoneState.Bullying) {
            CloseAllNear();
            LeakPosts();
        } else if (phone.NewMessage || C3.Told('CutPosts')) {
            return;
        } else if (phone.NeedBreakingGuidance) {
            const intent: PhoneMainIntent = { app: ApplicationDefine.ChatRoom };
            this.Context.UI.OpenAsync(UIKeys.PhoneMainView, intent);
        } else {
            if (phone.NeedPlayStoryGroupId === Dialogues.CutPosts) phone.NeedPlayStoryGroupId = 0;
            CloseAllNear();
            C3.Story('CutPosts')
                .OnCompleted(() => C3.ShowTarget('OpenOldAccount'))
                .Show();
        }
    }

    private TellOfTrousers() {
        if (C3.Told('WhyFangCutTrousers')) {
            if (!C3.Told('DressForFang')) this.GoToTailor();
            return;
        }
        C3.Target = 'None';
        C3.Raise('ACHIEVEMENT_ACHIEVED', AchievementDefine.ACHIEVEMENT_7);
        CloseAllNear();
        C3.Story('WhyFangCutTrousers')
            .SetNotResetBGMOnCompleted(true)
            .OnCompleted(() => this.GoToTailor())
            .Show();
    }

    /** She gives her trousers away where they will be cut. */
    private GoToTailor() {
        const wall = UIKeys.C3DressingRoom_W2;
        const go = () => RunPage(PageKeys.DressingRoom, wall) ?? C3.OpenFar('C3DressingRoom_W2');
        if (AppDataMgr.Instance.Far === wall.name) this.GiveTrousers();
        // Whoever continues the game comes out of a fade already, and a second one would not be heard.
        else if (TransitionDataMgr.Instance.InShady) go()?.On(() => this.GiveTrousers());
        else C3.Fade(go, () => this.GiveTrousers());
    }

    private GiveTrousers() {
        CloseAllNear();
        C3.Story('DressForFang')
            .OnCompleted(() => {
                C3.Pick('FangTrousers');
                C3.Pick('DressSketch');
                C3.ShowTarget('FinishDress');
            })
            .Show();
    }

    /**
     * The dress is hers once it has been looked at. Whoever goes straight to another room keeps the goal, for she waits
     * at the sewing table.
     */
    private FinishDress() {
        CloseAllNear();
        if (C3.Picked('DressSketch')) C3.Use('DressSketch');
        C3.Add('SEWING_STEP3');
    }

    private TellOfGift() {
        CloseAllNear();
        C3.Use('UnopenedGift');
        C3.Target = 'None';
        C3.Raise('ACHIEVEMENT_ACHIEVED', AchievementDefine.ACHIEVEMENT_9);
        C3.Story('LanternForFive')
            .OnCompleted(() => {
                C3.Raise('ReceivePhoneMsg');
                PhoneDataMgr.Instance.NeedPopupHacker = true;
            })
            .Show();
    }
}
