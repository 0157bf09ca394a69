import { Singleton } from '../../core/Singleton';
import { SafeStore } from '../../data/save/SafeStore';
import { IsRecord } from '../errors/SDKError';
import { ImplType } from '../Kinds';
import { logger } from '../log/Logger';
import { Text } from '../utils/Fields';
import { toJson } from '../utils/Json';
import { UCenterUserInfo, type UserInfo } from './UserInfo';

/** Somebody, and by which way they have come in. */
export interface SignedIn<User = UCenterUserInfo> {
    readonly user: User;
    readonly kind: ImplType;
}

const cachedMerethUserKey = 'cached-mereth-user-key';

/** Who is signed in: at the account platform, whose user outlives the program, and in the game. */
export class LoginStatusManager extends Singleton {
    static get Instance() {
        return Singleton.Of(LoginStatusManager);
    }

    private _mereth: SignedIn | null = null;
    private _game: SignedIn<UserInfo> | null = null;

    updateMerethUser(user: UCenterUserInfo, kind: ImplType) {
        this._mereth = { user, kind };
        SafeStore.Instance.Set(cachedMerethUserKey, toJson({ user, itype: kind }));
    }

    updateGameUser(user: UserInfo, kind: ImplType) {
        this._game = { user, kind };
    }

    getMerethUser() {
        return this._mereth;
    }

    /** From an earlier run, perhaps. */
    getCachedMerethUser(): SignedIn | null {
        try {
            const cached: unknown = JSON.parse(SafeStore.Instance.Get(cachedMerethUserKey) || 'null');
            if (!IsRecord(cached) || !IsRecord(cached.user)) return null;
            const { uid, token, refreshToken, attach, isTourist, newUserTag } = cached.user;
            const user = new UCenterUserInfo({
                uid: Text(uid),
                token: Text(token),
                refreshToken: Text(refreshToken),
                attach: Text(attach),
                isTourist: isTourist === true,
                newUserTag,
            });
            const kind = Number(cached.itype);
            return { user, kind: kind in ImplType ? kind : ImplType.Default };
        } catch (error) {
            logger.w('cached user unreadable', error);
            return null;
        }
    }

    getMerethToken() {
        return this._mereth?.user.token ?? '';
    }

    getGameUid() {
        return this._game?.user.uid ?? '';
    }

    /** Leaves no token behind, neither here nor in the store. */
    clear() {
        this._mereth = null;
        this._game = null;
        SafeStore.Instance.Set(cachedMerethUserKey, '');
    }
}
