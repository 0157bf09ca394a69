import { Sounds, Targets } from '#names';
import { GameAudioMgr } from '../../../audio/GameAudioMgr';
import { Log } from '../../../core/Log';
import { AchievementDefine } from '../../../data/AchievementDefine';
import { DateUtil } from '../../../data/DateUtil';
import { host, stage } from '../../../engine/Engine';
import { RunPage } from '../../../game/flow/Navigation';
import { LDirection, LState } from '../../../game/minigames/chase/LActor';
import { LResult, LWorld } from '../../../game/minigames/chase/LWorld';
import { MakeYoung } from '../../../game/minigames/chase/VChaseEnemy';
import { AppDataMgr } from '../../../state/AppDataMgr';
import { CommonBit, CommonBitMgr } from '../../../state/CommonBitMgr';
import { PageKeys } from '../../../view/PageKeys';
import { LockTime } from '../../ChapterCtrl';
import { SkipForAd } from '../../SkipForAd';
import { C5, DefineView, UIKeys } from '../C5';
import { MoveInDark } from '../MoveInDark';
import { ChaseIntroCtrl } from './ChaseIntroCtrl';

/** Seconds in which whoever has won may look at it, and press the button: then it goes on by itself. */
const ProudTime = 4;

/** Who has rung the alarm has two guards behind them, one after the other, and a can of pepper spray. */
export class C5Corridor_ChaseGameCtrl extends ChaseIntroCtrl {
    private _world: LWorld | null = null;
    /** Where the player wants to run. It counts also when it was said while she sprayed. */
    private _way = LDirection.Right;

    OnShow() {
        const { Skill, TurnLeftBtn, TurnRightBtn } = this.ViewModel;
        // Who is chased does not wait until the thumb is up again.
        this.OnNode(Skill.Node, 'touch-start', this.Spray);
        this.OnNode(TurnLeftBtn.Node, 'touch-start', () => this.Turn(LDirection.Left));
        this.OnNode(TurnRightBtn.Node, 'touch-start', () => this.Turn(LDirection.Right));
        this.OnSignal(keyboard, this.OnKey);
        this.OnClick('SkipBtnCcNode', this.Skip);
        this.OnClick('SettlementBtn', this.GoOn);
        CommonBitMgr.Instance.Clear(this, CommonBit.LEFT_GROUP, CommonBit.RIGHT_GROUP, CommonBit.LEFT_RIGHT);
        stage.Pointer.MultiTouch = true;
        if (C5.Has('C5_CHASE_COMPLETED')) {
            this.Settle();
            return;
        }
        if (AppDataMgr.Instance.CurrentTargetId < Targets.EscapeGuards) C5.Target = 'EscapeGuards';
        GameAudioMgr.Instance.PlayBgm(Sounds.TenseMusic);
        this.Begin();
    }

    OnUpdate(seconds: number) {
        if (!this._world || this.IsCovered) return;
        const wasOpen = this._world.Result === LResult.None;
        this._world.Update(seconds);
        this._world.Player.Turn(this._way);
        this.Follow(this._world);
        if (wasOpen && this._world.Result === LResult.Pass) this.Win();
        else if (this._world.Result === LResult.Over) this.Settle();
    }

    OnHide() {
        this._world = null;
        stage.Pointer.MultiTouch = false;
        CommonBitMgr.Instance.Recover(this);
        GameAudioMgr.Instance.StopBgm();
    }

    protected override StartChase() {
        // Who looks at the phone or at a question has not seen anybody come: they are counted in again.
        if (this.IsCovered) {
            this.CountIn();
            return;
        }
        Log.Info('[ChaseGame] OnGameStart');
        this._world = new LWorld();
        this._way = LDirection.Right;
        this.ViewModel.MapNode.Follow = true;
        this.ShowControls(true);
        this.Follow(this._world);
    }

    private Begin() {
        const { EnemyA, EnemyB, Fog, Settlement, SkipBtnCcNode } = this.ViewModel;
        for (const enemy of [EnemyA, EnemyB]) enemy.Reset();
        for (const node of [EnemyB.Node, Fog.Node, Settlement, SkipBtnCcNode.Node]) node.Active = false;
        this.ShowControls(false);
        this.PlayIntro();
    }

    private ShowControls(isRunning: boolean) {
        const { TimeNode, Skill, SkipBtnCcNode, TurnLeftBtn, TurnRightBtn } = this.ViewModel;
        for (const { Node } of [Skill, TurnLeftBtn, TurnRightBtn]) Node.Active = isRunning;
        TimeNode.Active = isRunning;
        if (isRunning) SkipBtnCcNode.Node.Active = true;
    }

