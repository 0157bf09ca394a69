import type { C1Bedchamber_W3PosterModel } from '#models';
import { ConstellationTableRepository } from '../../../data/tables/PhoneTables';
import { C1Ctrl, DefineView, UIKeys } from '../C1';

/** The star signs, numbered as in their table. */
export enum EConstellation {
    Aries = 1,
    Taurus = 2,
    Gemini = 3,
    Cancer = 4,
    Leo = 5,
    Virgo = 6,
    Libra = 7,
    Scorpio = 8,
    Sagittarius = 9,
    Capricorn = 10,
    Aquarius = 11,
    Pisces = 12,
}

type SignName = keyof typeof EConstellation;
const signs = Object.keys(EConstellation).filter((name): name is SignName => Number.isNaN(Number(name)));

/** The mirror whose rim bears the twelve signs: what is touched there shows in the glass with its names. */
export class C1Bedchamber_W3PosterCtrl extends C1Ctrl<C1Bedchamber_W3PosterModel> {
    OnShow() {
        for (const sign of signs) this.OnClick(`${sign}Btn`, () => this.Select(sign));
        this.Select('Aries');
    }

    private Select(sign: SignName) {
        const { ConstellationIcon, ConstellationName, ConstellationEnName, SelectNode } = this.ViewModel;
        const row = ConstellationTableRepository.Instance.GetByPk(EConstellation[sign]);
        if (!row) throw new Error(`the table lacks ${sign}`);
        ConstellationIcon.SetSprite(this.Context.Res, row.SelectIcon);
        ConstellationName.Text = row.Name.ToLocalString();
        ConstellationEnName.Text = row.EnName;
        SelectNode.Parent = this.ViewModel[`${sign}Btn`].Node;
        SelectNode.MoveTo(0, 0);
    }
}

export const C1Bedchamber_W3Poster = DefineView(UIKeys.C1Bedchamber_W3Poster, C1Bedchamber_W3PosterCtrl);
