import {
    MusicGameGuidanceContentTableRepository,
    MusicGameGuidanceTableRepository,
} from '../../../data/tables/FlowTables';
import { CloneBranch } from '../../../engine/assets/Build';
import { Component } from '../../../engine/Component';
import { Tween } from '../../../engine/Tween';
import type { EMusicGuidance } from '../../../state/ChapterType';
import { KGUIEvent } from '../../../widgets/KGUIEvent';
import { UILabel } from '../../../widgets/texts/UILabel';

/** A few lines that rise and appear one after another, and stay. */
export class MusicSubtitles extends Component {
    /** The first line; the others are its copies. */
    protected _label: UILabel | null = null;
    private _lines: UILabel[] = [];
    private _tweens: Tween[] = [];

    readonly OnCompleted = new KGUIEvent();

    Show(stage: EMusicGuidance) {
        const guidance = MusicGameGuidanceTableRepository.Instance.GetByPk(stage);
        if (!guidance) return;
        const { Contents, Interval, Duration, OffsetY } = guidance;
        const texts = MusicGameGuidanceContentTableRepository.Instance.GetContents(Contents);
        this.StopLines();
        for (const [place, text] of texts.entries()) {
            const line = this.Line(place);
            if (!line) return;
            const { Node } = line;
            line.Text = text.ToLocalString();
            Node.MoveTo(0, ((texts.length - 1) / 2 - place) * OffsetY - OffsetY / 2);
            Node.Active = false;
            Node.Opacity = 0;
            const tween = new Tween(Node)
                .Delay(place * Interval)
                .Call(() => {
                    Node.Active = true;
                })
                .To(Duration, { Y: Node.Y + OffsetY / 2, Opacity: 255 });
            if (place === texts.length - 1) tween.Delay(Interval - Duration).Call(() => this.OnCompleted.dispatch());
            this._tweens.push(tween.Start());
        }
    }

    /** The drawing's words are only an example. */
    override OnLoad() {
        if (this._label) this._label.Text = '';
    }

    override OnDisable() {
        this.StopLines();
    }

    private StopLines() {
        for (const tween of this._tweens) tween.Stop();
        this._tweens = [];
    }

    private Line(place: number) {
        const template = this._label;
        if (!template) return undefined;
        if (!this._lines.length) this._lines = [template];
        const known = this._lines[place];
        if (known) return known;
        const node = CloneBranch(template.Node);
        template.Node.Parent?.Add(node);
        const line = node.GetComponent(UILabel) ?? undefined;
        if (line) this._lines.push(line);
        return line;
    }
}
