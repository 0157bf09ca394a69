import { Log } from '../../core/Log';
import { I18nString } from '../i18n/I18nString';
import { StoryRange } from '../StoryDefine';
import { TableRepository } from './TableRepository';

// Dialogue: its lines, answers and parts.

/** Where the speaker stands. */
export enum EStoryPosition {
    /** Narration: nobody is seen. */
    None = 0,
    Left = 1,
    Right = 2,
}

export class StoryTable {
    Id = 0;
    /** The speaker; empty for narration. */
    _Name = '';
    _Content = '';
    Position = EStoryPosition.None;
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

export class StoryTableRepository extends TableRepository('StoryTable', StoryTable) {
    /** The rows of these ids, in this order. */
    static GetStories(ids: readonly number[]) {
        return ids.flatMap((id) => StoryTableRepository.Instance.GetByPk(id) ?? []);
    }

    /** The rows of a whole story, up to the first number that is missing. */
    static GetStoriesByGroupId(story: number, start = 1) {
        const rows: Readonly<StoryTable>[] = [];
        for (let place = start; place < 100; place++) {
            const row = StoryTableRepository.Instance.GetByPk(story * 100 + place);
            if (!row) break;
            rows.push(row);
        }
        return rows;
    }
}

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
    /** Both are 0 for a whole story. */
    From = 0;
    To = 0;
}

export class StoryRangeTableRepository extends TableRepository('StoryRangeTable', StoryRangeTable) {
    /** What a key such as "3" or "1_2" stands for: a whole story's number, or a part. */
    static GetStoryRange(key: string): number | StoryRange | undefined {
        const row = StoryRangeTableRepository.Instance.GetByPk(key);
        if (!row) {
            Log.Error(`【StoryRangeTable】 StoryId ${key} is not exit in StoryRangeTable `);
            return undefined;
        }
        return row.From || row.To ? new StoryRange(row.StoryId, row.From, row.To) : Number(key);
    }
}

export class CrowdTable {
    Id = 0;
    Icons: readonly string[] = [];
    FrontIndex = -1;
}
export class CrowdTableRepository extends TableRepository('CrowdTable', CrowdTable) {}
