import type { C3DressingRoom_W1ManicureModel } from '#models';
import { PasswordDefine } from '../../../data/PasswordDefine';
import { PasswordTableRepository } from '../../../data/tables/GameTables';
import { C3, C3Ctrl, DefineView, UIKeys } from '../C3';

/** The manicure box from near: three letters, and a hand that wears them. */
export class C3DressingRoom_W1ManicureCtrl extends C3Ctrl<C3DressingRoom_W1ManicureModel> {
    OnShow() {
        const { UIClickLock } = this.ViewModel;
        this.OnClick('GlueBtn', () => C3.Pick('NailGlue'));
        this.OnClick('BoxBtn', this.OnBox);
        this.OnClick('HandBtn', () => C3.Tip(this.IsOpen ? 'RingsHaveHelped' : 'RingsCarryLetters'));
        this.OnCode(UIClickLock, C3.Progress, 'DressingManicureBoxPwd', {
            answer: 'C3_DRESSING_W1_MANICURE_BOX_ID',
            opens: 'DRESSING_MANICURE_BOX_UNLOCK',
            sound: 'BeautyBoxOpens',
            wrong: () => hasAllLetters(UIClickLock.Result) && C3.Tip('LetterOrderIsWrong'),
        });
        this.Draw(this.Refresh);
    }

    private Refresh() {
        const { GlueBtn, BoxSwitch } = this.ViewModel;
        BoxSwitch.State = this.IsOpen;
        GlueBtn.Node.Active = !C3.Picked('NailGlue');
    }

    private get IsOpen() {
        return C3.Has('DRESSING_MANICURE_BOX_UNLOCK');
    }

    private OnBox() {
        if (C3.Picked('NailGlue')) this.GiveWay(this.ViewModel.BoxBtn, 'GlassIsTouched');
        else C3.Tip('NailGlueMightHold');
    }
}

function hasAllLetters(result: string) {
    const answer = PasswordTableRepository.Instance.GetByPk(PasswordDefine.C3_DRESSING_W1_MANICURE_BOX_ID);
    return [...(answer?.password ?? '?')].every((letter) => result.includes(letter));
}

export const C3DressingRoom_W1Manicure = DefineView(UIKeys.C3DressingRoom_W1Manicure, C3DressingRoom_W1ManicureCtrl);
