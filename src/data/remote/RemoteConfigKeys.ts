/** Switches that can be turned without a new build. */
export enum EModuleKeys {
    UPDATE_MODULE = 'update-module',
    NO_AD = 'NoAd',
    NO_LOGIN = 'NoLogin',
    PRE_OPENING = 'PreOpening',
    PERSONALIZED_AD = 'PersonalizedAd',
}

/** Texts that can be changed without a new build. */
export enum EParamKeys {
    GW_KEY = 'GwKey',
    /** JSON: the headers of requests to the gateway. */
    GW_HEADER = 'GwHeader',
    QLM1_URL = 'QLM1Url',
    QLM2_URL = 'QLM2Url',
    /** Milliseconds since 1970, in digits. */
    OPEN_SERVER_TIME = 'OpenServerTime',
    ENDING_VIDEO_CDN = 'EndingVideoCDN',
}
