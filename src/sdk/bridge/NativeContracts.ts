import type { ServiceType } from '../Kinds';
import type { Awaitable, createAction } from '../Tasker';

type Action<Values extends unknown[]> = ReturnType<typeof createAction<Values>>;

/** Who somebody is by law, as the native SDK knows it. */
export interface RealNameInfo {
    readonly isVerify?: boolean;
    readonly realNameType?: number;
    readonly age?: number;
    readonly birthday?: string;
    readonly genderType?: number;
}

export interface ProtocolShowResult {
    /** Whether the player has agreed. */
    readonly isAccept: boolean;
}

/** A player as the channel through which the game came shall know them. */
export class Role {
    roleId = '';
    roleName = '';
    roleLevel = '';
    roleVipLevel = '';
    showId = '';
    serverId = '';
    serverName = '';
    label = '';
}

/** Services that phones have alone, as far as the game asks for them: the native SDK answers. */
export interface NativeContracts {
    [ServiceType.AuthenticateService]: {
        queryAuthenticateState(): Awaitable<RealNameInfo>;
    };
    [ServiceType.ChannelService]: {
        /** Opens the personal centre. */
        mainView(): void;
    };
    [ServiceType.EngineLogService]: { logException(text: string): void };
    [ServiceType.EventService]: {
        /** Kind 1 is somebody's first sign-in on this device, 6 is every one. */
        sendRoleEvent(kind: number, role: Role): void;
    };
    [ServiceType.NotifyService]: {
        /** Gives the id by which the listener is removed. */
        observe(listener: unknown): string;
        remove(id: string): unknown;
    };
    [ServiceType.OppoExtraService]: { jumpLeisureSubject(): void };
    [ServiceType.ProtocolService]: {
        showHomePage(): Awaitable<ProtocolShowResult>;
        /** Asks whether ads may be personal. */
        showOpenBidding(): Awaitable<ProtocolShowResult>;
        showUserAgreement(): void;
        showPrivacyPolicy(): void;
        showPersonalCheckList(): void;
        showThirdPartyCheckList(): void;
    };
    [ServiceType.SplashService]: {
        isShowing(): boolean;
        setSplashEndCallback(ended: Action<[]>): void;
    };
    [ServiceType.UpdateService]: {
        /** Opens the game's page in the store. */
        jumpToUpdateGame(): void;
    };
    [ServiceType.UtilityService]: {
        gotoURL(url: string, opened: Action<[isOpen: boolean]>): void;
    };
}
