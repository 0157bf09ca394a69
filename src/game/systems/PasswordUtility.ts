import type { PasswordDefine } from '../../data/PasswordDefine';
import { PasswordTableRepository } from '../../data/tables/GameTables';

export enum EPasswordValitedState {
    Failed = 0,
    Success = 1,
    /** Not wrong yet: more is to come. */
    Continue = 2,
}

/** Compares what a lock was set to with its answer, which stands in a table. */
export class PasswordUtility {
    /** With `allowsBeginning`, the right beginning of the answer lets the player go on. */
    static IsValidatePassword(lock: PasswordDefine, input: string, allowsBeginning = false) {
        const answer = AnswerOf(lock);
        if (input === answer) return EPasswordValitedState.Success;
        const goesOn = allowsBeginning && answer.startsWith(input);
        return goesOn ? EPasswordValitedState.Continue : EPasswordValitedState.Failed;
    }

    /** With `waitsForLength`, whatever is shorter than the answer lets the player go on, right or wrong. */
    static IsValidatePassword2(lock: PasswordDefine, input: string, waitsForLength = true) {
        const answer = AnswerOf(lock);
        if (input === answer) return EPasswordValitedState.Success;
        const goesOn = waitsForLength && input.length < answer.length;
        return goesOn ? EPasswordValitedState.Continue : EPasswordValitedState.Failed;
    }
}

function AnswerOf(lock: PasswordDefine) {
    const row = PasswordTableRepository.Instance.GetByPk(lock);
    if (!row) throw new Error(`The lock ${lock} has no answer`);
    return row.password;
}
