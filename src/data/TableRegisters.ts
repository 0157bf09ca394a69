import type { AsyncGroup } from '../core/AsyncGroup';
import { AudioExtTableRepository, AudioTableRepository } from './tables/AudioTables';
import {
    ChapterAdContentTableRepository,
    EndingVideoTableRepository,
    MapSwitchTableRepository,
    MusicGameGuidanceContentTableRepository,
    MusicGameGuidanceTableRepository,
    OpeningErrorTextTableRepository,
    OpeningTextTableRepository,
} from './tables/FlowTables';
import {
    HintTableRepository,
    IdolTableRepository,
    LanguageTableRepository,
    PasswordTableRepository,
    PolicyTableRepository,
    TargetTableRepository,
    TipTableRepository,
    WeekTableRepository,
} from './tables/GameTables';
import {
    GuidanceStepPlatfromOffsetTableRepository,
    GuidanceStepPlatfromSizeTableRepository,
    GuidanceStepTableRepository,
    GuidanceStepTipTableRepository,
    GuidanceTableRepository,
} from './tables/GuidanceTables';
import {
    ExchangeItemTableRepository,
    ItemDetailTableRepository,
    ItemNearViewTableRepository,
    ItemStoryTableRepository,
    ItemTableRepository,
} from './tables/ItemTables';
import {
    BrailleTableRepository,
    HumanCheckTableRepository,
    ReviewContentTableRepository,
    ReviewFlowTableRepository,
    ReviewOptionsTableRepository,
} from './tables/OfficeTables';
import {
    ConstellationTableRepository,
    IllustratedRoleTableRepository,
    IllustratedStickerTableRepository,
    NotepadAvatarTableRepository,
    PhoneAlbumTableRepository,
    PhoneChatConfigTableRepository,
    PhoneChatTableRepository,
} from './tables/PhoneTables';
import {
    CrowdTableRepository,
    StoryOptionTableRepository,
    StoryRangeTableRepository,
    StoryTableRepository,
} from './tables/StoryTables';

/** Every table of the game. */
export class TableRegisters {
    static Register(group: AsyncGroup) {
        for (const table of tables) group.AddAsync(table.Instance.Preload());
    }
}

export const tables = [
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
    HintTableRepository,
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
    PhoneChatTableRepository,
    PolicyTableRepository,
    ReviewContentTableRepository,
    ReviewFlowTableRepository,
    ReviewOptionsTableRepository,
    StoryOptionTableRepository,
    StoryRangeTableRepository,
    StoryTableRepository,
    TargetTableRepository,
    TipTableRepository,
    WeekTableRepository,
];
