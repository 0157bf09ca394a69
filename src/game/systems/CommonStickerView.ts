import type { CommonStickerViewModel } from '#models';
import type { AsyncGroup } from '../../core/async/AsyncGroup';
import { EventDefine } from '../../core/events/EventDefine';
import { Log } from '../../core/Log';
import type { Point } from '../../engine/DisplayNode';
import { Tween } from '../../engine/Tween';
import { CorridorGuideStep, GuidanceDataMgr } from '../../state/GuidanceDataMgr';
import { DefineView } from '../../view/DefineView';
import { UIBaseCtrl } from '../../view/UIBaseCtrl';
import { UIKeys } from '../../view/UIKeys';
import { PictureOfLastSticker, type ShowStickerOption, ShowStickerTrailType } from './Stickers';

/** Seconds, the first three from the beginning of the flight. */
const SparkleDelay = 0.33;
const FadeTime = 0.5;
const TrailDelay = 1;
const FlyTime = 1.1;
const BombDuration = 1.1;

const middle: Point = { x: 0, y: 0 };
/** Beside the ticket, in front of the card: where the player has just seen what the ad would bring. */
const starts: Readonly<Record<ShowStickerTrailType, Point>> = {
    [ShowStickerTrailType.Hint]: { x: -531.77, y: -16.75 },
    [ShowStickerTrailType.Item]: middle,
    [ShowStickerTrailType.ChapterTransition]: { x: 218, y: 0 },
    [ShowStickerTrailType.Idol]: middle,
    [ShowStickerTrailType.Skip]: middle,
};

/** Shows the sticker that was won last, and sends it into the phone. */
export class CommonStickerViewCtrl extends UIBaseCtrl<CommonStickerViewModel> {
    private _option?: ShowStickerOption;
    private _isFlying = false;

    /** It is seen for a moment only, so it is there from the first. */
    OnPreShow(group: AsyncGroup) {
        const picture = PictureOfLastSticker();
        if (picture) group.AddAsync(this.Context.Res.Preload(picture));
    }

    OnShow(option?: ShowStickerOption) {
        if (!option) {
            Log.Error("CommonStickerView's option is null!");
            this.Close();
            return;
        }
        const { TrailingNode, PhoneSpine, UnlockStickerOpacity, Flight } = this.ViewModel;
        const start = starts[option.ShowType];
        this._option = option;
        TrailingNode.Node.MoveTo(start.x, start.y);
        Flight.MoveTo(0, 0);
        UnlockStickerOpacity.Opacity = 255;
        PhoneSpine.Node.Active = option.ShowPhone ?? true;
        this.ShowWords();
        this.ShowSticker();
        this.Listen(EventDefine.AD_SHOW_STICKER_TRAILING, this.Fly);
        if (option.PlayNow ?? true) this.Fly();
        else if (option.LookTime !== undefined) this.After(option.LookTime / 1000, () => this.Fly());
    }

    OnHide() {
        const { UnlockStickerSprite, FlyingSprite } = this.ViewModel;
        this._option = undefined;
        this._isFlying = false;
        FlyingSprite.Frame = null;
        UnlockStickerSprite.Recycle(this.Context.Res);
        for (const sparks of this.Sparks) sparks.StopAndDestroy();
    }

    private get Sparks() {
        const { HintScaleParticleCtrl, HintTrailParticleCtrl, BombParticleCtrl } = this.ViewModel;
        return [HintScaleParticleCtrl, HintTrailParticleCtrl, BombParticleCtrl];
    }

    /** The first one may come before the player has a phone. */
    private ShowWords() {
        const { Words, WordsKnown, WordsNew } = this.ViewModel;
        Words.Active = true;
        WordsKnown.Node.Active = GuidanceDataMgr.Instance.CorridorStep > CorridorGuideStep.PHONE_PRE;
        WordsNew.Node.Active = !WordsKnown.Node.Active;
    }

    private ShowSticker() {
        const { UnlockStickerSprite, FlyingSprite } = this.ViewModel;
        UnlockStickerSprite.Node.Active = false;
        FlyingSprite.Node.Active = false;
        const picture = PictureOfLastSticker();
        if (!picture) return;
        UnlockStickerSprite.SetSprite(this.Context.Res, picture, () => {
            UnlockStickerSprite.Node.Active = true;
            FlyingSprite.Frame = UnlockStickerSprite.Frame;
        });
    }

    /** The large sticker dissolves, and a small one is left that flies. */
    private Fly(callsBack = true) {
        if (this._isFlying) return;
        this._isFlying = true;
        const { UnlockStickerOpacity, FlyingSprite, HintScaleParticleCtrl } = this.ViewModel;
        FlyingSprite.Node.Active = true;
        this.Tween(UnlockStickerOpacity)
            .Together(
                new Tween(UnlockStickerOpacity).To(FadeTime, { Opacity: 0 }, 'cubicIn'),
                new Tween(HintScaleParticleCtrl).Delay(SparkleDelay).Call(() => HintScaleParticleCtrl.LoadAndPlay()),
                this.Trail(),
            )
            .Call(() => this.Land())
            .Delay(BombDuration)
            .Call(() => this.Arrive(callsBack))
            .Call(() => this.Close())
            .Start();
    }

    private Trail() {
        const { Flight, HintTrailParticleCtrl, BombParticleCtrl, TrailingNode } = this.ViewModel;
        const { x, y } = TrailingNode.Node.ToLocal(BombParticleCtrl.Node.ToWorld(middle));
        return new Tween(Flight)
            .Delay(TrailDelay)
            .Call(() => HintTrailParticleCtrl.LoadAndPlay())
            .To(FlyTime, { X: x, Y: y }, 'quadIn');
    }

    private Land() {
        const { FlyingSprite, BombParticleCtrl, PhoneSpine, Words } = this.ViewModel;
        Words.Active = false;
        FlyingSprite.Node.Active = false;
        BombParticleCtrl.LoadAndPlay();
        if (PhoneSpine.Node.Active)
            PhoneSpine.SetAnimation('catch', false, () => PhoneSpine.SetAnimation('wait', true));
    }

    private Arrive(callsBack: boolean) {
        this.ViewModel.PhoneSpine.Node.Active = false;
        const { OnCompleted, Caller } = this._option ?? {};
        if (callsBack) OnCompleted?.call(Caller);
    }
}

export const CommonStickerView = DefineView(UIKeys.CommonStickerView, CommonStickerViewCtrl);
