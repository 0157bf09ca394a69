import { Field, GameProgress, WithFields } from './GameProgress';

/** Names and texts are fixed, slips of the pen included: saves hold the texts. */
export enum EC4ProgressDefine {
    PROJECTOR_SWITCH_OPEN_CARD_BOX = 'PROJECTOR_SWITCH_OPEN_CARD_BOX',
    STUDIO_W1_LIGHT_UNLOCKED = 'STUDIO_W1_LIGHT_UNLOCKED',
    STUDIO_W1_BOX_UNLOCKED = 'STUDIO_W1_BOX_UNLOCKED',
    SRUDIO_W2_CLOCK_UNLOCKED = 'SRUDIO_W2_CLOCK_UNLOCKED',
    STUDIO_W2_BLACK_BOX_UNLOCKED = 'STUDIO_W2_BLACK_BOX_UNLOCKED',
    STUDIO_W2_SCREEN_UNLOCKED = 'STUDIO_W2_SCREEN_UNLOCKED',
    STUDIO_W2_PROJECTOR_UNLOCKED = 'STUDIO_W2_PROJECTOR_UNLOCKED',
    LINGROOM_BEDSIDETABLE_UNLOCKED = 'LINGROOM_BEDSIDETABLE_UNLOCKED',
    LINGROOM_PENCILCASE_UNLOCKED = 'LINGROOM_PENCILCASE_UNLOCKED',
    LINGROOM_BOOKCASE_UNLOCKED = 'LINGROOM_BOOKCASE_UNLOCKED',
    LINGROOM_DESKTOP_DRAWER_UNLOCKED = 'LINGROOM_DESKTOP_DRAWER_UNLOCKED',
    LINGROOM_DESKTOP_DRAWER_OPENED = 'LINGROOM_DESKTOP_DRAWER_OPENED',
    LINGROOM_HAS_WATCH_LETTER = 'LINGROOM_HAS_WATCH_LETTER',
    LINGROOM_HAS_WATCH_POSTCARD = 'LINGROOM_HAS_WATCH_POSTCARD',
    LINGROOM_DRAWER_UNLOCKED = 'LINGROOM_DRAWER_UNLOCKED',
    LINGROOM_HUARONG_UNLOCKED = 'LINGROOM_HUARONG_UNLOCKED',
    LINGROOM_HANDCART_UNLOCKED = 'LINGROOM_HANDCARD_UNLOCKED',
    LINGROOM_SHELF_UNLOCKED = 'LINGROOM_SHELF_UNLOCKED',
    LINGROOM_POWER_DISCONNECT = 'LINGROOM_POWER_DISCONNECT',
    LINGROOM_POWER_ERROR = 'LINGROOM_POWER_ERROR',
    LINGROOM_GESTURE_UNLOCKED = 'LINGROOM_GESTURE_UNLOCKED',
    LINGROOM_POWER_CONNECTED = 'LINGROOM_POWER_CONNECTED',
    LINGROOM_UNO_ERROR = 'LINGROOM_UNO_ERROR',
    LINGROOM_DOOR_UNLOCKED = 'LINGROOM_DOOR_UNLOCKED',
    LINGROOM_RECORDING = 'LINGROOM_RECORDING',
    LINGROOM_HAS_RECORDED = 'LINGROOM_HAS_RECORDED',
    LINGROOM_CLIMBING_FALLED = 'LINGROOM_CLIMBING_FALLED',
    PHONE_SUBMIT_RECORD = 'PHONE_SUBMIT_RECORD',
    HAS_SHOW_FOLD_GUIDANCE = 'HAS_SHOW_FOLD_GUIDANCE',
    LINGROOM_FIND_CAT = 'LINGROOM_FIND_CAT',
    HAS_WATCH_CHAPTER_TITLE = 'HAS_WATCH_CHAPTER_TITLE',
    LINGROOM_W3_DOOR_OPENED = 'LINGROOM_W3_DOOR_OPENED',
    STUDIO_CAMERA_FLASH_END = 'STUDIO_CAMERA_FLASH_END',
    HAS_IMPORT_CAT_AUDIO = 'HAS_IMPORT_CAT_AUDIO',
    HAS_IMPORT_HACKER_AUDIO = 'HAS_IMPORT_HACKER_AUDIO',
}

/** What the player has achieved in the studio and 绫花's room. */
export class C4Progress extends WithFields(GameProgress<EC4ProgressDefine>, {
    /** The filter in the projector's card box, as its item. */
    ProjectorCardItem: Field('_projectorCardItem', 0),
    CurtainIndex: Field('_curtainIndex', 0),
    BlackBoxPwds: Field('_blackBoxPwds', [0, 0, 0, 0]),
    ShowAlbum: Field<boolean>('_showAlbum', false),
    AlbumIndex: Field('_albumIndex', 0),
    ProjectorPwds: Field('_projectorPwds', [7, 4, 0]),
    StudioClockHour: Field('_studioClockHour', 6),
    StudioClockMinute: Field('_studioClockMinute', 30),
    PencilCasePwds: Field('_pencilCasePwds', [6, 6, 6]),
    BookCasePwds: Field('_bookCasePwds', [1, 2, 3, 4]),
    DesktopLockPwds: Field('_desktopLockPwds', [0, 0, 0, 0]),
    DrawerNumPwds: Field('_drawerNumPwds', [0, 0, 0, 0]),
    DrawerColorPwds: Field('_drawerColorPwds', [0, 1, 2, 3]),
    HandcartPwds: Field('_handcartPwds', [2, 3, 4, 5]),
    /** The order of the goods on the shelf. */
    ShelfGoods: Field('_shelfGoods', [0, 1, 2, 3, 4, 5, 6]),
    ElectricBoxOpened: Field<boolean>('_electricBoxOpened', false),
    ElectricBoxPwds: Field('_electricBoxPwds', [0, 0]),
    DoorLockPwds: Field('_doorLockPwds', [0, 0, 0, 0]),
    /** The places circled on the map board; -1 is none. */
    MapDrawPos: Field('_mapDrawPos', [-1, -1, -1]),
    CabinetOpened: Field<boolean>('_cabinetOpened', false),
    /** The liquid on each test paper; 0 is none. */
    PhCaches: Field('_phCaches', [0, 0, 0, 0, 0, 0, 0, 0]),
    /** The order of the clips in the media editor. */
    AudioOrders: Field('_audioOrders', [7, 0, 1, 3, 8, 6, 5, 2, 4]),
    /** Where the pictures hang on the studio's second wall. */
    Pictures: Field<readonly (readonly [x: number, y: number])[]>('_pictures', [
        [-229.6, 156.8],
        [-169.2, -41.6],
        [-67.7, 136.1],
        [109.6, 134.1],
        [287.5, 136.1],
        [470.8, 158.8],
        [-139.4, -286.1],
        [21.2, -130.2],
        [198.7, -130.2],
        [392, -139.6],
    ]),
    /** The cards that were played, in their order. */
    UnoCardIndexs: Field<readonly number[]>('_unoCardIndexs', []),
}) {}
