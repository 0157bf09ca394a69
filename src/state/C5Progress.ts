import { Field, GameProgress, WithFields } from './GameProgress';

/** Names and texts are fixed, slips of the pen included: saves hold the texts. */
export enum EC5ProgressDefine {
    HAS_PUT_OFFICE_W1_CABINET_BUTTON = 'HAS_PUT_OFFICE_W1_CABINET_BUTTON',
    HAS_ADJUST_OFFICE_W1_CABINET_DIRECTION = 'HAS_ADJUST_OFFICE_W1_CABINET_DIRECTION',
    HAS_OPEN_CORRIDOR_ALARM = 'HAS_OPEN_CORRIDOR_ALARM',
    HAS_RING_CORRIDOR_ALARM = 'HAS_RING_CORRIDOR_ALARM',
    HAS_UNLOCK_CORRIDOR_ALARM = 'HAS_UNLOCK_CORRIDOR_ALARM',
    HAS_HIDE_ALARM_LEAVES = 'HAS_HIDE_ALARM_LEAVES',
    HAS_HIDE_FAR_ALARM_LEAVES = 'HAS_HIDE_FAR_ALARM_LEAVES',
    HAS_UNLOCK_STAGE_CONTROLLER = 'HAS_UNLOCK_STAGE_CONTROLLER',
    HAS_PRESS_FIRST_STAGE_CONTROLLER_LIGHT_BTN = 'HAS_PRESS_FIRST_STAGE_CONTROLLER_LIGHT_BTN',
    HAS_PRESS_STAGE_CONTROLLER_LIGHT_BTN = 'HAS_PRESS_STAGE_CONTROLLER_LIGHT_BTN',
    HAS_PRESS_STAGE_CONTROLLER_FIRE_BTN = 'HAS_PRESS_STAGE_CONTROLLER_FIRE_BTN',
    HAS_PASS_HUMAN_CHECK = 'HAS_PASS_HUMAN_CHECK',
    HAS_SPOT_OFFICE_DISPENSER_WATER = 'HAS_SPOT_OFFICE_DISPENSER_WATER',
    HAS_CATCH_OFFICE_DISPENSER_HOT_WATER = 'HAS_CATCH_OFFICE_DISPENSER_HOT_WATER',
    HAS_UNLOCK_OFFICE_W1_DRAWER = 'HAS_UNLOCK_OFFICE_W1_DRAWER',
    HAS_UNLOCK_OFFICE_W1_SAFEBOX = 'HAS_UNLOCK_OFFICE_W1_SAFEBOX',
    HAS_UNLOCK_OFFICE_W1_EMAIL = 'HAS_UNLOCK_OFFICE_W1_EMAIL',
    HAS_OFFICE_W1_EMAIL_LOGINED = 'HAS_OFFICE_W1_EMAIL_LOGINED',
    HAS_OFFICE_W1_READ_ALL_MAIL = 'HAS_OFFICE_W1_READ_ALL_MAIL',
    OFFICE_W1_CHIP_DISAPPEAR = 'OFFICE_W1_CHIP_DISAPPEAR',
    OFFICE_W1_REVIEW_COMPLETED = 'OFFICE_W1_REVIEW_COMPLETED',
    HAS_UNLOCK_LIVE_BACKEND_CTRL = 'HAS_UNLOCK_LIVE_BACKEND_CTRL',
    HAS_CLOSE_SHIELD = 'HAS_CLOSE_SHIELD',
    HAS_SORT_OFFICE_W1_BUILDING = 'HAS_SORT_OFFICE_W1_BUILDING',
    HAS_PASS_OFFICE_W3_DART = 'HAS_PASS_OFFICE_W3_OFFICE',
    HAS_CLICK_BOX_MIRROR = 'HAS_CLICK_BOX_MIRROR',
    HAS_INTO_BOX_MIRROR = 'HAS_INTO_BOX_MIRROR',
    HAS_WALK_TO_STEPS = 'HAS_WALK_TO_STEPS',
    HAS_C5OFFICE_W4CABINET_UNLOCK = 'HAS_C5OFFICE_W4CABINET_UNLOCK',
    IS_CABINET_GEAR_ON = 'IS_CABINET_GEAR_ON',
    HAS_FALL_DOWN_STAGE_LADDER = 'HAS_FALL_DOWN_STAGE_LADDER',
    HAS_BOOK_SHELF_UNLOCKED = 'HAS_BOOK_SHELF_UNLOCKED',
    HAS_UNLOCK_OFFICE_W4_BLUE_BOX = 'HAS_UNLOCK_OFFICE_W4_BLUE_BOX',
    HAS_INTO_COMPUTER_VIEW = 'HAS_FIRST_INTO_COMPUTER_VIEW',
    HAS_UNLOCK_BASEMENT = 'HAS_UNLOCK_BASEMENT',
    C5_CHASE_COMPLETED = 'C5_CHASE_COMPLETED',
    HAS_OPEN_DRYICE_COVER = 'HAS_OPEN_DRYICE_COVER',
    HAS_WATCH_STAGE_LIGHT_SHOW = 'HAS_WATCH_STAGE_LIGHT_SHOW',
    HAS_READ_BOX_PUZZLE4_RULE = 'HAS_READ_BOX_PUZZLE4_RULE',
    HAS_READ_OFFICE_SHELF_BOOK = 'HAS_READ_OFFICE_SHELF_BOOK',
    HAS_WATCH_CHAPTER_TITLE = 'HAS_WATCH_CHAPTER_TITLE',
    HAS_SKIP_CHASE = 'HAS_SKIP_CHASE',
    HAS_RESCUE_CAT = 'HAS_RESCUE_CAT',
    HAS_WAKEUP = 'HAS_WAKEUP',
}

