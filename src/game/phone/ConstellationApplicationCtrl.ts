import type { ConstellationApplicationViewModel } from '#models';
import { ConstellationTableRepository } from '../../data/tables/PhoneTables';
import type { DisplayNode } from '../../engine/DisplayNode';
import { ApplicationCtrl } from '../../view/ApplicationCtrl';
import { CircleItemCtrl } from '../../widgets/lists/CircleItemCtrl';
import { UISprite } from '../../widgets/pictures/UISprite';
import { UILabel } from '../../widgets/texts/UILabel';

class SignData {
    Icon = '';
    Name = '';
}

type SignParts = Pick<
    ConstellationApplicationViewModel,
    'NormalNode' | 'NormalIcon' | 'NormalNameLabel' | 'SelectNode' | 'SelectIcon' | 'SelectNameLabel'
>;

/** A sign on the wheel: larger, with its name in large letters, while it is the chosen one. */
class SignCtrl extends CircleItemCtrl<SignParts, SignData> {
    override OnRefresh() {
        const { NormalIcon, NormalNameLabel, SelectIcon, SelectNameLabel } = this.VM;
        for (const icon of [NormalIcon, SelectIcon]) icon.SetSprite(this.Context.Res, this.Data.Icon);
        for (const label of [NormalNameLabel, SelectNameLabel]) label.Text = this.Data.Name;
        this.ShowChosen(false);
    }

    override OnEnterCenter() {
        this.ShowChosen(true);
    }

    override OnExitCenter() {
        this.ShowChosen(false);
    }

    private ShowChosen(isChosen: boolean) {
        this.VM.NormalNode.Active = !isChosen;
        this.VM.SelectNode.Active = isChosen;
    }
}

/** A wheel of the twelve signs, and the six that go well with the chosen one. */
export class ConstellationApplicationCtrl extends ApplicationCtrl<ConstellationApplicationViewModel> {
    private readonly _signs = ConstellationTableRepository.Instance.GetAll();

    OnInit() {
        const { ConstellationCircle } = this.ViewModel;
        ConstellationCircle.SetUp({
            ctrl: SignCtrl,
            data: SignData,
            context: this.Context,
            onData: (index, data) => {
                const sign = this._signs[index];
                data.Icon = sign?.SelectIcon ?? '';
                data.Name = sign?.Name.ToLocalString() ?? '';
            },
            onMatch: (index, slots) => this.ShowMatches(index, slots),
        });
        ConstellationCircle.Count = this._signs.length;
    }

    private ShowMatches(index: number, slots: readonly DisplayNode[]) {
        const matches = this._signs[index]?.Matchs ?? [];
        for (const [place, slot] of slots.entries()) {
            const match = ConstellationTableRepository.Instance.GetByPk(matches[place] ?? 0);
            const label = slot.GetComponentInChildren(UILabel);
            if (!match || !label) continue;
            slot.GetComponentInChildren(UISprite)?.SetSprite(this.Context.Res, match.NormalIcon);
            label.Text = match.Name.ToLocalString();
        }
    }
}
