import type { CommonLeftViewModel } from '#models';
import { UIBaseCtrl } from '../../../view/UIBaseCtrl';
import { UIScrollView } from '../../../widgets/lists/UIScrollView';

/** So little out of sight is a gap, no thing. */
const Slack = 20;
const ScrollTime = 0.25;

/** Where the bar of items goes on, an arrow says so, and leads there. */
export class ItemBarEndsCtrl extends UIBaseCtrl<CommonLeftViewModel> {
    OnShow() {
        this.OnClick('MoreAbove', () => this.Bar?.ScrollToTop(ScrollTime));
        this.OnClick('MoreBelow', () => this.Bar?.ScrollToBottom(ScrollTime));
    }

    OnLateUpdate() {
        const { MoreAbove, MoreBelow } = this.ViewModel;
        const bar = this.Bar;
        if (!bar) return;
        MoreAbove.Node.Active = bar.OffsetY > Slack;
        MoreBelow.Node.Active = bar.Content.Height - bar.View.Height - bar.OffsetY > Slack;
    }

    private get Bar() {
        return this.ViewModel.ItemsLs.Node.GetComponent(UIScrollView);
    }
}
