import { AsyncGroup } from '../../core/async/AsyncGroup';
import { AudioExtTableRepository, AudioTableRepository } from './AudioTables';
import {
    ChapterAdContentTableRepository,
    EndingVideoTableRepository,
    MapSwitchTableRepository,
    MusicGameGuidanceContentTableRepository,
    MusicGameGuidanceTableRepository,
    OpeningErrorTextTableRepository,
    OpeningTextTableRepository,
} from './FlowTables';
import {
    HintTableRepository,
    IdolTableRepository,
    LanguageTableRepository,
    PasswordTableRepository,
    PolicyTableRepository,
    TargetTableRepository,
    TipTableRepository,
    WeekTableRepository,
} from './GameTables';
import {
    GuidanceStepPlatfromOffsetTableRepository,
    GuidanceStepPlatfromSizeTableRepository,
    GuidanceStepTableRepository,
    GuidanceStepTipTableRepository,
    GuidanceTableRepository,
} from './GuidanceTables';
import {
    ExchangeItemTableRepository,
    ItemDetailTableRepository,
    ItemNearViewTableRepository,
    ItemStoryTableRepository,
    ItemTableRepository,
} from './ItemTables';
import {
    BrailleTableRepository,
    HumanCheckTableRepository,
    ReviewContentTableRepository,
    ReviewFlowTableRepository,
    ReviewOptionsTableRepository,
} from './OfficeTables';
import {
    ConstellationTableRepository,
    IllustratedRoleTableRepository,
    IllustratedStickerTableRepository,
    NotepadAvatarTableRepository,
    PhoneAlbumTableRepository,
    PhoneChatConfigTableRepository,
    PhoneChatTableRepository,
} from './PhoneTables';
import {
    CrowdTableRepository,
    StoryOptionTableRepository,
    StoryRangeTableRepository,
    StoryTableRepository,
} from './StoryTables';

/** Every table of the game. */
export class TableRegisters {
    static Register(group: AsyncGroup) {
        for (const table of first) group.AddAsync(table.Instance.Preload());
    }

    /** What is said in the rooms. The title does without, so that it need not wait for most of the game's texts. */
    static LoadWords() {
        const group = new AsyncGroup();
        for (const table of words) group.AddAsync(table.Instance.Preload());
        group.End();
        return group;
    }
}

const words = [HintTableRepository, PhoneChatTableRepository, StoryTableRepository, TipTableRepository];

const first = [
    AudioExtTableRepository,
    AudioTableRepository,
    BrailleTableRepository,
    ChapterAdContentTableRepository,
    ConstellationTableRepository,
    CrowdTableRepository,
    EndingVideoTableRepository,
    ExchangeItemTableRepository,
    GuidanceStepPlatfromOffsetTableRepository,
    GuidanceStepPlatfromSizeTableRepository,
    GuidanceStepTableRepository,
    GuidanceStepTipTableRepository,
    GuidanceTableRepository,
    HumanCheckTableRepository,
    IdolTableRepository,
    IllustratedRoleTableRepository,
    IllustratedStickerTableRepository,
    ItemDetailTableRepository,
    ItemNearViewTableRepository,
    ItemStoryTableRepository,
    ItemTableRepository,
    LanguageTableRepository,
    MapSwitchTableRepository,
    MusicGameGuidanceContentTableRepository,
    MusicGameGuidanceTableRepository,
    NotepadAvatarTableRepository,
    OpeningErrorTextTableRepository,
    OpeningTextTableRepository,
    PasswordTableRepository,
    PhoneAlbumTableRepository,
    PhoneChatConfigTableRepository,
    PolicyTableRepository,
    ReviewContentTableRepository,
    ReviewFlowTableRepository,
    ReviewOptionsTableRepository,
    StoryOptionTableRepository,
    StoryRangeTableRepository,
    TargetTableRepository,
    WeekTableRepository,
];

export const tables = [...first, ...words];
