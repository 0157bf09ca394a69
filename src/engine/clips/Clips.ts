import { Component } from '../Component';
import type { DisplayNode } from '../DisplayNode';
import type { ClipData, PartData, TrackData } from '../Drawing';
import { LinesOf, ProgressAt, TrackLength, ValueAt } from './Pose';

/** A clip's track with the node that it moves. */
interface Moved {
    track: TrackData;
    node: DisplayNode;
    drawn: PartData;
}

export interface BoundClip {
    name: string;
    moved: Moved[];
    length: number;
}

/**
 * Plays the movements that a drawing names. A clip starts from the drawn pose and returns to it, unless its
 * tracks say `forwards`. The node raises "clip-finished" with the clip's name at the natural end only.
 * `Clip`: the names that its drawing has.
 */
export class Clips<Clip extends string = string> extends Component {
    private _clips: readonly BoundClip[] = [];
    private _playing: BoundClip | null = null;
    private _time = 0;
    private _paused = false;
    /** Played whenever the node is shown: a clip's class that stands on the part itself. */
    protected _defaultClip = '';
    /** -1 plays from the end to the start. */
    Speed = 1;

    /** Called by whoever builds the drawing. */
    Bind(clips: readonly BoundClip[]) {
        this._clips = clips;
    }

    get IsPlaying() {
        return this._playing !== null && !this._paused;
    }

    /** The clip that plays or is paused. */
    get Current() {
        return this._playing?.name ?? '';
    }

    /** Seconds since the clip's start. */
    get Time() {
        return this._time;
    }

    get Names() {
        return this._clips.map((clip) => clip.name);
    }

    /** Seconds; endless clips give Infinity, unknown ones 0. */
    Length(name?: Clip) {
        return this.Find(name)?.length ?? 0;
    }

    /** Starts a clip from its beginning; false when the drawing has none of that name. */
    Play(name?: Clip) {
        const clip = this.Find(name);
        if (!clip) return false;
        this.Stop();
        this._playing = clip;
        this._time = this.Speed < 0 && Number.isFinite(clip.length) ? clip.length : 0;
        pose(clip, this._time);
        return true;
    }

    /** Ends the clip without an event; its parts stand again as drawn. */
    Stop() {
        const clip = this._playing;
        this._playing = null;
        this._paused = false;
        if (clip) for (const moved of clip.moved) asDrawn(moved);
    }

    /** Holds the clip where it is. */
    Pause() {
        this._paused = true;
    }

    Resume() {
        this._paused = false;
    }

    /** Puts the parts where the clip has them at that time, without playing it. */
    Pose(name: Clip, seconds: number) {
        const clip = this.Find(name);
        if (clip) pose(clip, seconds);
    }

    override OnEnable() {
        if (this._defaultClip) this.Play();
    }

    override Animate(seconds: number) {
        const clip = this._playing;
        if (!clip || this._paused) return;
        this._time += seconds * this.Speed;
        if (this.Speed < 0 ? this._time > 0 : this._time < clip.length) {
            pose(clip, this._time);
            return;
        }
        this._time = this.Speed < 0 ? 0 : clip.length;
        this._playing = null;
        for (const moved of clip.moved) {
            if (moved.track.forwards) place(moved, this._time);
            else asDrawn(moved);
        }
        this.Finished(clip.name);
    }

    protected Finished(name: string) {
        this.Node.Emit('clip-finished', name);
    }

    private Find(name: string = this._defaultClip) {
        return this._clips.find((clip) => clip.name === name) ?? null;
    }
}

/** The clips of a drawing that may be called from a part, with the nodes that they move. */
export function BindClips(clips: readonly ClipData[], parts: readonly PartData[], nodes: readonly DisplayNode[]) {
    return clips.map((clip): BoundClip & { scope: number } => ({
        name: clip.name,
        scope: clip.scope,
        length: Math.max(0, ...clip.tracks.map(TrackLength)),
        moved: clip.tracks.flatMap((track) => {
            const node = nodes[track.part];
            const drawn = parts[track.part];
            return node && drawn ? [{ track, node, drawn }] : [];
        }),
    }));
}

function pose(clip: BoundClip, seconds: number) {
    const waits = ({ track }: Moved) => seconds < track.delay && !track.backwards;
    for (const moved of clip.moved) if (waits(moved)) asDrawn(moved);
    for (const moved of clip.moved) if (!waits(moved)) place(moved, seconds);
}

function place({ track, node }: Moved, seconds: number) {
    if (!node.IsValid) return;
    const lines = LinesOf(track);
    const progress = ProgressAt(track, seconds);
    if (lines.fades) node.Opacity = ValueAt(lines.opacity, progress) * 255;
    if (!lines.moves) return;
    node.Angle = ValueAt(lines.turn, progress);
    node.ScaleX = ValueAt(lines.scaleX, progress);
    node.ScaleY = ValueAt(lines.scaleY, progress);
    const [originX, originY] = track.origin;
    const angle = (node.Angle * Math.PI) / 180;
    const wide = originX * node.ScaleX;
    const high = originY * node.ScaleY;
    // The origin stays in place while the node turns and grows around it.
    node.MoveTo(
        track.rest[0] + ValueAt(lines.x, progress) + originX - (wide * Math.cos(angle) - high * Math.sin(angle)),
        track.rest[1] + ValueAt(lines.y, progress) + originY - (wide * Math.sin(angle) + high * Math.cos(angle)),
    );
}

function asDrawn({ node, drawn }: Moved) {
    if (!node.IsValid) return;
    node.MoveTo(drawn.x, drawn.y);
    node.Angle = drawn.angle ?? 0;
    node.ScaleX = drawn.scale?.[0] ?? 1;
    node.ScaleY = drawn.scale?.[1] ?? 1;
    node.Opacity = drawn.opacity ?? 255;
}
