/** The texts that the game owes its players, by their rows in the policy table. Opens `CommonPolicyView`. */
export enum EPolicyType {
    AGE_TIP = 1,
    MINI_GAME_USER_POLICY = 2,
    MINI_GAME_PRIVATE_POLICY = 3,
    APP_USER_POLICY = 4,
    APP_PRIVATE_POLICY = 5,
    USER_INFO_COLLECT_LIST = 6,
    THIRD_PART_SHARED_LIST = 7,
}
