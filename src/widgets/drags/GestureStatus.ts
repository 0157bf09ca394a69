/** The phases of a gesture. */
export enum GestureStatus {
    None = 0,
    Start = 1,
    Move = 2,
    End = 3,
    Cancel = 4,
}
