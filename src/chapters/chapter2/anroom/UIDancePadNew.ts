import { CloneBranch } from '../../../engine/assets/Build';
import { Component } from '../../../engine/Component';
import type { DisplayNode, Point } from '../../../engine/DisplayNode';
import { host } from '../../../engine/Engine';
import { Tween } from '../../../engine/Tween';
import { UISprite } from '../../../widgets/pictures/UISprite';
import { type DanceMusicInfo, PlanDance } from './DancePlan';

/** A mat of lights that draws figures to a song. */
export class UIDancePadNew extends Component {
    /** Of the upper left cell. */
    protected _leftTopPos: Point = { x: 0, y: 0 };
    /** To the next cell: to the right, and down. */
    protected _offset: Point = { x: 100, y: 100 };
    protected _gridSize = { width: 5, height: 5 };
    /** What every cell is a copy of. */
    protected _template: DisplayNode | null = null;
    /** Parts whose pictures a lit cell may show. */
    protected _spriteFrames: readonly UISprite[] = [];
    protected _musicInfos: readonly DanceMusicInfo[] = [];
    protected _duration = 0.4;
    protected _preludeLoopTimes = 2;
    private _cells: readonly DisplayNode[] = [];
    private _tweens: readonly Tween[] = [];
    private _isPlaying = false;
    private _onCompleted: (() => void) | null = null;

    SetCompletedHandler(onCompleted: (() => void) | null) {
        this._onCompleted = onCompleted;
    }

    /** One song at a time. */
    Play(song: number) {
        const info = this._musicInfos[song];
        if (this._isPlaying || !info) return;
        this._isPlaying = true;
        if (this._cells.length === 0) this._cells = this.BuildCells();
        const floor = {
            cells: this._cells.length,
            pictures: this._spriteFrames.length,
            blink: this._duration,
            preludes: this._preludeLoopTimes,
        };
        const plan = PlanDance(info, floor, (below) => Math.floor(host.clock.Random() * below));
        const end = new Tween(this).Delay(info.totalTime).Call(() => this.Finish());
        this._tweens = [end, ...plan.map((lighting) => this.Light(lighting))];
        for (const tween of this._tweens) tween.Start();
    }

    /** Dark at once; nobody is told. */
    Cancel() {
        if (!this._isPlaying) return;
        this._isPlaying = false;
        for (const tween of this._tweens) tween.Stop();
        for (const cell of this._cells) cell.Opacity = 0;
    }

    private Finish() {
        this._isPlaying = false;
        this._onCompleted?.();
    }

    private Light({ cell, at, times, picture }: ReturnType<typeof PlanDance>[number]) {
        const node = this._cells[cell] ?? this.Node;
        const half = this._duration / 2;
        const blink = new Tween(node).To(half, { Opacity: 255 }).To(half, { Opacity: 0 }).Repeat(times);
        return new Tween(node)
            .Delay(at)
            .Call(() => {
                const sprite = node.GetComponent(UISprite);
                if (sprite) sprite.Frame = this._spriteFrames[picture]?.Frame ?? null;
            })
            .Together(blink);
    }

    private BuildCells() {
        const { _template: template, _gridSize: size, _leftTopPos: first, _offset: step } = this;
        if (!template) return [];
        return Array.from({ length: size.width * size.height }, (_, index) => {
            const cell = CloneBranch(template);
            const column = index % size.width;
            const row = Math.floor(index / size.width);
            cell.MoveTo(first.x + column * step.x, first.y - row * step.y);
            cell.Opacity = 0;
            cell.Active = true;
            template.Parent?.Add(cell);
            return cell;
        });
    }
}
