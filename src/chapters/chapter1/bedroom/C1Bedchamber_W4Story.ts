import type { C1Bedchamber_W4Model } from '#models';
import { Dialogues } from '#names';
import { ApplicationDefine, type PhoneMainIntent } from '../../../game/phone/PhoneMainIntent';
import { GuidanceStart } from '../../../game/systems/guidance/Guidance';
import { GuidanceDefine } from '../../../game/systems/guidance/GuidanceDefine';
import { PhoneDataMgr } from '../../../state/PhoneDataMgr';
import type { UIKey } from '../../../view/UIKey';
import { C1, C1Ctrl, UIKeys } from '../C1';

/** What happens to the player at this wall: who holds both photos answers the rumour with them. */
export class C1Bedchamber_W4StoryCtrl extends C1Ctrl<C1Bedchamber_W4Model> {
    OnShow() {
        this.OnEvent('NEAR_VIEW_CLOSED', this.OnNearClosed);
        this.OnEvent('PHONE_CLOSE', this.RemindOfPhotos);
        if (C1.Has('PHONE_SUBMIT_PHOTOS')) this.TellOfBin();
        else this.TellOfPhotos();
    }

    private OnNearClosed(near?: UIKey) {
        if (near === UIKeys.C1Bedchamber_W4Cabinet || near === UIKeys.C1Bedchamber_W4Doll) this.TellOfPhotos();
    }

    private TellOfPhotos() {
        if (!C1.Picked('WeddingPhoto', 'ProposalPhoto')) return;
        if (C1.Told('WholePhotos')) {
            this.RemindOfPhotos();
            return;
        }
        C1.Target = 'None';
        C1.Story('WholePhotos').OnCompleted(this.OpenChat).Bind(this).Show();
    }

    private OpenChat() {
        C1.FreeMap('Photos');
        C1.ShowTarget('ClearUpRumours');
        const intent: PhoneMainIntent = { app: ApplicationDefine.ChatRoom };
        this.Context.UI.OpenAsync(UIKeys.PhoneMainView, intent)?.On(() =>
            GuidanceStart({ Id: GuidanceDefine.FIRST_REPLY, CloseKeys: [UIKeys.MapView] }),
        );
    }

    /** Who put the phone away without posting them is shown the way back. */
    private RemindOfPhotos() {
        if (C1.Picked('WeddingPhoto', 'ProposalPhoto') && !C1.Has('PHONE_SUBMIT_PHOTOS')) {
            GuidanceStart({ Id: GuidanceDefine.COMMON_SUBMITE_ITEM });
        }
    }

    /** The phone tells it when it is put away; here it is told to those who left the game before that. */
    private TellOfBin() {
        if (C1.Told('WhoFoundPhotos')) return;
        const phone = PhoneDataMgr.Instance;
        if (phone.NeedPlayStoryGroupId === Dialogues.WhoFoundPhotos) phone.NeedPlayStoryGroupId = 0;
        C1.Story('WhoFoundPhotos')
            .OnCompleted(() => this.Context.UI.OpenAsync(UIKeys.C1TransitionView))
            .Show();
    }
}
