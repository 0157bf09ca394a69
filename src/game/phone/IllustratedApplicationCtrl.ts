import type { IllustratedApplicationViewModel } from '#models';
import { StoryDefine } from '../../data/StoryDefine';
import { IllustratedRoleTableRepository } from '../../data/tables/PhoneTables';
import { AdDataMgr } from '../../state/AdDataMgr';
import { PhoneDataMgr } from '../../state/PhoneDataMgr';
import { StoryDataMgr } from '../../state/StoryDataMgr';
import { ApplicationCtrl } from '../../view/ApplicationCtrl';
import { UIStepSlider } from '../../widgets/sliders/UIStepSlider';
import { PhoneMgr } from './PhoneMgr';
import { StickerMedal } from './StickerMedal';

const Fifth = 5;
const HiddenSprite = 'Phone/Images/illustrated/img_advertisement_illustratedbook_hidden/spriteFrame';

/** The sticker book: a page for each idol, and a medal for who has them all. The title opens it, too. */
export class IllustratedApplicationCtrl extends ApplicationCtrl<IllustratedApplicationViewModel> {
    private readonly _medal = new StickerMedal(this.ViewModel);
    private _page = 0;

    OnShow() {
        const { StepSlider, RuleGroupNode } = this.ViewModel;
        this.OnClick('LeftBtn', () => this.Turn(this._page - 1));
        this.OnClick('RightBtn', () => this.Turn(this._page + 1));
        this.OnNode(StepSlider.Node, UIStepSlider.EventSlide, () => this.Turn(StepSlider.Step));
        this.OnClick('RuleBtn', () => {
            RuleGroupNode.Active = true;
        });
        this.OnClick('CloseRuleBtn', this.HideRules);
        this.OnClick('MedalBtn', () => this._medal.Show());
        this.OnClick('CloseMadalBtn', () => this._medal.Hide());
        this.OnClick('BackBtn', this.Leave);
        this._page = FirstPage();
        this.ShowPage();
        this._medal.ShowButton();
        if (AdDataMgr.Instance.HasAllStickers && !PhoneDataMgr.Instance.hasWatchMedalAnim) this._medal.Give();
    }

    OnHide() {
        this.HideRules();
        this._medal.Hide();
        AdDataMgr.Instance.ClearNewSticker();
    }

    private HideRules() {
        this.ViewModel.RuleGroupNode.Active = false;
    }

    private Leave() {
        if (!PhoneMgr.Instance.PreventQuitApp) this.Close();
    }

    private Turn(page: number) {
        if (page === this._page || page < 0 || page > this.ViewModel.StepSlider.Max) return;
        this._page = page;
        this.ShowPage();
    }

    private ShowPage() {
        const { StepSlider, LeftBtn, RightBtn, RoleNameLabel, CurrentNumLabel, RoleSprite } = this.ViewModel;
        if (StepSlider.Step !== this._page) StepSlider.Step = this._page;
        LeftBtn.Node.Active = this._page > 0;
        RightBtn.Node.Active = this._page < StepSlider.Max;
        const role = IllustratedRoleTableRepository.Instance.GetByPk(this._page + 1);
        if (!role) return;
        const { CurrentStickers } = AdDataMgr.Instance;
        RoleNameLabel.Text = IsForgotten(role.RoleId) ? '？' : role.RoleName.ToLocalString();
        CurrentNumLabel.Text = `${role.Stickers.filter((sticker) => CurrentStickers.includes(sticker)).length}`;
        RoleSprite.SetSprite(this.Context.Res, IsHidden(role.RoleId) ? HiddenSprite : role.RoleSprite);
        const { Slot1, Slot2, Slot3 } = this.ViewModel;
        for (const [place, slot] of [Slot1, Slot2, Slot3].entries()) {
            slot.SetSticker(role.Stickers[place] ?? 0, this.Context.Res);
        }
    }
}

/** Nobody can recall the fifth one's name, until 安婕 says it. */
function IsForgotten(role: number) {
    return role === Fifth && !StoryDataMgr.Instance.HasWatch(StoryDefine.STORY_13);
}

/** Her face would tell who the player is, before the mirror does. */
function IsHidden(role: number) {
    return role === Fifth && !StoryDataMgr.Instance.HasWatch(StoryDefine.STORY_47);
}

/** The page with the sticker that was won last, while there is news. */
function FirstPage() {
    const { NewStickers, LastUnlockSticker } = AdDataMgr.Instance;
    if (!NewStickers.length) return 0;
    const roles = IllustratedRoleTableRepository.Instance.GetAll();
    return Math.max(
        0,
        roles.findIndex((role) => role.Stickers.includes(LastUnlockSticker)),
    );
}
