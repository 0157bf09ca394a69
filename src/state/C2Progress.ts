import { Field, GameProgress, WithFields } from './GameProgress';

/** Names and texts are fixed, slips of the pen included: saves hold the texts. */
export enum EC2ProgressDefine {
    W1_BOX_OPEN = 'BOX_OPEN',
    IS_DRAK = 'IS_DARK',
    HAS_USE_COIN = 'HAS_USE_COIN',
    HAS_READ_EXIT_PAPER = 'HAS_READ_EXIT_PAPER',
    W2_SOFA_LOCK_UNLOCK = 'W2_SOFA_LOCK_UNLOCK',
    MAGAZINE_LOCK_UNLOCK = 'MAGAZINE_LOCK_UNLOCK',
    ANW3_BOX_UNLOCK = 'ANW3_BOX_UNLOCK',
    ANW3_CABINET_UNLOCK = 'ANW3_CABINET_UNLOCK',
    ANW2_DRAWER_UNLOCK = 'ANW2_DRAWER_UNLOCK',
    ANW1_DOOR_UNLOCK = 'ANW1_DOOR_UNLOCK',
    ANW1_DOOR_IN_LEFT = 'ANW1_DOOR_IN_LEFT',
    ANW1_UP_CLOTH_HAS_HIDE = 'ANW1_UP_CLOTH_HAS_HIDE',
    SNACK_CABINET_HAS_CREDIT = 'SNACK_CABINET_HAS_CREDIT',
    HAS_LINK_DANCE_RUG = 'HAS_LINK_DANCE_RUG',
    HAS_UNLOCK_RECORD_MACHINE = 'HAS_UNLOCK_RECORD_MACHINE',
    HAS_BAKE_CAKE = 'HAS_BAKE_CAKE',
    HAS_BAKE_BAD_CAKE = 'HAS_BAKE_BAD_CAKE',
    HAS_REDUCE_BAKE_BAD_CAKE_HEART = 'HAS_REDUCE_BAKE_BAD_CAKE_HEART',
    PHONE_SUBMIT_RECORD = 'PHONE_SUBMIT_RECORD',
    HAS_UNLOCK_ANW1_SAFE_BOX = 'HAS_UNLOCK_ANW1_SAFE_BOX',
    HAS_UNLOCK_ANW1_BOX = 'HAS_UNLOCK_ANW1_BOX',
    HAS_OPEN_ANW2_LIGHT = 'HAS_OPEN_ANW2_LIGHT',
    HAS_READ_CONNECT_LINE_RULE = 'HAS_READ_CONNECT_LINE_RULE',
    HAS_UNLOCK_ANW3_CABINET_BOX = 'HAS_UNLOCK_ANW3_CABINET_BOX',
    HAD_WATCH_VIDEO = 'HAD_WATCH_VIDEO',
    HAD_UNLOCK_ANJIE_RUMOR = 'HAD_UNLOCK_ANJIE_RUMOR',
    HAS_WATCH_CHAPTER_TITLE = 'HAS_WATCH_CHAPTER_TITLE',
    ANW4_EAT_CAKE_COMPLETED = 'ANW4_EAT_CAKE_COMPLETED',
    ANW4_EATING_CAKE = 'ANW4_EATING_CAKE',
    HAS_PUT_SUITCASE = 'HAS_PUT_SUITCASE',
}

/** The cake that the player has chosen for 安婕. */
export enum C2CakeRecipe {
    None = 0,
    Macha = 1,
    Coco = 2,
    Cheese = 3,
}

/** What the player has achieved in the practice room and 安婕's room. */
export class C2Progress extends WithFields(GameProgress<EC2ProgressDefine>, {
    /** The cake that the batter will give, as its item. */
    GetCakeItemId: Field('_getCakeItemId', 0),
    SofaPassword: Field('_sofa_password', [0, 0, 0]),
    MagazineCabinetPassword: Field('_magazineCabinetPassword', [0, 0, 0, 0]),
    BoxSlidePassword: Field('_boxSlidePassword', [4, 4, 4, 4, 4]),
    W3CabinetPassword: Field('_w3CabinetPassword', [0, 0, 0]),
    /** -1 until a song is chosen on the television. */
    CurrentSelectSongId: Field('_currentSelectSongId', -1),
    EatCakeStep: Field('_eatCakeStep', 0),
    /** The items in the cabinet's two triangles; 0 is none. */
    TriangleItem: Field('_triangleItem', [0, 0]),
    TriangleBoxPassword: Field('_triangleBoxPassword', [0, 0, 0]),
    CurrentSelectCake: Field('_currentSelectCake', C2CakeRecipe.None),
    /** Where the oven's time dial stood when the cake was baked. */
    BakingTime: Field('_bakingTime', 0),
}) {}
