/** The tutorials. One with a higher number takes the place of one with a lower number. */
export enum GuidanceDefine {
    NEW_GAME = 1000,
    CORRIDOR = 1001,
    FIRST_REPLY = 1002,
    LING_ROOM_PHONE = 4001,
    C4_PHONE_FOLD_MSG = 4002,
    COMMON_OPEN_BREAKING = 9997,
    COMMON_OPEN_CHATROOM = 9998,
    COMMON_SUBMITE_ITEM = 9999,
}

/** Their steps. Each speaks of one control, see `FindControl`. */
export enum GuidanceStepDefine {
    DOOR = 1,
    BACK = 2,
    LEFT = 3,
    COAT_HANGER = 4,
    PHONE_ENTRY = 5,
    PHONE_CHATROOM = 6,
    MAP_ENTRY = 7,
    MAP_RECORD_ROOM_ENTRY = 8,
    PHONE_CHAT_REPLY = 9,
    PHONE_CHAT_FOLD = 10,
    PHONE_CHAT_BREAKING = 11,
    TASK = 12,
    TIP = 13,
    IDOL = 14,
    IDOL_ADD = 15,
    TASK_DETAILS = 16,
}

/** What a tap does during a step. */
export enum EGuidanceType {
    /** It reaches the control, whose own code goes on with the tutorial. */
    Force = 1,
    /** It reaches the control and ends the step. */
    Feeble = 2,
    /** In the hole it ends the step; the control does not feel it. */
    BlockingUp_Hole = 3,
    /** It ends the step, wherever it is. */
    BlockingUp_Fill = 4,
}

export enum EGuiandceHoleType {
    Oval = 1,
    Rect = 2,
    RoundRect = 3,
}

/** The edges of the screen that a thing keeps its distance to, to be added up. */
export enum EGuidanceWidget {
    NONE = 0,
    LEFT = 1,
    RIGHT = 2,
    TOP = 4,
    BOTTOM = 8,
}
