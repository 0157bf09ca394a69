import type { C4LingRoom_W4BowlModel } from '#models';
import type { Tween } from '../../../engine/Tween';
import { ApplicationDefine, type PhoneMainIntent } from '../../../game/phone/PhoneMainIntent';
import { C4, C4Ctrl, DefineView, UIKeys } from '../C4';

/** Seconds from one song to the next, until 绫花 hears the first, and for which the phone is held to the singer. */
const SongTime = 9;
const FirstSongTime = 2;
const RecordingTime = 2;

/** The cat's bowl from near. When he eats he sings for more, and only here the phone can record him. */
export class C4LingRoom_W4BowlCtrl extends C4Ctrl<C4LingRoom_W4BowlModel> {
    private _song?: Tween;

    OnShow() {
        this.ViewModel.PhoneNode.Active = false;
        this.OnClick('BowlBtn', this.OnBowl);
        this.OnEvent('C4_START_RECORDING', this.Record);
        this.Draw(this.Refresh);
        if (!C4.Used('CatFood')) return;
        this.Sing();
        if (C4.Told('SingingCat')) this.AllowRecording();
        else this.Tell();
    }

    OnHide() {
        C4.Forget('LINGROOM_RECORDING');
        C4.Hush('CatMeows');
    }

    private Refresh() {
        const { CatSpine, CatFoodSprite, BowlBtn } = this.ViewModel;
        const isFull = C4.Used('CatFood');
        CatSpine.Node.Active = isFull;
        CatFoodSprite.Active = isFull;
        BowlBtn.Node.Active = !isFull;
    }

    private OnBowl() {
        if (!C4.UseSelected('CatFood')) {
            C4.Tip('BowlHasLastCrumbs');
            return;
        }
        this.Sing();
        this.After(FirstSongTime, this.Tell);
    }

    private Sing() {
        C4.Hush('CatMeows');
        this._song?.Stop();
        this._song = this.Tween(this)
            .Call(() => C4.Sound('CatMeows'))
            .Delay(SongTime)
            .Repeat()
            .Start();
    }

    private Tell() {
        C4.Target = 'None';
        C4.Story('SingingCat')
            .OnCompleted(() => {
                C4.ShowTarget('RestoreRecording');
                this.AllowRecording();
            })
            .Show();
    }

    /** The phone's recorder looks whether there is something to record. */
    private AllowRecording() {
        if (this.Enable && !C4.Has('LINGROOM_HAS_RECORDED')) C4.Add('LINGROOM_RECORDING');
    }

    private Record() {
        this.Sing();
        this.ViewModel.PhoneNode.Active = true;
        this.HoldInput(RecordingTime, this.Save);
    }

    /** The recorder itself says that it has it. */
    private Save() {
        this.ViewModel.PhoneNode.Active = false;
        C4.Add('LINGROOM_HAS_RECORDED');
        const intent: PhoneMainIntent = { app: ApplicationDefine.Recorder };
        this.Context.UI.OpenAsync(UIKeys.PhoneMainView, intent);
    }
}

export const C4LingRoom_W4Bowl = DefineView(UIKeys.C4LingRoom_W4Bowl, C4LingRoom_W4BowlCtrl);
