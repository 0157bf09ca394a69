import { TableRepository } from './TableRepository';

// The tutorials, their steps, and where each step opens its hole.

export class GuidanceTable {
    Id = 0;
    Steps: readonly number[] = [];
}
export class GuidanceTableRepository extends TableRepository('GuidanceTable', GuidanceTable) {}

export class GuidanceStepTable {
    Id = 0;
    HoleType = 0;
    Size: readonly number[] = [];
    PlatformSizeId = 0;
    Position: readonly number[] = [];
    /** The edges of the screen that the hole keeps its distance to. */
    Widget = 0;
    /** Distances: left, right, top, bottom. */
    Offset: readonly number[] = [];
    PlatformOffsetId = 0;
    EffectScale = 1;
    Type = 0;
    Layer = '';
    GuideTip = 0;
    Anchor: readonly number[] = [];
    SteamEnable = 1;
}
export class GuidanceStepTableRepository extends TableRepository('GuidanceStepTable', GuidanceStepTable) {}

export class GuidanceStepTipTable {
    Id = 0;
    Desc = '';
    DescOffset: readonly number[] = [];
    DescAnchor: readonly number[] = [];
    /** The pointer beside the text: 0 none, negative mirrored. */
    SpineDirection = 0;
    SpineOffset: readonly number[] = [];
    Widget = 0;
}
export class GuidanceStepTipTableRepository extends TableRepository('GuidanceStepTipTable', GuidanceStepTipTable) {}

export class GuidanceStepPlatfromOffsetTable {
    Id = 0;
    BYTEDANCE_MINI_GAME: readonly number[] = [];
    WECHAT_GAME: readonly number[] = [];
}
export class GuidanceStepPlatfromOffsetTableRepository extends TableRepository(
    'GuidanceStepPlatfromOffsetTable',
    GuidanceStepPlatfromOffsetTable,
) {}

export class GuidanceStepPlatfromSizeTable {
    Id = 0;
    BYTEDANCE_MINI_GAME: readonly number[] = [];
    WECHAT_GAME: readonly number[] = [];
}
export class GuidanceStepPlatfromSizeTableRepository extends TableRepository(
    'GuidanceStepPlatfromSizeTable',
    GuidanceStepPlatfromSizeTable,
) {}
