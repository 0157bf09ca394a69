import { I18nString } from '../../../data/i18n/I18nString';
import { Component } from '../../../engine/Component';
import type { UIAnimation } from '../../../widgets/movements/UIAnimation';
import type { UISpine } from '../../../widgets/movements/UISpine';
import type { UISprite } from '../../../widgets/pictures/UISprite';
import type { UILabel } from '../../../widgets/texts/UILabel';

interface MusicEvaluationInfo {
    /** The lowest accuracy that earns it. */
    readonly baseRatio: number;
    readonly label: string;
    /** Takes the label's place; 0 for none. */
    readonly i18nKey: number;
    readonly spine: UISpine | null;
    readonly bgColor: string;
}

/** Says how well a note was hit. */
export class UIMusicEvaluator extends Component {
    protected _animation: UIAnimation | null = null;
    protected _background: UISprite | null = null;
    protected _label: UILabel | null = null;
    /** The worst first. */
    protected _infos: readonly MusicEvaluationInfo[] = [];
    private _effect: UISpine | null = null;

    Evaluate(accuracy: number) {
        const grade = this._infos.findLast((info, place) => place === 0 || info.baseRatio <= accuracy);
        if (!grade) return;
        const { label, i18nKey, bgColor, spine } = grade;
        if (this._label) this._label.Text = i18nKey > 0 ? I18nString.Create(i18nKey).ToLocalString() : label;
        if (this._background) this._background.Color = bgColor;
        this.HideEffect();
        if (spine) {
            this._effect = spine;
            spine.Node.Active = true;
            spine.SetAnimation('animation', false, () => this.HideEffect());
        }
        this._animation?.Play('judge');
    }

    private HideEffect() {
        this._effect?.Stop();
        if (this._effect) this._effect.Node.Active = false;
        this._effect = null;
    }
}
