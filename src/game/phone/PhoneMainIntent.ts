/** The phone's apps, in the order in which it keeps them. */
export enum ApplicationDefine {
    ChatRoom = 0,
    Camera = 1,
    Calculator = 2,
    Constellation = 3,
    NetSetting = 4,
    Robot = 5,
    Hacker = 6,
    Calling = 7,
    Recorder = 8,
    IncomingCall = 9,
    Illustated = 10,
}

/** What the phone is opened with. */
export interface PhoneMainIntent {
    /** Opens on this app instead of the home screen. */
    readonly app?: ApplicationDefine;
}
