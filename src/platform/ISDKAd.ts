export enum AdType {
    Rewarded = 0,
    Interstitial = 1,
    Banner = 2,
}

/** The ad places that stores know by name. */
export type AdGroup = 'NoGroup' | 'SharedGroup' | 'Group1' | 'Group2' | 'Group3' | 'Group4' | 'Group5';

/** A wish for an ad; `onCompleted` is called when it counts as watched, else `onCanceled`, each on `thisArg`. */
export interface AdIntent {
    readonly type: AdType;
    readonly onCompleted?: () => void;
    readonly onCanceled?: () => void;
    readonly thisArg?: unknown;
}

/** One ad to show; the callbacks are called on the caller that is given with it. */
export interface SDKAdParam {
    readonly type: AdType;
    /** Where the platform sorts ads into groups. */
    readonly group?: AdGroup;
    /** Where each place has an id of its own. */
    readonly adUnitId?: string;
    /** Whether the next ad, which some platforms fetch at once, may follow what the player likes. */
    readonly isPersonalized?: boolean;
    Open?(): void;
    /** Called once; `watched` tells whether the ad counts. */
    Close(watched: boolean): void;
    /** Comes besides `Close` when the ad could not be shown. */
    Error(message: string, code: string | number): void;
}

export interface ISDKAd {
    PreloadGroup(group: AdGroup, isPersonalized: boolean): void;
    ShowGroup(ad: SDKAdParam, caller?: unknown): void;
}
