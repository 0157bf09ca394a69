import type { C5Office_W1ComputerModel } from '#models';
import { HumanCheckTableRepository } from '../../../../data/tables/OfficeTables';
import { Nudge } from '../../../../engine/Guise';
import type { Tween } from '../../../../engine/Tween';
import { LockTime } from '../../../ChapterCtrl';
import { C5, C5Ctrl } from '../../C5';

/** Seconds: the window pops in, and a right answer blinks. */
const Time = { grow: 0.2, settle: 0.15, blink: 0.2 };

/** Whoever lives in the chip talks to people only, and asks what only they would say. */
export class C5Office_W1ComputerHumanCheckCtrl extends C5Ctrl<C5Office_W1ComputerModel> {
    private _rightIndex = 0;
    /** Brings the answers one by one. */
    private _reveal?: Tween;

    private get Options() {
        const { HumanCheckOption1, HumanCheckOption2, HumanCheckOption3 } = this.ViewModel;
        return [HumanCheckOption1, HumanCheckOption2, HumanCheckOption3];
    }

    /** They grow as they are shown. */
    private get Slots() {
        const { HumanCheckOption1ZoomTween, HumanCheckOption2ZoomTween, HumanCheckOption3ZoomTween } = this.ViewModel;
        return [HumanCheckOption1ZoomTween, HumanCheckOption2ZoomTween, HumanCheckOption3ZoomTween];
    }

    OnShow() {
        this.ViewModel.HumanCheckNode.Active = false;
        for (const option of this.Options) this.OnSignal(option.OnClick, this.OnAnswer);
        this.OnUsed('Chip', this.PopIn);
        if (C5.Used('Chip') && !C5.Has('HAS_PASS_HUMAN_CHECK')) this.Ask();
    }

    OnHide() {
        this.ViewModel.QuestionTypeWriter.stop();
    }

    private PopIn() {
        const { HumanCheckNode, QuestionLabel } = this.ViewModel;
        QuestionLabel.Text = '';
        for (const slot of this.Slots) slot.Node.Active = false;
        C5.Sound('HeartIsGained');
        HumanCheckNode.Scale = 0;
        this.HoldInput(Time.grow + Time.settle);
        this.Tween(HumanCheckNode)
            .To(Time.grow, { Scale: 1.1 })
            .To(Time.settle, { Scale: 1 })
            .Call(() => this.Ask())
            .Start();
        HumanCheckNode.Active = true;
    }

    private Ask() {
        const { HumanCheckNode, QuestionTypeWriter } = this.ViewModel;
        const row = HumanCheckTableRepository.Instance.GetAll()[C5.Progress.HumanCheckIndex];
        for (const slot of this.Slots) slot.Node.Active = false;
        HumanCheckNode.Scale = 1;
        HumanCheckNode.Active = !!row;
        if (!row) {
            C5.Add('HAS_PASS_HUMAN_CHECK');
            return;
        }
        this._rightIndex = row.RightIndex;
        QuestionTypeWriter.stop();
        QuestionTypeWriter.play(row.Question.ToLocalString(), () =>
            this.Reveal([row.Answer1, row.Answer2, row.Answer3]),
        );
    }

    private Reveal(answers: readonly string[]) {
        const reveal = this.Tween(this);
        for (const [place, answer] of answers.entries()) reveal.Call(() => this.Offer(place, answer)).Delay(LockTime);
        this._reveal = reveal.Start();
    }

    private Offer(place: number, answer: string) {
        const option = this.Options[place];
        const slot = this.Slots[place];
        if (!option || !slot) return;
        option.SetOption(place, answer);
        option.Interactive = true;
        option.Node.Active = true;
        slot.Node.Active = true;
    }

    private OnAnswer(place: number) {
        const option = this.Options[place];
        if (!option) return;
        if (place !== this._rightIndex) {
            Nudge(option.Node, { X: 10 });
            C5.LoseHeart('FailedHumanCheck');
            return;
        }
        // What was still to come belongs to this question.
        this._reveal?.Stop();
        for (const other of this.Options) other.Interactive = false;
        C5.Sound('AnswerIsRight');
        C5.Progress.HumanCheckIndex++;
        this.Tween(this)
            .Call(() => {
                option.Node.Active = !option.Node.Active;
            })
            .Delay(Time.blink)
            .Repeat(4)
            .Call(() => this.Ask())
            .Start();
    }
}
