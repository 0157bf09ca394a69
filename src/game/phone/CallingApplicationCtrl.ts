import type { CallingApplicationViewModel } from '#models';
import { Tips } from '#names';
import { AudioDefine } from '#numbers';
import { GameAudioMgr } from '../../audio/GameAudioMgr';
import { PasswordDefine } from '../../data/PasswordDefine';
import { StoryDefine } from '../../data/StoryDefine';
import { ApplicationCtrl } from '../../view/ApplicationCtrl';
import { TIP } from '../../view/Tip';
import { UIKeys } from '../../view/UIKeys';
import { EKeyboardType } from '../../widgets/locks/UIKeyboard';
import { EPasswordValitedState, PasswordUtility } from '../systems/PasswordUtility';
import { StoryDialogue } from '../systems/story/StoryDialogue';
import { GoOnWithoutPhone } from './PendingStory';

const LongestNumber = 11;
/** Seconds. */
const RingTime = 5.3;
const FailureTime = 1;

/** The dialler. One number in the game answers. */
export class CallingApplicationCtrl extends ApplicationCtrl<CallingApplicationViewModel> {
    private _digits = '';

    OnShow() {
        this.OnClick('BackBtn', this.Close);
        this.OnSignal(this.ViewModel.UIKeyboard.KeyEvent, this.OnKey);
        this.ViewModel.CallingSwitch.State = false;
        this.ShowNumber();
    }

    OnHide() {
        for (const tone of [AudioDefine.AUDIO_251, AudioDefine.AUDIO_252]) GameAudioMgr.Instance.StopSound(tone);
    }

    private OnKey(kind: EKeyboardType, digit = '') {
        if (kind === EKeyboardType.Submit) this.Call();
        else if (kind === EKeyboardType.Deleted) this._digits = this._digits.slice(0, -1);
        else if (this._digits.length < LongestNumber) this._digits += digit;
        this.ShowNumber();
    }

    private ShowNumber() {
        this.ViewModel.TelephoneNumLabel.Text = FormatNumber(this._digits);
    }

    private Call() {
        if (!this._digits) return;
        this.ViewModel.CallingNumberLabel.Text = FormatNumber(this._digits);
        this.ViewModel.CallingSwitch.State = true;
        GameAudioMgr.Instance.PlaySound(AudioDefine.AUDIO_251);
        this.After(RingTime, this.OnAnswer);
    }

    private OnAnswer() {
        const answer = PasswordUtility.IsValidatePassword(PasswordDefine.C3_PHONE_NUMBER_ID, this._digits);
        if (answer === EPasswordValitedState.Success) {
            this.HangUp();
            this.Context.UI.Close(UIKeys.PhoneMainView);
            StoryDialogue.Create(StoryDefine.STORY_38).OnCompleted(GoOnWithoutPhone).Show();
        } else {
            GameAudioMgr.Instance.PlaySound(AudioDefine.AUDIO_252);
            TIP(Tips.NobodyAnswersCall);
            this.After(FailureTime, this.HangUp);
        }
    }

    private HangUp() {
        this.ViewModel.CallingSwitch.State = false;
    }
}

/** As one writes a mobile number: 138 0013 8000. */
function FormatNumber(digits: string) {
    if (digits.length < 3) return digits;
    const groups = [digits.slice(0, 3), digits.slice(3, 7), digits.slice(7)];
    return (digits.length < 7 ? groups.slice(0, 2) : groups).join(' ');
}
