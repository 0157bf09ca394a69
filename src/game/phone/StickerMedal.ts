import type { IllustratedApplicationViewModel } from '#models';
import { EventDefine } from '../../core/events/EventDefine';
import { EventSingle } from '../../core/events/EventSingle';
import { StringDefine } from '../../data/StringDefine';
import { Tween } from '../../engine/Tween';
import { AdDataMgr } from '../../state/AdDataMgr';
import { PhoneDataMgr } from '../../state/PhoneDataMgr';
import { UserDataMgr } from '../../state/UserDataMgr';
import { GetRankInfo, HasLeaderboard } from '../systems/RankingUtil';

/** Seconds. */
const BigMedalDelayTime = 0.2;
const BigMedalShowTime = 0.3;
const TrailDelay = 0.5;
const MedalTrailShowTime = 1;
const BombDuration = 0.3;
const MedalBtnScaleShowTime = 0.2;
const MedalBtnTargetScale = 1.2;

/** Stands in the drawn text for the player's place. */
const Blank = '00';

const middle = { x: 0, y: 0 };

/** The medal for a full sticker book: it is given once with all honours, and can be looked at afterwards. */
export class StickerMedal {
    private _flight: Tween | null = null;
    private _hasWrittenRank = false;

    constructor(private readonly _parts: IllustratedApplicationViewModel) {}

    /** Falls into the picture, shakes the phone and flies to its button. */
    Give() {
        const { MedalGroupNode, MedalBtn, BigMedalSpine, CurveSpine } = this._parts;
        PhoneDataMgr.Instance.hasWatchMedalAnim = true;
        MedalGroupNode.Active = true;
        MedalBtn.Node.Active = false;
        BigMedalSpine.Node.Scale = 1;
        this.ShowRank();
        CurveSpine.SetAnimation('animation-kaishi', false, () => CurveSpine.SetAnimation('animation', true));
        BigMedalSpine.SetAnimation('animation-kaishi', false, () => {
            BigMedalSpine.SetAnimation('animation', true);
            EventSingle.Instance.Dispatch(EventDefine.APP_SCENE_SHAKE);
            this.Fly();
        });
    }

    /** On the player's wish. */
    Show() {
        const { MedalGroupNode, BigMedalSpine, CurveSpine } = this._parts;
        if (MedalGroupNode.Active) return;
        MedalGroupNode.Active = true;
        BigMedalSpine.Node.Scale = 1;
        for (const spine of [BigMedalSpine, CurveSpine]) spine.SetAnimation('animation', true);
        this.ShowRank();
    }

    Hide() {
        this._flight?.Stop();
        this._parts.MedalGroupNode.Active = false;
        for (const sparks of this.Sparks) sparks.StopAndDestroy();
        this.ShowButton();
    }

    ShowButton() {
        const { HasAllStickers, illustrateRank } = AdDataMgr.Instance;
        this._parts.MedalBtn.Node.Active = HasAllStickers || illustrateRank !== 0;
        this._parts.MedalBtn.Node.Scale = 1;
    }

    private get Sparks() {
        const { MedalScaleParticle, MedalTrailParticle, MedalBombParticle } = this._parts;
        return [MedalScaleParticle, MedalTrailParticle, MedalBombParticle];
    }

    private Fly() {
        const { BigMedalSpine, MedalBtn, MedalScaleParticle, MedalTrailParticle, MedalBombParticle } = this._parts;
        const medal = BigMedalSpine.Node;
        const trail = MedalTrailParticle.Node;
        const from = trail.InParent(medal.ToWorld(middle));
        const to = trail.InParent(MedalBtn.Node.ToWorld(middle));
        trail.MoveTo(from.x, from.y);
        MedalScaleParticle.LoadAndPlay();
        this._flight = new Tween(medal)
            .Together(
                new Tween(medal).Delay(BigMedalDelayTime).To(BigMedalShowTime, { Scale: 0 }, 'quadIn'),
                new Tween(trail)
                    .Delay(TrailDelay)
                    .Call(() => MedalTrailParticle.LoadAndPlay())
                    .To(MedalTrailShowTime, { X: to.x, Y: to.y }, 'quadIn')
                    .Call(() => MedalTrailParticle.StopAndDestroy())
                    .Call(() => MedalBombParticle.LoadAndPlay()),
            )
            .Delay(BombDuration)
            .Call(() => this.ShowButton())
            .Together(
                new Tween(MedalBtn.Node)
                    .To(MedalBtnScaleShowTime, { Scale: MedalBtnTargetScale })
                    .To(MedalBtnScaleShowTime, { Scale: 1 }),
            )
            .Call(() => {
                this._parts.MedalGroupNode.Active = false;
            })
            .Start();
    }

    /** The player's place among all who have them all; who plays without a leaderboard reads how many they have. */
    private ShowRank() {
        const { MedalRankGroup, MedalRankLabel } = this._parts;
        const { illustrateRank, CurrentStickers } = AdDataMgr.Instance;
        MedalRankGroup.Active = true;
        if (this._hasWrittenRank) return;
        if (illustrateRank !== 0) {
            this._hasWrittenRank = true;
            MedalRankLabel.Text = MedalRankLabel.Text.replace(Blank, `${illustrateRank}`);
        } else if (HasLeaderboard()) {
            MedalRankGroup.Active = false;
            GetRankInfo(UserDataMgr.Instance.UserId, (place) => {
                if (place <= 0) return;
                AdDataMgr.Instance.illustrateRank = place;
                this.ShowRank();
            });
        } else {
            this._hasWrittenRank = true;
            MedalRankLabel.Text = StringDefine.STICKER_COUNT.ToLocalString(CurrentStickers.length);
        }
    }
}
