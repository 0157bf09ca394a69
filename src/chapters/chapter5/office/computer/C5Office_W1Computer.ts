import type { C5Office_W1ComputerModel } from '#models';
import { Tips } from '#names';
import { host } from '../../../../engine/Engine';
import { AppDataMgr } from '../../../../state/AppDataMgr';
import { GetChapterTime } from '../../../../state/GetChapterTime';
import { C5, C5Ctrl, DefineView, UIKeys } from '../../C5';
import { C5Office_W1ComputerEmailCtrl } from './C5Office_W1ComputerEmail';
import { C5Office_W1ComputerHumanCheckCtrl } from './C5Office_W1ComputerHumanCheck';
import { C5Office_W1ComputerLiveCtrl } from './C5Office_W1ComputerLive';
import { C5Office_W1ComputerReviewCtrl } from './C5Office_W1ComputerReview';
import { C5Office_W1ComputerWebAndEmailCtrl } from './C5Office_W1ComputerWebAndEmail';

const months = ['JAN', 'FEB', 'MAR', 'APR', 'MAY', 'JUN', 'JUL', 'AUG', 'SEP', 'OCT', 'NOV', 'DEC'];

/** The director's computer: a slot, and a clock that has always the same hour. */
export class C5Office_W1ComputerCtrl extends C5Ctrl<C5Office_W1ComputerModel> {
    OnShow() {
        this.OnClick('ChipSlotBtn', this.OnSlot);
        this.OnClick('DesktopBtn', this.AskForChip);
        this.Draw(this.Refresh);
        if (!C5.Used('Chip')) AppDataMgr.Instance.BackTipId = Tips.ChipGoesInSlot;
    }

    OnHide() {
        AppDataMgr.Instance.BackTipId = 0;
    }

    OnUpdate() {
        const { TimeLabel, YearLabel, DateLabel } = this.ViewModel;
        const date = new Date(host.clock.Now);
        TimeLabel.Text = GetChapterTime(true);
        YearLabel.Text = String(date.getFullYear());
        DateLabel.Text = `${months[date.getMonth()]} ${String(date.getDate()).padStart(2, '0')}`;
    }

    private Refresh() {
        const { ChipNode, ChipSlotBtn, SlotLight } = this.ViewModel;
        const isIn = C5.Used('Chip') && !C5.Has('OFFICE_W1_CHIP_DISAPPEAR');
        ChipNode.Active = isIn;
        ChipSlotBtn.Interactable = !isIn;
        SlotLight.Active = !C5.Used('Chip');
    }

    /** Nobody leaves before the chip is in: there is nothing else to do here. */
    private OnSlot() {
        if (C5.UseSelected('Chip')) AppDataMgr.Instance.BackTipId = 0;
        else this.AskForChip();
    }

    private AskForChip() {
        if (!C5.Used('Chip')) C5.Tip('ChipGoesInSlot');
    }
}

/** In this order: the chat hears of a step before the windows move for it. */
export const C5Office_W1Computer = DefineView(
    UIKeys.C5Office_W1Computer,
    C5Office_W1ComputerReviewCtrl,
    C5Office_W1ComputerEmailCtrl,
    C5Office_W1ComputerWebAndEmailCtrl,
    C5Office_W1ComputerHumanCheckCtrl,
    C5Office_W1ComputerLiveCtrl,
    C5Office_W1ComputerCtrl,
);
