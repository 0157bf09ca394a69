import type { CameraApplicationViewModel } from '#models';
import { Tips } from '#names';
import { Log } from '../../core/Log';
import type { Point } from '../../engine/DisplayNode';
import { stage } from '../../engine/Engine';
import { AppDataMgr } from '../../state/AppDataMgr';
import { ApplicationCtrl } from '../../view/ApplicationCtrl';
import { TIP } from '../../view/Tip';
import { UIKeys } from '../../view/UIKeys';
import { PinchStatus } from '../../widgets/drags/UIPinch';
import { UISlider } from '../../widgets/sliders/UISlider';

/** Where the picture goes while it is drawn near, so that the note on the far wall comes to the middle. */
const EndOffset: Point = { x: 276, y: -572 };
const PinchStep = 0.01;
const ZoomRange = 3;

/** The camera. Slider, fingers and wheel draw its picture near, until one can read what hangs on the wall. */
export class CameraApplicationCtrl extends ApplicationCtrl<CameraApplicationViewModel> {
    private _start: Point = { x: 0, y: 0 };

    OnInit() {
        const { X: x, Y: y } = this.ViewModel.ScenePicTransform;
        this._start = { x, y };
    }

    OnShow() {
        Log.Info(`CameraApplicationCtrl.OnShow, Index: ${this.Index}`);
        const { MultipleSlider, ScenePicTransform, UIPinch } = this.ViewModel;
        this.OnNode(MultipleSlider.Node, UISlider.EventSlide, this.Zoom);
        this.OnSignal(UIPinch, this.OnPinch);
        this.OnClick('ShutterBtn', this.Snap);
        const { Far, Nears } = AppDataMgr.Instance;
        ScenePicTransform.Active = Far === UIKeys.C1RecordingStudio_W2.name && Nears.length === 0;
        stage.Pointer.MultiTouch = true;
        this.Zoom();
    }

    OnHide() {
        Log.Info(`CameraApplicationCtrl.OnHide, Index: ${this.Index}`);
        stage.Pointer.MultiTouch = false;
    }

    /** To see is enough: nothing in the game is kept as a photo. More than three flashes a second could harm somebody. */
    private Snap() {
        const { Flash } = this.ViewModel;
        if (!Flash.IsPlaying) Flash.Play('snap');
        TIP(Tips.AlbumIsFull);
    }

    private OnPinch(status: PinchStatus) {
        const { MultipleSlider } = this.ViewModel;
        if (status === PinchStatus.PinchingOut) MultipleSlider.Progress += PinchStep;
        else if (status === PinchStatus.PinchingIn) MultipleSlider.Progress -= PinchStep;
        this.Zoom();
    }

    private Zoom() {
        const { MultipleSlider, MultipleTxt_UILabel, Note, ScenePicTransform } = this.ViewModel;
        const { Progress } = MultipleSlider;
        const zoom = 1 + ZoomRange * Progress;
        MultipleTxt_UILabel.Text = `${zoom.toFixed(2)}X`;
        Note.Opacity = 255 * Math.min(1, Progress * 2);
        ScenePicTransform.Scale = zoom;
        ScenePicTransform.MoveTo(this._start.x + Progress * EndOffset.x, this._start.y + Progress * EndOffset.y);
    }
}
