import { Singleton } from '../../core/Singleton';
import { I18nString } from '../i18n/I18nString';
import { TableRepository } from './TableRepository';

// From the prologue through the chapters to the ending.

export class OpeningTextTable {
    Id = 0;
    _Content = '';

    get Content() {
        return I18nString.CreateByString(this._Content);
    }
}
export class OpeningTextTableRepository extends TableRepository('OpeningTextTable', OpeningTextTable) {}

export class OpeningErrorTextTable {
    Id = 0;
    _Content = '';

    get Content() {
        return I18nString.CreateByString(this._Content);
    }
}
export class OpeningErrorTextTableRepository extends TableRepository('OpeningErrorTextTable', OpeningErrorTextTable) {}

export class MapSwitchTable {
    /** The chapter. */
    Id = 0;
    RoomKeys: readonly number[] = [];
}
export class MapSwitchTableRepository extends TableRepository('MapSwitchTable', MapSwitchTable) {}

export class ChapterAdContentTable {
    Id = 0;
    _Title = '';

    get Title() {
        return I18nString.CreateByString(this._Title);
    }
}
export class ChapterAdContentTableRepository extends TableRepository('ChapterAdContentTable', ChapterAdContentTable) {}

export class MusicGameGuidanceTable {
    Id = 0;
    /** Lines: first, last, first, last. */
    Contents: readonly number[] = [];
    Interval = 0;
    Duration = 0;
    OffsetY = 0;
}
export class MusicGameGuidanceTableRepository extends TableRepository(
    'MusicGameGuidanceTable',
    MusicGameGuidanceTable,
) {}

export class MusicGameGuidanceContentTable {
    Id = 0;
    _Content = '';

    get Content() {
        return I18nString.CreateByString(this._Content);
    }
}
export class MusicGameGuidanceContentTableRepository extends TableRepository(
    'MusicGameGuidanceContentTable',
    MusicGameGuidanceContentTable,
) {
    static override get Instance() {
        return Singleton.Of(MusicGameGuidanceContentTableRepository);
    }

    /** `pairs`: first, last, first, last. A last one that is missing or 0 stands for the first; gaps are skipped. */
    GetContents(pairs: readonly number[]): I18nString[] {
        const firsts = pairs.filter((_, place) => place % 2 === 0);
        return firsts.flatMap((first, pair) => {
            const last = pairs[pair * 2 + 1] || first;
            const ids = Array.from({ length: Math.max(0, last - first + 1) }, (_, place) => first + place);
            return ids.flatMap((id) => this.GetByPk(id)?.Content ?? []);
        });
    }
}

export class EndingVideoTable {
    Id = 0;
    Video = '';
    /** All of these must have been used. */
    Items: readonly number[] = [];
}
export class EndingVideoTableRepository extends TableRepository('EndingVideoTable', EndingVideoTable) {}
