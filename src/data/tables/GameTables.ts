import { I18nString } from '../i18n/I18nString';
import { TableRepository } from './TableRepository';

// Short texts and rules that the whole game shares.

export class WeekTable {
    /** 0 is Sunday. */
    Id = 0;
    _WeekName = '';

    get WeekName() {
        return I18nString.CreateByString(this._WeekName);
    }
}
export class WeekTableRepository extends TableRepository('WeekTable', WeekTable) {}

export class LanguageTable {
    Id = 0;
    Language = '';
}
export class LanguageTableRepository extends TableRepository('LanguageTable', LanguageTable) {}

export class PolicyTable {
    Id = 0;
    Title = '';
    TextUrl = '';
}
export class PolicyTableRepository extends TableRepository('PolicyTable', PolicyTable) {}

export class PasswordTable {
    Id = 0;
    password = '';
    /** How many keys the lock takes; 0 for all others. */
    limit_length = 0;
}
export class PasswordTableRepository extends TableRepository('PasswordTable', PasswordTable) {}

export class TipTable {
    Id = 0;
    _Content = '';

    get Content() {
        return I18nString.CreateByString(this._Content);
    }
}
export class TipTableRepository extends TableRepository('TipTable', TipTable) {}

export class TargetTable {
    Id = 0;
    _Content = '';

    get Content() {
        return I18nString.CreateByString(this._Content);
    }
}
export class TargetTableRepository extends TableRepository('TargetTable', TargetTable) {}

export class HintTable {
    Id = 0;
    _HintContent = '';
    HintSprite = '';

    get HintContent() {
        return I18nString.CreateByString(this._HintContent);
    }
}
export class HintTableRepository extends TableRepository('HintTable', HintTable) {}

export class IdolTable {
    Id = 0;
    /** Hearts that it costs. */
    Count = 1;
    ShowAd = 0;
    Content = '';
}
export class IdolTableRepository extends TableRepository('IdolTable', IdolTable) {}
