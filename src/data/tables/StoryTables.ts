import { I18nString } from '../i18n/I18nString';
import { TableRepository } from '../TableRepository';

// Dialogue: its lines, answers and parts.

export class StoryTable {
    Id = 0;
    /** The speaker; empty for narration. */
    _Name = '';
    _Content = '';
    /** An `EStoryPosition`. */
    Position = 0;
    Icon = '';
    /** 1 shakes the scene. */
    Effect = 0;
    /** A music id; below 0 silence, 0 leaves the music alone. */
    BGM = 0;
    Dubbing = '';
    Volume = '';
    Crowd = 0;
    Options: readonly number[] = [];

    get Name() {
        return I18nString.CreateByString(this._Name);
    }

    get Content() {
        return I18nString.CreateByString(this._Content);
    }
}
export class StoryTableRepository extends TableRepository('StoryTable', StoryTable) {}

export class StoryOptionTable {
    Id = 0;
    _Content = '';
    /** Where the dialogue goes on; 0 ends it. */
    Node = 0;
    /** Rows that only this answer brings: first, last, first, last. */
    Branch: readonly number[] = [];
    /** What the answer costs, as a row of the idol table; 0 for nothing. */
    IdolId = 0;

    get Content() {
        return I18nString.CreateByString(this._Content);
    }
}
export class StoryOptionTableRepository extends TableRepository('StoryOptionTable', StoryOptionTable) {}

export class StoryRangeTable {
    StoryId = '';
    From = 0;
    To = 0;
}
export class StoryRangeTableRepository extends TableRepository('StoryRangeTable', StoryRangeTable) {}

export class CrowdTable {
    Id = 0;
    Icons: readonly string[] = [];
    FrontIndex = -1;
}
export class CrowdTableRepository extends TableRepository('CrowdTable', CrowdTable) {}
