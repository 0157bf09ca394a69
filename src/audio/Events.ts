import type { EventDefine } from '../core/events/EventDefine';

// What the volume settings tell.
declare module '../core/events/EventArguments' {
    interface EventArguments {
        [EventDefine.AUDIO_CHANGE_VOLUME]: [audioType: number, volume: number];
        [EventDefine.AUDIO_SET_MUTE]: [audioType: number, isMuted: boolean];
    }
}
