import type { C1Bedchamber_W4HeartDecodeModel } from '#models';
import { Log } from '../../../core/Log';
import { PasswordDefine } from '../../../data/PasswordDefine';
import { EPasswordValitedState, PasswordUtility } from '../../../game/systems/PasswordUtility';
import { C1, C1Ctrl, DefineView, UIKeys } from '../C1';
import { IsPhotoStoryDue, PickPhoto } from './PickPhoto';

/** The heart-shaped box: nine star signs to press, six of them in their order. */
export class C1Bedchamber_W4HeartDecodeCtrl extends C1Ctrl<C1Bedchamber_W4HeartDecodeModel> {
    private _entered = '';

    OnShow() {
        this.Enter('');
        this.OnSignal(this.ViewModel.LockInput.KeyEvent, this.OnKey);
        this.OnClick('PhotoBtn', () => PickPhoto('ProposalPhoto'));
        this.OnClick('MagnetBtn', () => C1.Pick('Magnet'));
        this.OnClick('CloseBtn', this.Close);
        this.OnSeen('ProposalPhoto', () => IsPhotoStoryDue() && this.Close());
        this.Draw(this.Refresh);
    }

    private Refresh() {
        const { HeartBox, PhotoBtn, MagnetBtn } = this.ViewModel;
        HeartBox.State = C1.Has('CABINET_DECODE_COMPLETED');
        PhotoBtn.Node.Active = !C1.Picked('ProposalPhoto');
        MagnetBtn.Node.Active = !C1.Picked('Magnet');
    }

    private OnKey(_: unknown, key = '') {
        this.Enter(this._entered + key);
        this.CheckSoon(this.Check);
    }

    /** A small heart shines for each sign. */
    private Enter(signs: string) {
        const { Light1, Light2, Light3, Light4, Light5, Light6 } = this.ViewModel;
        this._entered = signs;
        for (const [place, light] of [Light1, Light2, Light3, Light4, Light5, Light6].entries()) {
            light.Active = place < signs.length;
        }
    }

    /** A right beginning stays; after a mistake the player begins anew. */
    private Check() {
        const lock = PasswordDefine.C1_CABINTE_VAILDATE_PASSWORD_ID;
        const answer = PasswordUtility.IsValidatePassword(lock, this._entered, true);
        if (answer === EPasswordValitedState.Failed) {
            Log.Debug(`密码错误:${this._entered}`);
            C1.Sound('CodeIsWrong');
            this.Enter('');
        }
        if (answer !== EPasswordValitedState.Success) return;
        C1.Sound('HeartBoxOpens');
        C1.Add('CABINET_DECODE_COMPLETED');
    }
}

export const C1Bedchamber_W4HeartDecode = DefineView(UIKeys.C1Bedchamber_W4HeartDecode, C1Bedchamber_W4HeartDecodeCtrl);
