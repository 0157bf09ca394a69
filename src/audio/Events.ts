import type { EventDefine } from '../core/EventDefine';

// What the volume settings tell.
declare module '../core/EventArguments' {
    interface EventArguments {
        [EventDefine.AUDIO_CHANGE_VOLUME]: [audioType: number, volume: number];
        [EventDefine.AUDIO_SET_MUTE]: [audioType: number, isMuted: boolean];
    }
}
