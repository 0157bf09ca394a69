import type { HackerPopupViewModel } from '#models';
import { SpriteFrame } from '../../engine/assets/Asset';
import { host } from '../../engine/Engine';
import type { Sheet } from '../../engine/Host';
import { AppDataMgr } from '../../state/AppDataMgr';
import { ItemDataMgr } from '../../state/ItemDataMgr';
import { PhoneDataMgr } from '../../state/PhoneDataMgr';
import { ApplicationCtrl } from '../../view/ApplicationCtrl';
import { PageKeys } from '../../view/PageKeys';
import { SceneKeys } from '../../view/SceneKeys';
import { ShadyTransition } from '../../view/ShadyTransition';
import { UIKeys } from '../../view/UIKeys';
import { Chapters } from '../flow/Chapters';
import { RunScene } from '../flow/Navigation';
import { HintMgr } from '../systems/hints/HintMgr';

/** Seconds until the message appears, and in which it does. */
const Delay = 0.3;
const FadeTime = 0.2;

/** At a chapter's end the thief sends a link, over the torn picture of the phone itself. It leads to the rhythm game. */
export class HackerPopupCtrl extends ApplicationCtrl<HackerPopupViewModel> {
    private _photo?: Sheet;
    private _isShown = false;

    OnShow() {
        const { PopupOpacity, ViewBtn } = this.ViewModel;
        this._isShown = true;
        this.OnClick('ViewBtn', this.FollowLink);
        PopupOpacity.Opacity = 0;
        ViewBtn.Node.Active = false;
        this.Tween(PopupOpacity)
            .Delay(Delay)
            .Call(() => this.TearPicture())
            .To(FadeTime, { Opacity: 255 })
            .Call(() => {
                ViewBtn.Node.Active = true;
            })
            .Start();
    }

    OnHide() {
        const { Background } = this.ViewModel;
        this._isShown = false;
        Background.stop();
        Background.Frame = null;
        Background.Node.Active = false;
        if (this._photo) host.pictures.Release(this._photo);
        this._photo = undefined;
    }

    private TearPicture() {
        const { Background } = this.ViewModel;
        const { x, y } = Background.Node.ToWorld({ x: 0, y: 0 });
        const { Width: width, Height: height } = Background.Node;
        host.pictures.Capture({ x: x - width / 2, y: y - height / 2, width, height }, (_, photo) => {
            const [piece] = photo?.pieces ?? [];
            if (!photo || !piece) return;
            if (!this._isShown) {
                host.pictures.Release(photo);
                return;
            }
            this._photo = photo;
            Background.Node.Active = true;
            Background.play(new SpriteFrame(photo.path, photo, piece));
        });
    }

    /** All at once, in the dark: wherever the game is killed, the player stands in one chapter or in the next. */
    private FollowLink() {
        ShadyTransition({
            onReady: () => {
                this.EndChapter();
                this.Context.UI.Close(UIKeys.PhoneMainView);
                return RunScene(SceneKeys.ChapterTransitionScene, PageKeys.ChapterTransition, UIKeys.MusicGameView);
            },
        });
    }

    private EndChapter() {
        const phone = PhoneDataMgr.Instance;
        const game = AppDataMgr.Instance;
        phone.NeedPopupHacker = false;
        phone.ReleaseMsg = false;
        HintMgr.Instance.Clear();
        ItemDataMgr.Instance.Clean();
        const next = Chapters.Instance.Of(game.CurrentChapter + 1);
        if (!next?.arrival) return;
        const { stage, phone: state, lesson } = next.arrival;
        if (state !== undefined) phone.State = state;
        if (lesson !== undefined) game.MusicGameGuidance = lesson;
        game.CurrentTransitionType = stage;
        game.CurrentChapter = next.type;
    }
}
