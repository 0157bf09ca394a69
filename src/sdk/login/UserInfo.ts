import { ImplType } from '../Kinds';

/** How the rules of play time see somebody. */
export enum UserType {
    /** Has not shown who they are. */
    UNNAMED = 1,
    NONAGE = 2,
    ADULT = 3,
}

/** Somebody who has signed in: at an outside platform, at the maker's account platform, or in the game. */
export class UserInfo {
    uid?: string;
    token?: string;
    /** More about them, as JSON, for the user centre. */
    attach?: string;
    isTourist?: boolean;
    isPlayable = true;
    userType = UserType.UNNAMED;
    onlineTime = 0;
    leftTime = 0;
    age = 0;
    away_time?: number;
    serverTime = 0;

    constructor(known: Partial<UserInfo> = {}) {
        Object.assign(this, known);
    }
}

/** As the user centre knows them. */
export class UCenterUserInfo extends UserInfo {
    refreshToken?: string;
    newUserTag?: unknown;

    constructor(known: Partial<UCenterUserInfo> = {}) {
        super();
        Object.assign(this, known);
    }
}

/** The user centre's numbers for ways to sign in. */
const ids: Readonly<Partial<Record<ImplType, string>>> = {
    [ImplType.Brightwell]: '100',
    [ImplType.Google]: '105',
    [ImplType.Facebook]: '101',
    [ImplType.WeChat]: '161',
    [ImplType.Tiktok]: '165',
};

export const TypeID = {
    of: (kind: ImplType) => ids[kind] ?? '',
    parse(id: string): ImplType {
        const found = Object.entries(ids).find(([, one]) => one === id);
        return found ? Number(found[0]) : ImplType.Default;
    },
};

/** For native code, which calls it back when a player comes or goes. */
export function createUserStateListener(onLogin: (user: UserInfo) => void, onLogout: (code: number) => void) {
    return { __cross_identity: '_Proxy' as const, onLogin, onLogout };
}
