import type { EasterEggViewModel } from '#models';
import { Dialogues, Sounds } from '#names';
import { GameAudioMgr } from '../../../audio/GameAudioMgr';
import { type StoryTable, StoryTableRepository } from '../../../data/tables/StoryTables';
import { DefineView } from '../../../view/DefineView';
import { UIBaseCtrl } from '../../../view/UIBaseCtrl';
import { UIKeys } from '../../../view/UIKeys';
import { UIScrollView } from '../../../widgets/lists/UIScrollView';
import { StoryDialogue } from '../../systems/story/StoryDialogue';
import { OpenFar } from '../Navigation';
import { type EasterEggMsg, EasterEggMsgDirection, EasterEggMsgItem } from './EasterEggMsgItem';

const { LEFT, RIGHT } = EasterEggMsgDirection;

/** Who says which row of the call. */
const rows: Readonly<Record<number, EasterEggMsgDirection>> = { 4601: LEFT, 4602: RIGHT, 4603: LEFT, 4604: RIGHT };
const LastRow = 4604;

/** Seconds until somebody answers, and in which the list moves up for a new line. */
const AnswerTime = 5.5;
const ScrollTime = 0.8;

/** Milliseconds that a line stays at least, and for each of its characters: nobody may hear it. */
const LineTime = 2600;
const ReadTime = 220;
/** Milliseconds for which the last words are left alone. */
const Breath = 2500;

/** Somebody who is awake calls the night nurse. */
export class EasterEggViewCtrl extends UIBaseCtrl<EasterEggViewModel> {
    private _lines: EasterEggMsg[] = [];

    /** `isRinging`: whoever opened the screen has dialled already. */
    OnShow(isRinging?: boolean) {
        const { MsgList, MsgSwitch } = this.ViewModel;
        this.Scroll?.Pause();
        MsgSwitch.State = false;
        this.OnSignal(MsgList.OnRedraw, (index, node) => {
            const line = this._lines[index];
            if (line) node.GetComponent(EasterEggMsgItem)?.Setup(line);
        });
        if (isRinging !== true) GameAudioMgr.Instance.PlaySound(Sounds.CallGoesOut);
        this.After(AnswerTime, this.OnAnswered);
        this.Context.UI.DrawAhead(UIKeys.DialogueView);
    }

    OnHide() {
        this._lines = [];
        this.ViewModel.MsgList.Count = 0;
        GameAudioMgr.Instance.StopSound(Sounds.CallGoesOut);
    }

    private get Scroll() {
        return this.ViewModel.MsgList.Node.GetComponent(UIScrollView);
    }

    private OnAnswered() {
        GameAudioMgr.Instance.StopSound(Sounds.CallGoesOut);
        this.ViewModel.MsgSwitch.State = true;
        const call = StoryDialogue.Create(Dialogues.CallWithNurse)
            .SetNotResetBGMOnCompleted(true)
            .SetHideContent(true)
            .SetAutoPlay(true)
            .SetHideAutoPlayToggle(true)
            .SetBlockInput(true)
            .SetAutoPlayDelay(0)
            .SetMinDuration(LineTime)
            .SetAudioEvent(LastRow, -1, () => GameAudioMgr.Instance.PlaySound(Sounds.CreditsSong))
            .OnCompleted(() => OpenFar(UIKeys.CreditsView, true));
        for (const [row, direction] of Object.entries(rows)) {
            call.SetStepEvent(Number(row), { onStart: (_, line) => this.Push(line, direction) });
            call.SetStepParam(Number(row), { minDuration: TimeFor(Number(row)) });
        }
        call.Show();
    }

    private Push({ Content }: Readonly<StoryTable>, direction: EasterEggMsgDirection) {
        const { MsgList } = this.ViewModel;
        this._lines.push({ direction, content: Content.ToLocalString() });
        // Nobody waits after the last words. Not sooner: the credits are so long that others would take their room.
        if (this._lines.length === 1) this.Context.UI.DrawAhead(UIKeys.CreditsView);
        MsgList.Add();
        this.Scroll?.ScrollToBottom(ScrollTime);
    }
}

function TimeFor(row: number) {
    const line = StoryTableRepository.Instance.GetByPk(row)?.Content.ToLocalString() ?? '';
    return Math.max(LineTime, line.length * ReadTime) + (row === LastRow ? Breath : 0);
}

export const EasterEggView = DefineView(UIKeys.EasterEggView, EasterEggViewCtrl);
