import { Shuffle } from '../../../core/utils/RandomUtil';
import { CloneBranch } from '../../../engine/assets/Build';
import { Component } from '../../../engine/Component';
import { host } from '../../../engine/Engine';
import { UIMusicNote } from './UIMusicNote';

interface UIMusicNoteGradientColor {
    readonly from: string;
    readonly to: string;
}

/** Makes the notes of a run before it begins, and lends them out. */
export class UIMusicNoteFactory extends Component {
    protected _colors: readonly UIMusicNoteGradientColor[] = [];
    private _template?: UIMusicNote;
    private _pool: UIMusicNote[] = [];
    /** Every colour is used once before any is used again. */
    private _unusedColors: UIMusicNoteGradientColor[] = [];
    private _nextIndex = 0;

    SetTemplate(template: UIMusicNote) {
        this._template = template;
        this.Node.Add(template.Node);
        template.Node.MoveTo(0, 0);
    }

    InitPool(count: number) {
        const template = this._template;
        if (!template) return;
        for (const note of this._pool) if (note !== template) note.Node.Destroy();
        this._pool = [template];
        while (this._pool.length < count) this._pool.push(this.Copy(template));
        for (const note of this._pool) note.Node.Active = false;
    }

    /** The template belongs to whoever has set it. */
    Clean() {
        for (const note of this._pool) if (note !== this._template) note.Node.Destroy();
        this._pool = [];
        this._template = undefined;
    }

    Create(): UIMusicNote | undefined {
        const note = this._pool.pop() ?? (this._template && this.Copy(this._template));
        if (!note) return undefined;
        note.SetIndex(this._nextIndex++);
        const color = this.NextColor();
        if (color) note.SetGradientColor(color.from, color.to, host.clock.Random() >= 0.5);
        // Newer notes come from behind the older ones.
        note.Node.SiblingIndex = 0;
        note.Node.Active = true;
        return note;
    }

    Recycle(note: UIMusicNote) {
        note.Node.Active = false;
        this._pool.push(note);
    }

    private Copy(template: UIMusicNote) {
        const node = CloneBranch(template.Node);
        const note = node.GetComponent(UIMusicNote);
        if (!note) throw new Error(`${template.Node.Name} is no note`);
        node.MoveTo(0, 0);
        this.Node.Add(node);
        return note;
    }

    private NextColor() {
        if (!this._unusedColors.length) this._unusedColors = [...this._colors];
        Shuffle(this._unusedColors, 1);
        return this._unusedColors.shift();
    }
}
