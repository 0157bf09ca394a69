import type { C2PracticeRoom_W1Model } from '#models';
import { Dialogues, Items } from '#names';
import { AchievementDefine } from '../../../data/AchievementDefine';
import { RunPage } from '../../../game/flow/Navigation';
import { ItemService } from '../../../game/systems/items/ItemService';
import { StoryDialogue } from '../../../game/systems/story/StoryDialogue';
import { AppDataMgr } from '../../../state/AppDataMgr';
import { PageKeys } from '../../../view/PageKeys';
import { C2, C2Ctrl, UIKeys } from '../C2';
import { medicines, RightMedicine } from './Medicines';

/** The row at which the player has to choose. */
const ChoiceRow = 1601;

/** What happens at this wall: 安婕 is freed, and later gets the medicine that she needs. */
export class C2PracticeRoom_W1StoryCtrl extends C2Ctrl<C2PracticeRoom_W1Model> {
    OnShow() {
        this.OnEvent('NEAR_VIEW_CLOSED', this.TellRescue);
        this.OnEvent('C2_CUT_YOGA_COMPLETED', () => this.CheckSoon(() => C2.CloseNear('C2PracticeRoom_W1Yoga')));
        this.OnEvent('C2_PW1_SELECT_DRUG', this.OnMedicineChosen);
        this.ChooseMedicine();
        this.TellRescue();
    }

    /** Who leaves in the middle of the choice begins it anew. After it, somebody speaks in the next room already. */
    OnHide() {
        if (C2.Told('AnFeelsBetter')) return;
        C2.Raise('STORY_DIALOGUE_CLOSE');
        this.Context.UI.Close(UIKeys.C2PracticeRoom_W1Drug);
    }

    private TellRescue() {
        if (!C2.Used('FirstAidScissors') || C2.Told('AnNeedsMedicine')) return;
        C2.FreeMap('TornStrap');
        C2.Story('AnNeedsMedicine')
            .OnCompleted(() => {
                AppDataMgr.Instance.UnlockPageNotNew(PageKeys.AnRoom);
                C2.Target = 'FindMedicine';
                C2.Fade(
                    () => RunPage(PageKeys.AnRoom, UIKeys.C2AnRoom_W2),
                    () => C2.Raise('TargetExpand'),
                );
            })
            .Show();
    }

    private ChooseMedicine() {
        if (C2.Told('AnFeelsBetter') || !C2.Told('PictureLeaflet')) return;
        if (C2.Used(RightMedicine)) {
            this.GoToMagazine();
            return;
        }
        const onEnd = () => {
            C2.Raise('STORY_DIALOGUE_FREEZE', true);
            this.Context.UI.OpenAsync(UIKeys.C2PracticeRoom_W1Drug);
        };
        StoryDialogue.Create(Dialogues.WhichMedicine, 'Far').SetStepEvent(ChoiceRow, { onEnd }).Show();
    }

    private OnMedicineChosen() {
        ItemService.Instance.UseRangeItem(medicines.map((name) => Items[name]));
        C2.Raise('STORY_DIALOGUE_FREEZE', false);
        this.Context.UI.Close(UIKeys.C2PracticeRoom_W1Drug);
        C2.Target = 'None';
        C2.Raise('ACHIEVEMENT_ACHIEVED', AchievementDefine.ACHIEVEMENT_4);
        this.GoToMagazine();
    }

    private GoToMagazine() {
        const { C2AnRoom_W3, C2AnRoom_W3Magazine } = UIKeys;
        StoryDialogue.Create(Dialogues.AnFeelsBetter, 'Far')
            .OnCompleted(() => C2.Fade(() => RunPage(PageKeys.AnRoom, C2AnRoom_W3, C2AnRoom_W3Magazine)))
            .Show();
    }
}
