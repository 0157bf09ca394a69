import type { CheatStoryAppModel } from '#models';
import { HintTableRepository } from '../../data/tables/GameTables';
import type { DisplayNode } from '../../engine/DisplayNode';
import { ApplicationCtrl } from '../../view/ApplicationCtrl';
import { UIKeys } from '../../view/UIKeys';
import { JumpToTurn } from './CheatJumps';
import { CheatTurn } from './CheatTurn';
import { ListTurns, type Turn } from './WalkSaves';

/** Every turn of the story that the walks have come to: one tap, and the game stands there. */
export class CheatStoryAppCtrl extends ApplicationCtrl<CheatStoryAppModel> {
    private _turns: readonly Turn[] = [];

    OnShow() {
        this.OnSignal(this.ViewModel.Turns.OnRedraw, this.OnDrawTurn);
        this.Fill([], '正在把剧情走一遍……');
        ListTurns((turns) => this.Fill(turns, '这里没有存档'));
    }

    private Fill(turns: readonly Turn[], otherwise: string) {
        this._turns = turns;
        this.ViewModel.Empty.Text = otherwise;
        this.ViewModel.Empty.Node.Active = turns.length === 0;
        this.ViewModel.Turns.Count = turns.length;
    }

    private OnDrawTurn(index: number, node: DisplayNode) {
        const turn = this._turns[index];
        if (!turn) return;
        const hint = turn.hint === undefined ? undefined : HintTableRepository.Instance.GetByPk(turn.hint);
        node.GetComponent(CheatTurn)?.Setup(turn, hint?.HintContent.ToLocalString() ?? '', () => {
            this.Context.UI.Close(UIKeys.CheatView);
            JumpToTurn(this.Context, turn.name);
        });
    }
}
