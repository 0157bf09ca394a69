/** How far 安婕 has come with her cake. Each stage is remembered by what it leaves behind. */
export enum EatingStage {
    /** There is no cake. */
    None = 0,
    /** She refuses, and then tries a crumb. */
    Offer = 1,
    /** She sits down and eats. */
    SitDown = 2,
    /** She is seen from near, eating. */
    Eat = 3,
    /** In the dark she remembers a joke, a year old. */
    Remember = 4,
    Talk = 5,
    Done = 6,
}

/** What has happened, in its order. */
export interface EatingRecord {
    readonly isBaked: boolean;
    readonly isOffered: boolean;
    readonly isSitting: boolean;
    readonly isEaten: boolean;
    readonly isRemembered: boolean;
    readonly isTold: boolean;
}

/** What comes next, also for whoever broke off in the middle. */
export function NextEatingStage(record: EatingRecord) {
    if (!record.isBaked) return EatingStage.None;
    if (!record.isOffered) return EatingStage.Offer;
    if (record.isTold) return EatingStage.Done;
    if (record.isRemembered) return EatingStage.Talk;
    if (record.isEaten) return EatingStage.Remember;
    return record.isSitting ? EatingStage.Eat : EatingStage.SitDown;
}
