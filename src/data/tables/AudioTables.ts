import { TableRepository } from './TableRepository';

// What sounds, by id.

export class AudioTable {
    Id = 0;
    Loop = 0;
    /** An `AudioType`. */
    Type = 0;
    Volume = 1;
    Clip = '';
    /** What the clip is for; the game never reads it. */
    Discription = '';
}
export class AudioTableRepository extends TableRepository('AudioTable', AudioTable) {}

export class AudioExtTable {
    Id = 0;
    /** Seconds of the body that repeats; what is longer in the clip leads in and out. */
    Duration = 0;
    Latency = 0;
}
export class AudioExtTableRepository extends TableRepository('AudioExtTable', AudioExtTable) {}
