import type { Seen } from '../../src/devtools/Look';
import type { Point } from '../../src/engine/DisplayNode';

/** Eyes and fingers: of a player without a screen, or of one at a real browser. */
export interface Hands {
    /** Seconds to wait for something before giving up. */
    readonly Patience: number;
    /** Lets the game run for so many of its seconds. */
    Pass(seconds: number): Promise<void>;
    LookFor(part: string): Promise<Seen>;
    FirstInReach(parts: readonly string[]): Promise<string | undefined>;
    IsSeen(part: string): Promise<boolean>;
    /** All that can be read, or what stands on one part. */
    ReadTexts(part?: string): Promise<string[]>;
    /** The number of the hint that would help now; none while a tutorial leads the player. */
    AskHint(): Promise<number | undefined>;
    /** All that there is to read and to press: two moments in which it is the same are hardly different. */
    Describe(): Promise<string>;
    /** Everything that a finger could press now. */
    Buttons(): Promise<string[]>;
    Down(at: Point): Promise<void>;
    Move(at: Point): Promise<void>;
    Up(at: Point): Promise<void>;
    /** Writes a line in place of the one in the open field, and presses return. */
    Type(text: string): Promise<void>;
    /** Ends the program as a closed tab does, and starts it again on the same device. */
    Restart(): Promise<void>;
    Close(): Promise<void>;
}
