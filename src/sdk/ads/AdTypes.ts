import type { Awaitable, SDKVoid } from '../Tasker';

/** Callers choose among the groups; ads of `SharedGroup` serve all of them. */
export enum AdGroup {
    NoGroup = 'NoGroup',
    SharedGroup = 'SharedGroup',
    Group1 = 'Group1',
    Group2 = 'Group2',
    Group3 = 'Group3',
    Group4 = 'Group4',
    Group5 = 'Group5',
}

export interface iAdService {
    /** Keeps so many ads ready, until they have been shown. */
    preloadGroup(count: number, personalized: boolean, group: `${AdGroup}`): void;
    /** Succeeds when the ad counts as watched; a script gives the name of its platform. */
    showGroup(group: `${AdGroup}`): Awaitable<unknown>;
}

/** One place for ads, as the configuration names it. */
export interface AdConfig {
    readonly group: string;
    readonly platform: string;
    /** "reward" or "interstitial". */
    readonly type: string;
    /** Its id on the platform. */
    readonly placement: string;
}

export interface AdLoadResult {
    readonly flag: boolean;
    /** 0 is success. */
    readonly code: number;
    readonly msg: string;
}

/** The ads of one platform, each known by a reference. */
export interface iAdManagerService {
    /** Gives the reference; the same place has always the same. */
    createWithType(placement: string, type: string): string;
    load(ref: string): Awaitable<AdLoadResult>;
    /** Whether an ad that has loaded can still be shown. */
    getStatus(ref: string): boolean;
    /** Succeeds when the ad counts as watched. */
    show(ref: string): Awaitable<SDKVoid>;
    destroy(ref: string): void;
    /** What the law says about the player. Only phones have platforms that ask. */
    setRegulationsStatus?(first: boolean, second: boolean, third: boolean): void;
}
