import type { C5Office_W1ComputerModel } from '#models';
import { Mistakes, Sounds, Targets, Tips } from '#names';
import { GameAudioMgr } from '../../../../audio/GameAudioMgr';
import {
    type ReviewContentTable,
    ReviewContentTableRepository,
    ReviewFlowTableRepository,
    type ReviewOptionsTable,
    ReviewOptionsTableRepository,
} from '../../../../data/tables/OfficeTables';
import { GuidanceStart } from '../../../../game/systems/guidance/Guidance';
import { GuidanceDefine, GuidanceStepDefine } from '../../../../game/systems/guidance/GuidanceDefine';
import { ShowIdolAlert } from '../../../../game/systems/ShowIdolAlert';
import { AppDataMgr } from '../../../../state/AppDataMgr';
import { CommonBit, CommonBitMgr } from '../../../../state/CommonBitMgr';
import { UIMgr } from '../../../../view/UIMgr';
import type { StoryName } from '../../../ChapterWords';
import { C5, C5Ctrl, UIKeys } from '../../C5';
import { ChatSheet } from './ChatSheet';
import { NextStep, Part, type Step } from './NextStep';

type Line = Readonly<ReviewContentTable>;
type Answer = Readonly<ReviewOptionsTable>;

/** How a line comes. */
enum Effect {
    Whole = 0,
    Typed = 1,
    Alarm = 2,
}

/** Seconds before somebody speaks, to read what was said, also before something covers it, and between two beeps. */
const Time = { breath: 0.8, read: 2, last: 3.5, beep: 0.4 };
const Beeps = 8;

/** What may lie over the computer: nobody speaks behind it. */
const covers = [UIKeys.PhoneMainView, UIKeys.MapView, UIKeys.ItemDetailsView, UIKeys.DialogueView];

/** The talk with whoever lives in the chip. What comes next follows from the record, see `NextStep`. */
export class C5Office_W1ComputerReviewCtrl extends C5Ctrl<C5Office_W1ComputerModel> {
    private readonly _sheet = new ChatSheet(this.ViewModel);
    /** Somebody speaks, or a scene plays. */
    private _isBusy = false;
    /** What the player has been shown, and has still to do. */
    private _waitsFor?: Step;

    OnShow() {
        this._isBusy = false;
        this._waitsFor = undefined;
        this.ViewModel.WarningNode.Active = false;
        this.ViewModel.CatSpine.Node.Active = false;
        this.OnEvent('ReduceHeartCompleted', (penalty) => {
            if (penalty === Mistakes.WrongMailAnswer) this.CarryOut();
        });
        for (const { Emoji } of ReviewContentTableRepository.Instance.GetAll()) {
            if (Emoji) this.Context.Res.Preload(Emoji);
        }
        this.Repeat();
        if (C5.Progress.ReviewIds.has(Part.Warning) && !C5.Has('HAS_UNLOCK_LIVE_BACKEND_CTRL')) this.KeepPlayer();
    }

    OnUpdate() {
        if (this._isBusy || !C5.Has('HAS_PASS_HUMAN_CHECK') || C5.Has('HAS_UNLOCK_LIVE_BACKEND_CTRL')) return;
        if (covers.some((screen) => UIMgr.Instance.IsShown(screen))) this._waitsFor = undefined;
        else this.GoOn();
    }

    OnHide() {
        C5.Hush('TextIsTyped');
        this._sheet.Clear();
        CommonBitMgr.Instance.Recover(this);
    }

    /** From the warning on all goes by itself, like a film: whoever walked off would lose the thread. */
    private KeepPlayer() {
        C5.Progress.IsShowEmail = false;
        CommonBitMgr.Instance.Clear(this, CommonBit.LEFT_GROUP, CommonBit.RIGHT_GROUP);
    }

    /** What was said stands there again. */
    private Repeat() {
        this._sheet.Clear();
        const lines = [...C5.Progress.ReviewIds].flatMap(LinesOf);
        for (const line of lines) this._sheet.AddLine(line);
        // The window is not laid out before it is seen.
        this.After(0, () => this._sheet.ShowEnd());
        this.ShowFace(lines.at(-1));
    }

    private GoOn() {
        const step = NextStep(
            {
                flows: [...C5.Progress.ReviewIds],
                hasReadMails: C5.Has('HAS_OFFICE_W1_READ_ALL_MAIL'),
                isInFront: !C5.Progress.IsShowEmail,
                plans: C5.Used('BuildingPlans') ? 'posted' : C5.Picked('BuildingPlans') ? 'held' : 'none',
                hasWondered: C5.Told('SwallowedWords'),
                isCaught: C5.Told('BossIsListening'),
                isChipGone: C5.Has('OFFICE_W1_CHIP_DISAPPEAR'),
            },
            FlowOf,
        );
        if (typeof step === 'object') {
            this.Say(step.says);
            return;
        }
        if (step === this._waitsFor) return;
        this._waitsFor = step;
        this[step]();
    }

    // The steps of the talk, as `NextStep` calls them

    private Answer() {
        const last = FlowOf([...C5.Progress.ReviewIds].at(-1) ?? 0);
        const answers = last?.Options.flatMap((id) => ReviewOptionsTableRepository.Instance.GetByPk(id) ?? []) ?? [];
        this._sheet.ShowAnswers(answers, (answer) => this.Choose(answer));
    }

