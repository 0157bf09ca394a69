import type { AlertModel } from '#models';
import { InstanceOf } from '../engine/assets/Build';
import type { DisplayNode } from '../engine/DisplayNode';
import { LoadDefaultAdSprite } from '../game/systems/PlayAd';
import type { ResProxy } from '../res/ResProxy';
import { type AlertEventOption, type AlertOptions, UIAlertAni } from '../view/AlertMgr';
import { PartsCtrl } from '../view/PartsCtrl';
import type { UIButton } from '../widgets/buttons/UIButton';
import { UIAnimation } from '../widgets/movements/UIAnimation';
import type { UISprite } from '../widgets/pictures/UISprite';
import type { UILabel } from '../widgets/texts/UILabel';

const TextSize = 32;
const SmallestText = 22;
/** The room between the panel's edge, or its title, and the buttons. */
const TextHeight = 230;
const TitleHeight = 50;
/** Colours of the buttons' names. */
const OnGold = '#4a2438';
const OnPlain = '#fff3df';

const clips = {
    [UIAlertAni.Centre_Zoom_Entry]: 'Centre_Zoom_Entry',
    [UIAlertAni.Centre_Zoom_Exist]: 'Centre_Zoom_Exist',
} as const;

/** One dialog on the screen. It is filled again for each alert. */
export class UIAlert extends PartsCtrl<AlertModel> {
    private _options?: AlertOptions;
    /** What follows when the dialog has come or gone; until then its buttons do nothing. */
    private _arrive?: () => void;

    constructor(
        readonly Node: DisplayNode,
        private readonly _res: ResProxy,
        private readonly _onGone: (alert: UIAlert, instanceId: number) => void,
    ) {
        super(InstanceOf(Node)?.Fields as unknown as AlertModel);
        this.OnNode(this.ViewModel.Dialog.Node, UIAnimation.EventFinished, this.Arrive);
        this.OnClick('CloseBtn', () => this.Press((options) => this.Hide(options.CloseOption?.state)));
        this.OnClick('LeftBtn', () => this.Press((options) => options.LeftOption?.Callback?.call(options.Caller)));
        this.OnClick('RightBtn', () => this.Press((options) => options.RightOption?.Callback?.call(options.Caller)));
    }

    Show(options: AlertOptions, state: unknown) {
        this._options = options;
        this.Fill(options);
        this.Node.Active = true;
        this.Move(options.ShowOption?.Ani, () => options.ShowOption?.Callback?.call(options.Caller, state));
    }

    /** Asked again while the dialog is leaving, it leaves anew, with the new state. */
    Hide(state: unknown) {
        const options = this._options;
        if (!options) return;
        this.Move(options.HideOption?.Ani, () => {
            this._options = undefined;
            this._onGone(this, options.InstanceID);
            options.HideOption?.Callback?.call(options.Caller, state);
        });
    }

    private Fill(options: AlertOptions) {
        const { Title: title = '', Content: content, LeftOption, RightOption, IsRightSafe, CloseOption } = options;
        const { Title, Content, CloseBtn, LeftBtn, LeftName, LeftAd, RightBtn, RightName, RightAd } = this.ViewModel;
        const titleHeight = title ? TitleHeight : 0;
        Title.Text = title;
        Content.Text = content;
        // Lines that the text has itself are not broken again, if that can be.
        const lines = content.includes('\n') ? content.split('\n').length : Number.POSITIVE_INFINITY;
        const isTooLarge = () => Content.Node.Height > TextHeight - titleHeight || Content.Whole.lines > lines;
        Content.Size = TextSize;
        while (isTooLarge() && Content.Size > SmallestText) Content.Size--;
        Content.Node.Y = (TextHeight - titleHeight) / 2 - 65;
        CloseBtn.Node.Active = CloseOption !== undefined;
        this.FillButton(LeftOption, LeftBtn, LeftName, LeftAd);
        this.FillButton(RightOption, RightBtn, RightName, RightAd);
        this.Gild(RightOption?.ShowAd === true || IsRightSafe === true);
    }

    /** Gold is the way on with the game: an ad where one is offered, the answer that loses nothing, or else the left one. */
    private Gild(isRight: boolean) {
        const { LeftGold, LeftPlain, LeftName, RightGold, RightPlain, RightName } = this.ViewModel;
        LeftGold.Active = RightPlain.Active = !isRight;
        LeftPlain.Active = RightGold.Active = isRight;
        LeftName.Color = isRight ? OnPlain : OnGold;
        RightName.Color = isRight ? OnGold : OnPlain;
    }

    private FillButton(option: AlertEventOption | undefined, button: UIButton, name: UILabel, ad: UISprite) {
        button.Node.Active = option !== undefined;
        name.Text = option?.EvName ?? '';
        ad.Node.Active = option?.ShowAd === true;
        if (option?.ShowAd) LoadDefaultAdSprite(ad, this._res);
    }

    private Press(action: (options: AlertOptions) => void) {
        if (this._options && !this._arrive) action(this._options);
    }

    private Move(ani: UIAlertAni = UIAlertAni.None, arrive: () => void) {
        const { Dialog } = this.ViewModel;
        this._arrive = arrive;
        Dialog.Stop();
        if (ani === UIAlertAni.None || !Dialog.Play(clips[ani])) this.Arrive();
    }

    private Arrive() {
        const arrive = this._arrive;
        this._arrive = undefined;
        arrive?.();
    }
}
