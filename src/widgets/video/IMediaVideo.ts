export enum EMediaVideoState {
    None = 0,
    Playing = 1,
    Pause = 2,
    Stop = 3,
    Completed = 4,
    Ready = 5,
    Error = 6,
}

/** What every player of films can do, whatever the platform plays them with. Its node raises "video" with the news. */
export interface IMediaVideo {
    readonly State: EMediaVideoState;
    /** Seconds. */
    readonly CurrentTime: number;
    readonly Duration: number;
    /** A drawn film's asset path, "Video/c2", or the address of a file. */
    URL: string;
    Muted: boolean;
    Volume: number;
    play(): void;
    stop(): void;
    pause(): void;
    resume(): void;
}
