import { Component } from '../../engine/Component';
import { host } from '../../engine/Engine';
import { Graphics } from '../../engine/Graphics';
import type { Torn } from '../../engine/Torn';

const colors = ['#fff3df', '#f0607c', '#7fd6d0', '#140c24'];
/** Of the whole screen: bright flashes at this pace are a danger to some. */
const dropouts = ['#5b4a7c', '#2c2348', '#140c24'];

/** Lies over a screen like a bad reception: lines, torn stripes and snow; while it flickers the picture drops out. */
export class UIScreenNoise extends Component {
    /** Seconds for which one disturbance is seen. */
    protected _interval = 0.06;
    /** The picture that is torn meanwhile. */
    protected _picture: Torn | null = null;
    Flicker = false;
    private _drawing: Graphics | null = null;
    private _wait = 0;

    override OnLoad() {
        this._drawing = this.Node.GetComponent(Graphics) ?? this.Node.AddComponent(Graphics);
    }

    override OnEnable() {
        this.Disturb();
    }

    override OnDisable() {
        if (this._picture) this._picture.Strength = 0;
    }

    override Update(seconds: number) {
        this._wait -= seconds;
        if (this._wait <= 0) this.Disturb();
    }

    private Disturb() {
        this._wait = this._interval;
        this._drawing?.Clear();
        if (this._picture) {
            this._picture.Seed = between(0, 1);
            this._picture.Strength = this.Flicker ? 1 : between(0, 0.8);
        }
        const { x, y, width, height } = this.Node.Box;
        for (let line = 0; line < height; line += 6) this._drawing?.Rect(x, y + line, width, 2);
        this._drawing?.Fill('#140c24', 0.25);
        for (let stripe = 0; stripe < 12; stripe++) {
            this.Spot(width, between(3, 46), pick(colors), between(0.08, 0.4));
        }
        for (let flake = 0; flake < 120; flake++) this.Spot(between(4, 60), 3, '#fff3df', between(0.2, 0.7));
        if (this.Flicker) this._drawing?.Rect(x, y, width, height).Fill(pick(dropouts), between(0.4, 0.9));
    }

    /** Somewhere on the screen, but never beyond its edge. */
    private Spot(wide: number, high: number, color: string, alpha: number) {
        const { x, y, width, height } = this.Node.Box;
        const left = x + between(0, width - wide);
        this._drawing?.Rect(left, y + between(0, height - high), wide, high).Fill(color, alpha);
    }
}

function between(least: number, most: number) {
    return least + host.clock.Random() * (most - least);
}

function pick(list: readonly string[]) {
    return list[Math.floor(between(0, list.length))] ?? '';
}
