/** The films of the story, by their assets. */
export const VideoDefine = {
    C2: 'Video/c2',
    C3: 'Video/c3',
    WakeUp: 'Video/WakeUp',
    Ending: 'Video/ending',
} as const;
