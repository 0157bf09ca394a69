/** A picture that the player looks at closely. It is saved, so that it is there again when the game goes on. */
export interface CommonPopupIntent {
    /** The asset path of the picture. */
    readonly path: string;
    /** The remark behind the popup's button; without one there is no button. */
    readonly tipId?: number;
    /** An `ApplicationDefine`: beside the picture stands a button that opens it on the phone. */
    readonly app?: number;
    readonly needFrame?: boolean;
    /** An `AlignType`; centred unless stated. */
    readonly alignType?: number;
    /** "#450410" unless stated. */
    readonly frameColor?: string;
}

/** The pictures that the rooms show from near. */
export enum CommonPopupSpritePath {
    None = '',
    Glue = 'Chapter2/AnRoom/W1/Images/img_chapter2_AnRoom_wall1_globe_glue/spriteFrame',
    DanceLesson = 'Chapter2/AnRoom/W1/Images/img_chapter2_AnRoom_wall1_lesson_HD/spriteFrame',
    Notice = 'Chapter2/AnRoom/W2/Images/img_chapter2_AnRoom_wall2_notice_HD/spriteFrame',
    Plate = 'Chapter2/AnRoom/W4/Images/img_chapter2_AnRoom_wall4_plate_HD/spriteFrame',
    AnRoomExitPaper = 'Chapter2/PracticeRoom/W2/Images/img_chapter2_Practice_wall2_EXIT_paper2/spriteFrame',
    AnRoomCleaner = 'Chapter2/AnRoom/W1/Images/img_chapter2_AnRoom_wall1_cleaner_tips/spriteFrame',
    C2AnRoomW1BoxPaper = 'Chapter2/AnRoom/W1/Images/img_chapter2_AnRoom_wall1_box_paper_HD/spriteFrame',
    DressingW1Bag = 'Chapter3/DressingRoom/W1/Images/img_chapter3_DressingRoom_wall1_bag/spriteFrame',
    DressingW1Coffee = 'Chapter3/DressingRoom/W1/Images/img_chapter3_DressingRoom_wall1_coffee/spriteFrame',
    C3DressingCloth = 'Chapter3/DressingRoom/W2/Images/img_chapter3_DressingRoom_wall2_sewing_complete/spriteFrame',
    FangRoomW2Paper = 'Chapter3/FangRoom/W2/Images/img_chapter3_FangRoom_wall2_paper_HD/spriteFrame',
    FangRoomW2Leaves = 'Chapter3/FangRoom/W2/Images/img_chapter3_FangRoom_wall2_leaves/spriteFrame',
    FangRoomW2Manual = 'Chapter3/FangRoom/W2/Images/img_chapter3_FangRoom_wall2_cabinet_manual/spriteFrame',
    FangRoomW3Sheet = 'Chapter3/FangRoom/W3/Images/img_chapter3_FangRoom_wall3_sheet_music/spriteFrame',
    PracticeRoomW1Paper = 'Items/Images/Item/item_49/spriteFrame',
    C4LingRoomPosterCard = 'Chapter4/LingRoom/W1/Images/img_chapter4_LingRoom_wall1_postcard/spriteFrame',
    C4LingRoomSmallCard = 'Chapter4/LingRoom/W1/Images/img_chapter4_LingRoom_wall1_cabinet_card_HD/spriteFrame',
    C4LingRoomCultureBook = 'Chapter4/LingRoom/W1/Images/img_chapter4_LingRoom_wall1_cabinet_culture/spriteFrame',
    C4LingRoomMathBook = 'Chapter4/LingRoom/W1/Images/img_chapter4_LingRoom_wall1_cabinet_math/spriteFrame',
    C4LingRoomLetter = 'Chapter4/LingRoom/W1/Images/img_chapter4_LingRoom_wall1_table_letter_HD/spriteFrame',
    C4LingRoomManual = 'Chapter4/LingRoom/W2/Images/img_chapter4_LingRoom_wall2_instruction/spriteFrame',
    C5OfficeW3PhotoWall = 'Chapter5/Office/W3/Images/img_chapter5_office_wall3_photo/spriteFrame',
    C5OfficeW1File = 'Chapter5/Office/W1/Images/img_chapter5_office_wall1_safe_file_HD/spriteFrame',
    C5CeilingPaper = 'Items/Images/Item/item_139/spriteFrame',
    C5OfficeW3DartRule = 'Chapter5/Office/W3/Images/img_chapter5_office_wall3_barts_rule/spriteFrame',
    C5BoxPokerRule = 'Chapter5/Room/W1/Images/img_chapter5_room_box_tips_HD/spriteFrame',
    C5StageGround = 'Chapter5/Stage/Images/img_chapter5_stage_ground/spriteFrame',
}
