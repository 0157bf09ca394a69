import { Component } from '../../../engine/Component';
import type { DisplayNode, Point } from '../../../engine/DisplayNode';
import { ResProxy } from '../../../res/ResProxy';
import { KGUIEvent } from '../../../widgets/KGUIEvent';
import type { UISprite } from '../../../widgets/pictures/UISprite';
import { Flight } from './Flight';

/** The plane's nose follows its way only half: a paper plane glides. */
const Glide = 0.5;

/** A tall sheet that moves up by itself, and a paper plane that flies down it and leaves a trail. */
export class CreditsProgressBar extends Component {
    readonly OnEnded = new KGUIEvent();

    protected _content: DisplayNode | null = null;
    /** How far the sheet moves from where it is drawn. */
    protected _way = 0;
    /** Seconds until it begins to move. */
    protected _delay = 1;
    /** Units a second. */
    protected _speed = 60;
    protected _airplane: DisplayNode | null = null;
    protected _airplaneSpeed = 130;
    /** How far the trail stays behind. */
    protected _airplaneOffset = 15;
    /** The asset with the points of the way. */
    protected _trajectoryConfig = '';
    protected _trajectory: UISprite | null = null;
    private readonly _res = new ResProxy();
    private _flight?: Flight;
    private _time = 0;
    private _start?: number;
    private _hasEnded = false;

    override OnEnable() {
        this._time = 0;
        this._hasEnded = false;
        this._res.LoadAsync(this._trajectoryConfig, 'json').Then((asset) => {
            this._flight = new Flight(asset.Json as readonly Point[]);
        });
        this.Place();
    }

    override OnDisable() {
        this._res.Dispose();
    }

    override Update(seconds: number) {
        this._time += seconds;
        this.Place();
    }

    private Place() {
        const { _content: sheet } = this;
        const time = Math.max(this._time - this._delay, 0);
        if (!sheet) return;
        this._start ??= sheet.Y;
        const offset = Math.min(time * this._speed, this._way);
        sheet.Y = this._start + offset;
        this.Fly(time * this._airplaneSpeed);
        if (offset < this._way || this._hasEnded) return;
        this._hasEnded = true;
        this.OnEnded.dispatch();
    }

    private Fly(way: number) {
        const now = this._flight?.At(way);
        if (!now || !this._airplane || !this._trajectory) return;
        const { place, ahead } = now;
        const facing = ahead.x < 0 ? -1 : 1;
        this._airplane.MoveTo(place.x, place.y);
        this._airplane.ScaleX = facing;
        this._airplane.Angle = (facing * Glide * Math.atan2(ahead.y, Math.abs(ahead.x)) * 180) / Math.PI;
        const trail = this._trajectory.Node;
        const height = trail.Height * trail.ScaleY;
        const part = (trail.Y + height / 2 - place.y - this._airplaneOffset) / height;
        this._trajectory.Fill = { from: 'top', part: Math.min(Math.max(part, 0), 1) };
    }
}