    private Follow(world: LWorld) {
        const { Player, EnemyA, EnemyB, Fog, TimeLabel, Skill, TooFarNode, BeatenA, BeatenB } = this.ViewModel;
        const [first, second] = world.Enemies;
        Player.Show(world.Player);
        TooFarNode.Active = world.IsWasted && world.Player.State === LState.Attack;
        EnemyA.Show(first, world.CanHit);
        EnemyB.Show(second, world.CanHit);
        Fog.Show(world.Fog);
        TimeLabel.Text = DateUtil.ssffBySec(world.Time);
        Skill.Show(world);
        BeatenA.Active = first?.Hp === 0;
        BeatenB.Active = second?.Hp === 0;
        this.Announce(world.IsNextComing);
    }

    /** Whoever runs to the left meets the second guard at once, so he is heard before he is seen. */
    private Announce(isComing: boolean) {
        const { HeraldNode } = this.ViewModel;
        if (isComing && !HeraldNode.Active) C5.Sound('ThoughtStrikes');
        HeraldNode.Active = isComing;
    }

    private Spray() {
        if (this.IsCovered || !this._world?.UseSkill()) return;
        C5.Sound('PepperSprayHisses');
        host.phone?.Vibrate(0.2);
    }

    private Turn(direction: LDirection) {
        if (this.IsCovered) return;
        this._way = direction;
        this._world?.Player.Turn(direction);
    }

    private OnKey(key: string) {
        const { Settlement, SettlementBtn } = this.ViewModel;
        if (key === ' ' && this._world) this.Spray();
        else if (key === ' ' && Settlement.Active && SettlementBtn.Interactable && !this.IsCovered) this.GoOn();
        else if (key === 'ArrowLeft' || key.toLowerCase() === 'a') this.Turn(LDirection.Left);
        else if (key === 'ArrowRight' || key.toLowerCase() === 'd') this.Turn(LDirection.Right);
    }

    /** Nobody is caught while they read a question, change the settings or watch an ad. */
    private get IsCovered() {
        return !stage.Pointer.At(0, 0)?.listener.IsInside(this.ViewNode);
    }

    private Skip() {
        SkipForAd(this.Context.UI, () => {
            C5.Add('HAS_SKIP_CHASE');
            this.Record();
            if (this.Enable) this.Settle();
        });
    }

    /** She runs on, out of the picture; who has been beaten stays in it. */
    private Win() {
        this.ViewModel.MapNode.Follow = false;
        this.Record();
        this.After(LockTime, this.Settle);
    }

    /** Nobody has to run twice, whatever happens to the program now. */
    private Record() {
        C5.Target = 'None';
        C5.Raise('ACHIEVEMENT_ACHIEVED', AchievementDefine.ACHIEVEMENT_15);
        C5.Use('PepperSpray');
        C5.Add('C5_CHASE_COMPLETED');
    }

    private Settle() {
        const { Settlement, SettlementBtn, SkipBtnCcNode, SuccessSpine, FailedSpine } = this.ViewModel;
        const { Player, EnemyA, EnemyB, Fog, LessonNode, BeginAgainText, GoOnText, LoserA, LoserB } = this.ViewModel;
        const isWon = C5.Has('C5_CHASE_COMPLETED');
        if (this._world) LessonNode.Index = this._world.Fault;
        this._world = null;
        this.ShowControls(false);
        for (const { Node } of [Player, EnemyA, EnemyB, Fog]) Node.Active = false;
        if (isWon) SkipBtnCcNode.Node.Active = false;
        Settlement.Active = true;
        SettlementBtn.Interactable = false;
        SuccessSpine.Node.Active = isWon;
        FailedSpine.Node.Active = !isWon;
        GoOnText.Active = isWon;
        BeginAgainText.Active = !isWon;
        if (isWon) for (const guard of [LoserA, LoserB]) guard.Play('EnemyGivesUp');
        MakeYoung(LoserB.Node);
        C5.Sound(isWon ? 'GameIsWon' : 'GameIsLost');
        const picture = isWon ? SuccessSpine : FailedSpine;
        picture.SetAnimation('kaishi', false, () => {
            picture.SetAnimation('animation', true);
            SettlementBtn.Interactable = true;
            if (isWon) this.After(ProudTime, this.GoOn);
            else C5.LoseHeart('CaughtByGuards');
        });
    }

    /** To the stage, or into the next chase. */
    private GoOn() {
        if (!C5.Has('C5_CHASE_COMPLETED')) {
            this.Begin();
            return;
        }
        MoveInDark(() => {
            this.Close();
            return RunPage(PageKeys.C5Stage, UIKeys.C5Stage_Main);
        });
    }
}

const keyboard = {
    on: (call: (key: string) => void) => host.system.events.On('key', call),
    off: (call: (key: string) => void) => host.system.events.Off('key', call),
};

export const C5Corridor_ChaseGame = DefineView(UIKeys.C5Corridor_ChaseGame, C5Corridor_ChaseGameCtrl);