    private Mails() {
        C5.Add('HAS_UNLOCK_OFFICE_W1_EMAIL');
        if (AppDataMgr.Instance.CurrentTargetId < Targets.OpenMailbox) C5.ShowTarget('OpenMailbox');
    }

    private GivePlans() {
        C5.Add('OFFICE_W1_REVIEW_COMPLETED');
        C5.Pick('BuildingPlans');
    }

    private PostPlans() {
        GuidanceStart({
            Id: GuidanceDefine.COMMON_SUBMITE_ITEM,
            Step: GuidanceStepDefine.PHONE_ENTRY,
            OutTip: Tips.PlansComeFirst,
        });
    }

    private Wonder() {
        this.Tell('SwallowedWords', () => C5.ShowTarget('LowerShield'));
    }

    private Caught() {
        this.Tell('BossIsListening');
    }

    /** He comes from the right, turns round with the chip in his mouth, and is gone. */
    private CatComes() {
        const { CatSpine, ChipNode } = this.ViewModel;
        this._isBusy = true;
        const run = (scale: number, then: () => void) => {
            CatSpine.Node.ScaleX = scale;
            CatSpine.Node.Active = true;
            C5.Sound('CatCrossesKeyboard');
            CatSpine.SetAnimation('animation', false, then);
        };
        run(-1, () => {
            ChipNode.Active = false;
            run(1, () => {
                CatSpine.Node.Active = false;
                this._isBusy = false;
                C5.Add('OFFICE_W1_CHIP_DISAPPEAR');
            });
        });
    }

    private Leave() {
        if (!C5.Told('CatTookChip')) {
            this.Tell('CatTookChip');
            return;
        }
        C5.Add('HAS_UNLOCK_LIVE_BACKEND_CTRL');
        CommonBitMgr.Instance.Recover(this);
    }

    private Tell(story: StoryName, then = () => {}) {
        this._isBusy = true;
        this._sheet.LiftEnd();
        C5.Story(story)
            .OnCompleted(() => {
                this._isBusy = false;
                this._waitsFor = undefined;
                then();
            })
            .Show();
    }

    // Who lives in the chip speaks

    private Say(flow: number) {
        this._isBusy = true;
        this._waitsFor = undefined;
        C5.Progress.ReviewIds = new Set([...C5.Progress.ReviewIds, flow]);
        if (flow === Part.Warning) this.KeepPlayer();
        // What follows a flow without an answer covers the chat: its last words can be read first.
        const { Options, NextFlow } = FlowOf(flow) ?? {};
        const rest = Options?.length || NextFlow ? 0 : Time.last;
        this.After(Time.breath, () => this.Speak(LinesOf(flow), rest));
    }

    private Speak([line, ...lines]: readonly Line[], rest: number) {
        if (!line) {
            this.After(rest, () => {
                this._isBusy = false;
            });
            return;
        }
        const goOn = () => this.Speak(lines, rest);
        const label = this._sheet.AddLine(line);
        this.ShowFace(line);
        if (line.Effect === Effect.Typed) {
            GameAudioMgr.Instance.PlaySound(Sounds.TextIsTyped, false);
            label.Do(line.Content.ToLocalString(), line.Color, line.FontSize, () => {
                C5.Hush('TextIsTyped');
                goOn();
            });
        } else if (line.Effect === Effect.Alarm) this.Warn(goOn);
        else this.After(Time.read, goOn);
    }

    private Warn(then: () => void) {
        const { WarningNode } = this.ViewModel;
        WarningNode.Active = true;
        this.Tween(this)
            .Delay(Time.beep)
            .Call(() => C5.Sound('ComputerWarns'))
            .Repeat(Beeps)
            .Delay(Time.beep)
            .Call(() => {
                WarningNode.Active = false;
                then();
            })
            .Start();
    }

    private ShowFace(line?: Line) {
        const { EmojiSprite } = this.ViewModel;
        if (line?.Emoji) EmojiSprite.SetSprite(this.Context.Res, line.Emoji);
        EmojiSprite.Node.Active = !!line?.Emoji;
    }

    // The player answers

    /** A wrong answer is carried out once it has been paid for. */
    private Choose({ Id, IdolId }: Answer) {
        C5.Progress.LastReviewOptionId = Id;
        if (IdolId) ShowIdolAlert(IdolId);
        else this.CarryOut();
    }

    private CarryOut() {
        const answer = ReviewOptionsTableRepository.Instance.GetByPk(C5.Progress.LastReviewOptionId);
        C5.Progress.LastReviewOptionId = 0;
        if (!answer) return;
        this._sheet.HideAnswers();
        this.Say(answer.Result);
    }
}

function FlowOf(id: number) {
    return ReviewFlowTableRepository.Instance.GetByPk(id);
}

function LinesOf(id: number): readonly Line[] {
    const { StartIdx = 0, EndIdx = 0 } = FlowOf(id) ?? {};
    const count = Math.max(EndIdx - StartIdx, 0) + 1;
    const ids = Array.from({ length: count }, (_, place) => StartIdx + place);
    return ids.flatMap((line) => ReviewContentTableRepository.Instance.GetByPk(line) ?? []);
}
