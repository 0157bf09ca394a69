import type { AnimationStepperModel } from '#models';
import { stage } from '../../engine/Engine';
import { DefineView } from '../../view/DefineView';
import { UIBaseCtrl } from '../../view/UIBaseCtrl';
import { UIKey } from '../../view/UIKey';
import { UIAnimation } from '../../widgets/movements/UIAnimation';

interface Clip {
    readonly animation: UIAnimation;
    readonly name: string;
}

/** Lets a developer see any clip of the shown screens frame by frame. */
export class AnimationStepperCtrl extends UIBaseCtrl<AnimationStepperModel> {
    private _clips: readonly Clip[] = [];
    private _index = 0;

    OnShow() {
        this.OnClick('ClipBtn', () => this.Choose(this._index + 1));
        this.OnClick('CloseBtn', () => this.Context.UI.Close(AnimationStepper));
        const shown = stage.Root.GetComponentsInChildren(UIAnimation).filter(({ Node }) => Node.Parent?.IsShown);
        // What lies in front is what one works on.
        this._clips = shown.reverse().flatMap((animation) => animation.Names.map((name) => ({ animation, name })));
        this.Choose(0);
    }

    private Choose(index: number) {
        const { ClipLabel, Debug } = this.ViewModel;
        this._index = index % Math.max(1, this._clips.length);
        const clip = this._clips[this._index];
        ClipLabel.Text = clip ? `${clip.animation.Node.Name} · ${clip.name}` : '这里没有动画';
        if (!clip) return;
        clip.animation.Node.Active = true;
        Debug.Drive(clip.animation, clip.name);
    }
}

export const AnimationStepper = DefineView(
    new UIKey('AnimationStepper', 'Cheat/Prefabs/AnimationStepper'),
    AnimationStepperCtrl,
);
