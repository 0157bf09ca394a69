import { Field, GameProgress, WithFields } from './GameProgress';

/** Names and texts are fixed, slips of the pen included: saves hold the texts. */
export enum EC1ProgressDefine {
    POWER_UP = 'POWER_UP',
    BEDCHAMBER_DOOR_ENABLE = 'BEDCHAMBER_DOOR_ENABLE',
    BEDCHAMBER_DOOR_MINIGAME_COMPLETED = 'BEDCHAMBER_DOOR_MINIGAME_COMPLETED',
    GIFT_CHECK_COMPLETED = 'GIFT_CHECK_SUCCESS',
    GIFT_HIT_COSMETICS = 'GIFT_HIT_COSMETICS',
    GIFT_HIT_RABBIT_DOLL = 'GIFT_HIT_RABBIT_DOLL',
    GIFT_HIT_PERFUME = 'GIFT_HIT_PERFUME',
    GIFT_HIT_FLOWER = 'GIFT_HIT_FLOWER',
    EXPRESS_BOX_OPEN = 'EXPRESS_BOX_OPEN',
    BALCONY_DOOR_OPEN = 'BALCONY_DOOR_OPEN',
    CLOTHES_RAIL_DOWN = 'CLOTHES_RAIL_DOWN',
    IRON_BOARD_OPEN = 'IRON_BOARD_OPEN',
    WM_LAUNDRY_BOX_OPEN = 'WM_LAUNDRY_BOX_OPEN',
    WM_DOOR_OPEN = 'WM_DOOR_OPEN',
    WM_CLOTHES_CLEAN = 'WM_CLOTHES_CLEAN',
    IRB_IRONED_PAPER = 'IRB_IRONED_PAPER',
    GLASS_DOOR_OPENED = 'GLASS_DOOR_OPENED',
    PAD_VILIDATE_PASSWORD = 'PAD_VILIDATE_PASSWORD',
    DARWER_LEFT_OPENED = 'DARWER_LEFT_OPENED',
    DARWER_RIGHT_OPENED = 'DARWER_RIGHT_OPENED',
    DOLL_DECODE_COMPLETED = 'DOLL_DECODE_COMPLETED',
    CABINET_DECODE_COMPLETED = 'CABINET_DECODE_COMPLETED',
    SOUND_CONSOLE_COMPLETED = 'SOUND_CONSOLE_COMPLETED',
    PC_VALIDATE_COMPLETED = 'PC_VALIDATE_COMPLETED',
    W6_DARWER_VALIDATE_COMPLETED = 'W6_DARWER_VALIDATE_COMPLETED',
    PHONE_SUBMIT_PHOTOS = 'PHONE_SUBMIT_PHOTOS',
    PC_HAS_HEARD_HACKER_SOUND = 'PC_HAS_HEARD_HACKER_SOUND',
    Has_CLEAR_C0 = 'Has_CLEAR_C0',
    HAS_WINK = 'HAS_WINK',
    HAS_WATCH_BREAKING = 'HAS_WATCH_BREAKING',
    HAS_WATCH_CHAPTER_TITLE = 'HAS_WATCH_CHAPTER_TITLE',
    HAS_FOCUS_PAPER = 'HAS_FOCUS_PAPER',
    SCARF_BLOWN_OFF = 'SCARF_BLOWN_OFF',
}

/** The parcels of the first wall. */
export enum GiftType {
    COSMETICS = 0,
    RABBIT_DOLL = 1,
    PERFUME = 2,
    FLOWER = 3,
}

/** The shoe in the player's hands, as its item. */
export enum C1ShoeItemDefine {
    None = 0,
    Pink = 12,
    Blue = 13,
    Yellow = 14,
}

/** What the player has achieved in the bedroom and the recording studio, to which a later chapter returns. */
export class C1Progress extends WithFields(GameProgress<EC1ProgressDefine>, {
    DollPassword: Field('_doll_password', [3, 3, 3]),
    ShoesPassword: Field('_shoes_password', [0, 0, 0]),
    SoundConsolePassword: Field('_sound_console_password', [4, 4, 4, 4, 4, 4]),
    /** The parcel that was looked at last. */
    CurrentSelectGift: Field('_currentSelectGift', GiftType.COSMETICS),
    CurrentPickShoe: Field('_currentPickShoe', C1ShoeItemDefine.None),
}) {}
