import type { DisplayNode } from '../src/engine/DisplayNode';
import { PictureLoad } from '../src/widgets/pictures/PictureLoad';
import { UISprite } from '../src/widgets/pictures/UISprite';

/**
 * Counts the pictures that are seen more than a frame later than what they belong to: those that a control has asked for
 * and still waits for, and those that had to make room.
 */
export class LatePictures {
    Count = 0;
    /** Frames. */
    Longest = 0;
    private readonly _waits = new Map<PictureLoad, { readonly owner?: DisplayNode; frames: number }>();
    private _gap = 0;
    /** Nothing is counted any more. */
    readonly End: () => void;

    constructor() {
        const { _waits: waits } = this;
        const { Start } = PictureLoad.prototype;
        const { SetSprite } = UISprite.prototype;
        let owner: DisplayNode | undefined;
        this.End = () => {
            Object.assign(PictureLoad.prototype, { Start });
            Object.assign(UISprite.prototype, { SetSprite });
        };
        UISprite.prototype.SetSprite = function (...given) {
            owner = this.Node;
            SetSprite.apply(this, given as Parameters<typeof SetSprite>);
            owner = undefined;
        };
        PictureLoad.prototype.Start = function (res, path, show) {
            waits.set(this, { owner, frames: 0 });
            Start.call(this, res, path, (frame) => {
                waits.delete(this);
                show(frame);
            });
        };
    }

    /** After each frame; `isWhole`: nothing that had been painted before is missing in it. */
    Look(isWhole: boolean) {
        this._gap = isWhole ? 0 : this._gap + 1;
        this.Note(this._gap);
        for (const [load, wait] of this._waits) {
            if (!load.IsWaiting) this._waits.delete(load);
            else if (!wait.owner?.Parent || isSeen(wait.owner.Parent)) this.Note(++wait.frames);
        }
    }

    private Note(frames: number) {
        if (frames === 2) this.Count++;
        if (frames > 1) this.Longest = Math.max(this.Longest, frames);
    }
}

function isSeen({ Active, Opacity, Guise, Parent }: DisplayNode): boolean {
    return Active && Opacity > 0 && Guise?.Opacity !== 0 && (!Parent || isSeen(Parent));
}
