import type { C5Office_W1ComputerModel } from '#models';
import { ReviewContentTable, type ReviewOptionsTable } from '../../../../data/tables/OfficeTables';
import { CloneBranch } from '../../../../engine/assets/Build';
import type { DisplayNode } from '../../../../engine/DisplayNode';
import { UIReviewButton } from './UIReviewButton';
import { UIReviewLabel } from './UIReviewLabel';

type Parts = Pick<
    C5Office_W1ComputerModel,
    'ReviewScrollView' | 'ReviewLines' | 'ReviewLabel' | 'ComBtnGroup' | 'ReviewButton'
>;

/** Whoever is nearer to the end reads along; others have scrolled up, and are left there. */
const Near = 120;

const GlideTime = 0.2;

/** Lines one below the other, and the answers under the last of them. */
export class ChatSheet {
    private _lines: readonly DisplayNode[] = [];
    private _answers: readonly DisplayNode[] = [];

    constructor(private readonly _parts: Parts) {}

    Clear() {
        for (const line of this._lines) line.Destroy();
        this._lines = [];
        this._parts.ReviewButton.Node.Active = false;
        this.HideAnswers();
        this._parts.ReviewScrollView.ScrollToTop();
    }

    ShowEnd() {
        this._parts.ReviewScrollView.ScrollToBottom();
    }

    /** A dialogue lies over the sheet's end: the last line moves up, where it can be read. */
    LiftEnd() {
        this.AddLine(Object.assign(new ReviewContentTable(), { _Content: '\u3000' }));
    }

    /** Gives the line, so that it can be typed. */
    AddLine({ Content, Color, FontSize }: Readonly<ReviewContentTable>) {
        const { ReviewLabel, ReviewLines, ComBtnGroup } = this._parts;
        const line = copyOf(ReviewLabel, UIReviewLabel);
        this.Grow(() => {
            ReviewLines.Node.Add(line.Node);
            ComBtnGroup.Node.SiblingIndex = ReviewLines.Node.Children.length - 1;
            line.SetContent(Content.ToLocalString(), Color, FontSize);
        });
        this._lines = [...this._lines, line.Node];
        return line;
    }

    /** All as wide as the widest. */
    ShowAnswers(
        answers: readonly Readonly<ReviewOptionsTable>[],
        choose: (answer: Readonly<ReviewOptionsTable>) => void,
    ) {
        const { ReviewButton, ComBtnGroup } = this._parts;
        this.HideAnswers();
        const buttons = answers.map((answer) => {
            const button = copyOf(ReviewButton, UIReviewButton);
            button.Node.Name = `Answer${answer.Id}`;
            button.OnClick.on(choose);
            return { button, width: button.SetOption(answer.Content.ToLocalString(), answer) };
        });
        const width = Math.max(...buttons.map((one) => one.width));
        this.Grow(() => {
            for (const { button } of buttons) {
                button.SetWidth(width);
                ComBtnGroup.Node.Add(button.Node);
            }
            ComBtnGroup.Node.Active = true;
        });
        this._answers = buttons.map(({ button }) => button.Node);
    }

    HideAnswers() {
        this._parts.ComBtnGroup.Node.Active = false;
        for (const answer of this._answers) answer.Destroy();
        this._answers = [];
    }

    private Grow(change: () => void) {
        const { ReviewScrollView: sheet } = this._parts;
        const left = sheet.Content.Height - sheet.View.Height - sheet.OffsetY;
        change();
        if (left < Near) sheet.ScrollToBottom(GlideTime);
    }
}

function copyOf<Part extends UIReviewLabel | UIReviewButton>(template: Part, type: new () => Part) {
    const node = CloneBranch(template.Node);
    node.Active = true;
    const copy = node.GetComponent(type);
    if (!copy) throw new Error(`${node.Name} is no ${type.name}`);
    return copy;
}
