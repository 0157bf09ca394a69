import type { C5Corridor_ChaseGameModel } from '#models';
import { Log } from '../../../core/Log';
import { Tween } from '../../../engine/Tween';
import { LDirection, LEnemy, LPlayer } from '../../../game/minigames/chase/LActor';
import { C5, C5Ctrl } from '../C5';

/** A guard comes in from the left and shouts, then the camera pans along the corridor. */
const Pan = { from: -1680, to: 1680 };
const GuardWay = { from: -2650, shouts: -1810, to: -1000 };
const PlayerWay = { from: -130, to: 675 };

/** Seconds in which the countdown appears, before it counts. */
const Appear = 0.5;

/** How far the two run in before the chase begins, and how far the guard is behind. */
const RunUp = 992.25;
const Lead = 875;

/** How a chase begins. */
export abstract class ChaseIntroCtrl extends C5Ctrl<C5Corridor_ChaseGameModel> {
    protected PlayIntro() {
        const { MapNode, Player, EnemyA, CountdownNode, RunNode } = this.ViewModel;
        Log.Info('[ChaseGame] OnGuidance');
        CountdownNode.Active = false;
        RunNode.Active = false;
        this.Shout(false);
        MapNode.Follow = false;
        MapNode.Node.X = -Pan.from;
        Player.Show(new LPlayer(PlayerWay.from));
        EnemyA.Show(new LEnemy(GuardWay.from, LDirection.Right));
        EnemyA.HasBar = false;
        const guardGoesOn = new Tween(EnemyA.Node).To(1.5, { X: GuardWay.to }).Call(() => this.Shout(false));
        const cameraPans = new Tween(MapNode.Node).To(4.5, { X: -Pan.to });
        const playerRuns = new Tween(Player.Node).To(4, { X: PlayerWay.to }).Call(() => this.CountDown());
        this.Tween(EnemyA.Node)
            .To(1.5, { X: GuardWay.shouts })
            .Call(() => this.Shout(true))
            .Together(guardGoesOn, cameraPans, playerRuns)
            .Start();
    }

    /** In front of an empty corridor. */
    protected CountIn() {
        this.ViewModel.MapNode.Node.X = -Pan.to;
        this.CountDown();
    }

    protected abstract StartChase(): void;

    private Shout(isShouting: boolean) {
        const { FocusSpine, BubbleNode } = this.ViewModel;
        FocusSpine.Node.Active = isShouting;
        BubbleNode.Active = isShouting;
        if (!isShouting) return;
        FocusSpine.SetAnimation('animation', true);
        C5.Sound('ThoughtStrikes');
    }

    private CountDown() {
        const { CountdownNode, CountdownOpacity, CountdownLabel } = this.ViewModel;
        Log.Info('[ChaseGame] ShowCountdown');
        CountdownNode.Active = true;
        CountdownOpacity.Opacity = 0;
        CountdownLabel.Text = '3';
        this.Tween(CountdownOpacity).To(Appear, { Opacity: 255 }).Start();
        const count = this.Tween(CountdownLabel).Delay(Appear + 1);
        for (const Text of ['2', '1']) count.Call(() => Object.assign(CountdownLabel, { Text })).Delay(1);
        count.Call(() => this.RunIn()).Start();
    }

    private RunIn() {
        const { CountdownNode, RunNode, MapNode, Player, EnemyA } = this.ViewModel;
        Log.Info('[ChaseGame] OnEntry');
        CountdownNode.Active = false;
        RunNode.Active = true;
        MapNode.Node.X = 0;
        Player.Node.X = -RunUp;
        EnemyA.Node.X = -RunUp - Lead;
        EnemyA.HasBar = true;
        this.Tween(EnemyA.Node).To(1.5, { X: -Lead }).Start();
        this.Tween(Player.Node)
            .To(1.5, { X: 0 })
            .Call(() => {
                RunNode.Active = false;
                this.StartChase();
            })
            .Start();
    }
}