/** The last stage of the box that was passed. */
export enum C5BoxPuzzleState {
    /** The cups are in play. */
    None = 0,
    Puzzle1 = 1,
    Puzzle2 = 2,
    Puzzle3 = 3,
    Puzzle4 = 4,
}

/** The mug under the tap. */
export enum C5WaterDispenserBottleState {
    None = 0,
    Hot = 1,
    Cool = 2,
}

/** What the player has achieved in the dark room, the office, the corridor and on the stage. */
export class C5Progress extends WithFields(GameProgress<EC5ProgressDefine>, {
    HumanCheckIndex: Field('_humanCheckIndex', 0),
    /** The button at each place of the order; -1 is none. */
    W4BlueBoxButtonSelect: Field('_w4BlueBoxButtonSelect', [-1, -1, -1]),
    CurrentBottleState: Field('_currentBottleState', C5WaterDispenserBottleState.None),
    /** The item in each slot; 0 is none. */
    W1CabinetButtonInfo: Field('_w1CabinetButtonInfo', [0, 0, 0]),
    /** Quarter turns of each slot. */
    W1CabinetButtonDirections: Field('_w1CabinetButtonDirections', [0, 0, 0]),
    W1BuildingOrder: Field('_w1BuildingOrder', [2, 3, 0, 4, 1]),
    IsShowEmail: Field<boolean>('_isShowEmail', false),
    /** The steps of the talk with the chip that stand on the screen. */
    ReviewIds: Field<ReadonlySet<number>>('_reviewIds', new Set()),
    ReadMails: Field<ReadonlySet<number>>('_mailIdxs', new Set()),
    LiveCount: Field('_liveCount', 18230185),
    LiveShieldSwitch: Field<boolean>('_liveShieldSwitch', true),
    LiveSystemSwitch: Field<boolean>('_liveSystemSwitch', true),
    /** Wires cut in the right order so far. */
    RoomLockWirePwdLength: Field('_roomLockWirePwdLength', 0),
    PassBoxPuzzleState: Field('_passBoxPuzzleState', C5BoxPuzzleState.None),
    BoxPuzzle2PwdArray: Field('_boxPuzzle2PwdArray', [8, 8, 8]),
    BoxPuzzle3PwdArray: Field('_boxPuzzle3PwdArray', [8, 8]),
    /** The cell of each thing in the cabinet's grid. */
    CabinetBtnArray: Field('_cabinetBtnArray', [18, 19, 20, 21, 22, 23]),
    BookShelfUids: Field('_bookShelfUids', [2, 1, 6, 9, 3, 0, 7, 4, 8, 5, 10]),
    MailSelectIndex: Field('_mailSelectIndex', 0),
    CorridorAlarmPassword: Field('_corridorAlarmPassword', ''),
    CorridorAlarmStates: Field<readonly boolean[]>('_corridorAlarmStates', []),
    /** The answer to the chip that has yet to be carried out; 0 is none. */
    LastReviewOptionId: Field('_lastReviewOptionId', 0),
}) {}
