import type { C2AnRoom_W4Model } from '#models';
import { Items } from '#names';
import { GameAudioMgr } from '../../../audio/GameAudioMgr';
import { Log } from '../../../core/Log';
import { AchievementDefine } from '../../../data/AchievementDefine';
import { ItemService } from '../../../game/systems/items/ItemService';
import { AppDataMgr } from '../../../state/AppDataMgr';
import { ChapterType } from '../../../state/ChapterType';
import { CommonBit, CommonBitMgr } from '../../../state/CommonBitMgr';
import { UIKeys } from '../../../view/UIKeys';
import { UIAnimation } from '../../../widgets/movements/UIAnimation';
import { C2, C2Ctrl } from '../C2';
import { EatingStage, NextEatingStage } from './Eating';

/** The joke, and the rows at which 萌梦 and 安婕 are seen in the dark. */
const Row = { Joke: 2014, Meng: 2015, An: 2016 };

/** Milliseconds at least for each row, and for the long first one: nobody can hold them. */
const ReadTime = 3500;
const JokeTime = 5500;

/** What happens in the kitchen: 安婕 eats. Whoever breaks off finds her where they left her. */
export class C2AnRoom_W4StoryCtrl extends C2Ctrl<C2AnRoom_W4Model> {
    /** The player only watches. */
    private _isWatching = false;
    /** A dialogue or a movement leads on by itself. */
    private _isBusy = false;

    OnShow() {
        const { BlackCurtainNode, BlockInputNode, EatCakeAnimation, ShowMengAnimation } = this.ViewModel;
        BlackCurtainNode.Active = false;
        BlockInputNode.Active = false;
        this._isWatching = false;
        this._isBusy = false;
        this.OnNode(EatCakeAnimation.Node, UIAnimation.EventFinished, this.OnSeated);
        this.OnNode(ShowMengAnimation.Node, UIAnimation.EventFinished, (clip) => {
            if (clip === 'WhiteLight') this.LiftCurtain();
        });
        this.OnEvent('NEAR_VIEW_CLOSED', this.GoOn);
        this.GoOn();
    }

    OnHide() {
        this.ViewModel.EatCakeAnimation.Stop();
        C2.Hush('FirstBiteMusic');
        C2.Hush('MemoryMusic');
        if (!this._isWatching) return;
        this.Watch(false);
        GameAudioMgr.Instance.PlayDefaultBGM();
    }

    /** Begins when nothing lies open over the kitchen, and takes up where it was left. */
    private GoOn() {
        const { CurrentChapter, Nears } = AppDataMgr.Instance;
        const isClosed = Nears.every((near) => near === UIKeys.C2AnRoom_W4EatCake.name);
        if (CurrentChapter !== ChapterType.Chapter2 || !isClosed || this._isBusy) return;
        const stage = this.Stage;
        if (stage === EatingStage.None || stage === EatingStage.Done) return;
        this.Watch(true);
        if (stage === EatingStage.Offer) this.Offer();
        else if (stage === EatingStage.SitDown) this.SitDown();
        else if (stage === EatingStage.Eat) this.Eat();
        else if (stage === EatingStage.Remember) this.Remember();
        else this.Talk();
    }

    private get Stage() {
        const { BasqueCake, CocoaCake, MatchaCake } = Items;
        return NextEatingStage({
            isBaked: ItemService.Instance.AnyPick(BasqueCake, CocoaCake, MatchaCake),
            isOffered: C2.Told('FirstBite'),
            isSitting: C2.Has('ANW4_EATING_CAKE'),
            isEaten: C2.Has('ANW4_EAT_CAKE_COMPLETED'),
            isRemembered: C2.Told('OldJoke'),
            isTold: C2.Told('WhereToFindProof'),
        });
    }

    private Watch(isWatching: boolean) {
        if (isWatching === this._isWatching) return;
        this._isWatching = isWatching;
        if (isWatching) CommonBitMgr.Instance.Clear(this, CommonBit.ALL);
        else CommonBitMgr.Instance.Recover(this);
    }

    private Offer() {
        this._isBusy = true;
        C2.Target = 'None';
        C2.Raise('ACHIEVEMENT_ACHIEVED', AchievementDefine.ACHIEVEMENT_5);
        C2.Story('FirstBite')
            .SetNotResetBGMOnCompleted(true)
            .OnCompleted(() => this.SitDown())
            .Show();
    }

    private SitDown() {
        this._isBusy = true;
        this.PlayMusic();
        this.ViewModel.BlockInputNode.Active = true;
        this.ViewModel.EatCakeAnimation.Play('EatCakeFar');
    }

    private OnSeated() {
        this._isBusy = false;
        this.ViewModel.BlockInputNode.Active = false;
        C2.Add('ANW4_EATING_CAKE');
        C2.OpenNear('C2AnRoom_W4EatCake');
    }

    /** A saved close-up opens by itself. Its end is heard as its closing. */
    private Eat() {
        this.PlayMusic();
        if (!AppDataMgr.Instance.Nears.length) C2.OpenNear('C2AnRoom_W4EatCake');
    }

    private PlayMusic() {
        GameAudioMgr.Instance.StopBgm();
        C2.Hush('FirstBiteMusic');
        C2.Sound('FirstBiteMusic');
    }

    /** The two of them on the lift, a year ago. */
    private Remember() {
        const { BlackCurtainNode, EatCakeAnimation, ShowMengAnimation, AnSpriteOpacity } = this.ViewModel;
        this._isBusy = true;
        C2.Hush('FirstBiteMusic');
        BlackCurtainNode.Active = true;
        AnSpriteOpacity.Opacity = 0;
        // She stays as the clip has left her until it is played and stopped again.
        EatCakeAnimation.Play('EatCakeFar');
        EatCakeAnimation.Stop();
        Log.Info('[STORY_20_2] start');
        C2.Story('OldJoke')
            .SetAutoPlay(true)
            .SetHideAutoPlayToggle(true)
            .SetMinDuration(ReadTime)
            .SetStepParam(Row.Joke, { minDuration: JokeTime })
            .SetBlockInput(true)
            .SetNotResetBGMOnCompleted(true)
            .SetStepEvent(Row.Meng, {
                onStart: () => {
                    Log.Info('[STORY_20_2] play animation');
                    ShowMengAnimation.Play('ShowMengMeng');
                    C2.Sound('MemoryMusic');
                },
            })
            .SetStepEvent(Row.An, {
                onStart: () => {
                    ShowMengAnimation.Stop();
                    ShowMengAnimation.Pose('ShowMengMeng', ShowMengAnimation.Length('ShowMengMeng'));
                    this.Tween(AnSpriteOpacity).To(0.5, { Opacity: 255 }).Start();
                },
            })
            .OnCompleted(() => {
                C2.Hush('MemoryMusic');
                ShowMengAnimation.Play('WhiteLight');
            })
            .Show();
    }

    private LiftCurtain() {
        const { BlackCurtainNode, BlackCurtainOpacity } = this.ViewModel;
        this.Tween(BlackCurtainOpacity)
            .To(1, { Opacity: 0 })
            .Call(() => {
                BlackCurtainNode.Active = false;
                BlackCurtainOpacity.Opacity = 255;
                this.Talk();
            })
            .Start();
    }

    private Talk() {
        this._isBusy = true;
        C2.Story('WhereToFindProof')
            .OnCompleted(() => {
                this._isBusy = false;
                ItemService.Instance.UseItem(C2.Progress.GetCakeItemId);
                this.Watch(false);
                C2.ShowTarget('FindProof');
            })
            .Show();
    }
}
