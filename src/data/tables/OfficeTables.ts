import { I18nString } from '../i18n/I18nString';
import { TableRepository } from './TableRepository';

// The office of the last chapter: its alarm, its quiz and the chat with the chip.

export class BrailleTable {
    Id = 0;
    Target = '';
    /** The six dots row by row, 1 for a raised one. */
    CompositionText = '';
}
export class BrailleTableRepository extends TableRepository('BrailleTable', BrailleTable) {}

export class HumanCheckTable {
    Id = 0;
    _Question = '';
    Answer1 = '';
    Answer2 = '';
    Answer3 = '';
    RightIndex = 0;

    get Question() {
        return I18nString.CreateByString(this._Question);
    }
}
export class HumanCheckTableRepository extends TableRepository('HumanCheckTable', HumanCheckTable) {}

export class ReviewFlowTable {
    Id = 0;
    StartIdx = 0;
    EndIdx = 0;
    Options: readonly number[] = [];
    NextFlow = 0;
}
export class ReviewFlowTableRepository extends TableRepository('ReviewFlowTable', ReviewFlowTable) {}

export class ReviewOptionsTable {
    Id = 0;
    _Content = '';
    Result = 0;
    IdolId = 0;

    get Content() {
        return I18nString.CreateByString(this._Content);
    }
}
export class ReviewOptionsTableRepository extends TableRepository('ReviewOptionsTable', ReviewOptionsTable) {}

export class ReviewContentTable {
    Id = 0;
    _Content = '';
    Effect = 0;
    Color = '';
    FontSize = 22;
    /** The face that the chip makes. */
    Emoji = '';

    get Content() {
        return I18nString.CreateByString(this._Content);
    }
}
export class ReviewContentTableRepository extends TableRepository('ReviewContentTable', ReviewContentTable) {}
