import { AudioDataMgr } from '../audio/AudioDataMgr';
import { AudioType } from '../audio/AudioType';
import { EventDefine } from '../core/events/EventDefine';
import { EventSingle } from '../core/events/EventSingle';
import { UIBaseCtrl } from '../view/UIBaseCtrl';
import { Slider } from '../widgets/sliders/Slider';
import type { UISlider } from '../widgets/sliders/UISlider';

interface VolumeModel {
    readonly SoundSilder: UISlider;
    readonly MusicSilder: UISlider;
}

/** The two sliders that both settings dialogs have. */
export class VolumeCtrl extends UIBaseCtrl<VolumeModel> {
    OnShow() {
        const { SoundVolume, MusicVolume } = AudioDataMgr.Instance;
        this.Follow(this.ViewModel.SoundSilder, AudioType.SOUND, SoundVolume);
        this.Follow(this.ViewModel.MusicSilder, AudioType.MUSIC, MusicVolume);
    }

    private Follow(slider: UISlider, type: AudioType, volume: number) {
        slider.Progress = volume;
        this.OnNode(slider.Node, Slider.EventSlide, () => {
            EventSingle.Instance.Dispatch(EventDefine.AUDIO_CHANGE_VOLUME, type, slider.Progress);
        });
    }
}
