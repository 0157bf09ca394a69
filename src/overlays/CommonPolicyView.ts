import type { CommonPolicyViewModel } from '#models';
import type { EPolicyType } from '../data/EPolicyType';
import { PolicyTableRepository } from '../data/tables/GameTables';
import { DefineView } from '../view/DefineView';
import { UIBaseCtrl } from '../view/UIBaseCtrl';
import { UIKeys } from '../view/UIKeys';

/** A text to read: the agreement, what is known about the player, for which age the game is. */
export class CommonPolicyViewCtrl extends UIBaseCtrl<CommonPolicyViewModel> {
    OnShow(policy: EPolicyType) {
        for (const button of ['MaskBtn', 'CloseBtn', 'ConfirmBtn'] as const) this.OnClick(button, this.Close);
        this.ShowText(policy);
    }

    private ShowText(policy: EPolicyType) {
        const row = PolicyTableRepository.Instance.GetByPk(policy);
        if (!row) throw new Error(`there is no policy ${policy}`);
        const { TitleLabel, ScrollView, Content } = this.ViewModel;
        TitleLabel.Text = row.Title;
        ScrollView.ScrollToTop();
        Content.Node.Active = false;
        const { Res } = this.Context;
        Res.LoadAsync(row.TextUrl, 'json').Then((asset) => {
            // Another text may have been asked for meanwhile.
            if (TitleLabel.Text === row.Title) {
                Content.string = (asset.Json as readonly string[]).join('|');
                Content.Node.Active = true;
            }
            Res.Recycle(asset);
        });
    }
}

export const CommonPolicyView = DefineView(UIKeys.CommonPolicyView, CommonPolicyViewCtrl);
