import { I18nString } from '../i18n/I18nString';
import { TableRepository } from './TableRepository';

// Items: what they are, what becomes of them and where they lie.

export class ItemTable {
    Id = 0;
    Icon = '';
    _Name = '';
    _Content = '';
    /** How it is used. */
    _Tip = '';

    get Name() {
        return I18nString.CreateByString(this._Name);
    }

    get Content() {
        return I18nString.CreateByString(this._Content);
    }

    get Tip() {
        return I18nString.CreateByString(this._Tip);
    }
}
export class ItemTableRepository extends TableRepository('ItemTable', ItemTable) {}

export class ItemDetailTable {
    Id = 0;
    /** The enlarged picture. */
    PaperPath = '';
}
export class ItemDetailTableRepository extends TableRepository('ItemDetailTable', ItemDetailTable) {}

export class ItemStoryTable {
    Id = 0;
    StoryId = '';
}
export class ItemStoryTableRepository extends TableRepository('ItemStoryTable', ItemStoryTable) {}

export class ExchangeItemTable {
    Id = 0;
    /** What the player gets for it. */
    ExchangeId = 0;
}
export class ExchangeItemTableRepository extends TableRepository('ExchangeItemTable', ExchangeItemTable) {}

export class ItemNearViewTable {
    /** A close-up that stays shut once all its items are taken. */
    keyName = '';
    itemId: readonly number[] = [];
    /** What the player thinks of it then. */
    remark = 0;
}
export class ItemNearViewTableRepository extends TableRepository('ItemNearViewTable', ItemNearViewTable) {}
