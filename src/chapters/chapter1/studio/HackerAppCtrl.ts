import type { C1RecordingStudio_W2HackerAppModel } from '#models';
import { Sounds } from '#names';
import { AudioMgr } from '../../../audio/AudioMgr';
import { GameAudioMgr } from '../../../audio/GameAudioMgr';
import { ApplicationCtrl } from '../../../view/ApplicationCtrl';
import { UIBlinkEyesEffect } from '../../../widgets/movements/UIBlinkEyesEffect';
import { C1 } from '../C1';

const { Finished } = UIBlinkEyesEffect.EventType;

/** How long the show lasts, in seconds, where the recording cannot be had. */
const SilentLength = 14;
/** Seconds for which his last words stay when he has spoken. */
const ReadTime = 3;

/** Somebody takes over the computer, and speaks. The player can only listen. */
export class HackerAppCtrl extends ApplicationCtrl<C1RecordingStudio_W2HackerAppModel> {
    private _music?: number;
    private _isShown = false;

    OnShow() {
        const { EffectRoot, OnEffect, OffEffect } = this.ViewModel;
        this._isShown = true;
        this.OnNode(OnEffect.Node, Finished, this.BeginShow);
        this.OnNode(OffEffect.Node, Finished, this.Leave);
        this.HoldMusic();
        this.Context.UI.BlockInput.Block();
        this.AtEnd(() => this.Context.UI.BlockInput.Unblock());
        EffectRoot.Active = true;
        OnEffect.Node.Active = true;
        OffEffect.Node.Active = false;
        OnEffect.Play();
    }

    OnHide() {
        const { Animation, OnEffect, OffEffect } = this.ViewModel;
        this._isShown = false;
        Animation.Stop();
        OnEffect.Stop();
        OffEffect.Stop();
        GameAudioMgr.Instance.StopSound(Sounds.HackerSpeaks);
        if (this._music !== undefined) GameAudioMgr.Instance.Resume(this._music);
    }

    private HoldMusic() {
        this._music = GameAudioMgr.Instance.BGM;
        if (this._music !== undefined) GameAudioMgr.Instance.Pause(this._music);
    }

    private BeginShow() {
        const { EffectRoot, OnEffect } = this.ViewModel;
        EffectRoot.Active = false;
        OnEffect.Node.Active = false;
        C1.Raise('C1_RECORDING_ROOM_START_TWINKLE');
        AudioMgr.Instance.GetDuration(Sounds.HackerSpeaks).On((query) => {
            if (this._isShown) this.Speak(query.Duration || SilentLength);
        });
    }

    private Speak(seconds: number) {
        GameAudioMgr.Instance.PlaySound(Sounds.HackerSpeaks, false);
        this.ViewModel.Animation.Play('speak');
        C1.HoldMap('StolenSong');
        this.After(seconds + ReadTime, () => this.EndShow());
    }

    private EndShow() {
        const { EffectRoot, OffEffect } = this.ViewModel;
        C1.Add('PC_HAS_HEARD_HACKER_SOUND');
        C1.Raise('C1_RECORDING_ROOM_STOP_TWINKLE');
        EffectRoot.Active = true;
        OffEffect.Node.Active = true;
        OffEffect.Play();
    }

    /** The whole computer closes, and the wall goes on with the story. */
    private Leave() {
        this.ViewModel.EffectRoot.Active = false;
        C1.CloseNear('C1RecordingStudio_W2PC');
    }
}
