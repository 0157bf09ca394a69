import { ArchiveDataMgr } from './ArchiveDataMgr';

/** The keys of the game's own settings, and from `ARCHIVE_INFO` on those that each user has apart. */
export const PersistenceKeys = {
    LANGUAGE: 'LANGUAGE',
    AUDIO_MUTE_SOUND: 'AUDIO_MUTE_SOUND',
    AUDIO_MUTE_MUSIC: 'AUDIO_MUTE_MUSIC',
    AUDIO_MUTE_DUB: 'AUDIO_MUTE_DUB',
    AUDIO_VOLUME_SOUND: 'AUDIO_VOLUME_SOUND',
    AUDIO_VOLUME_MUSIC: 'AUDIO_VOLUME_MUSIC',
    AUDIO_VOLUME_DUB: 'AUDIO_VOLUME_DUB',
    USER_INFO: 'USER_INFO',
    ARCHIVE_INFO: 'ARCHIVE_INFO',
    AD_INFO: 'AD_INFO',
    APP_INFO: 'APP_INFO',
    COMMMON_BIT: 'COMMMON_BIT',
    ITEM_INFO: 'ITEM_INFO',
    STORY_INFO: 'STORY_INFO',
    GUIDANCE: 'GUIDANCE',
    STORY_OPTION_INFO: 'STORY_OPTION_INFO',
    PHONE_INFO: 'PHONE_INFO',
    CHAPTER1_INFO: 'CHAPTER1_INFO',
    CHAPTER2_INFO: 'CHAPTER2_INFO',
    CHAPTER3_INFO: 'CHAPTER3_INFO',
    CHAPTER4_INFO: 'CHAPTER4_INFO',
    CHAPTER5_INFO: 'CHAPTER5_INFO',
    CHAPTER2_BAKE_MAT: 'CHAPTER2_BAKE_MAT',
} as const;

/** The key as the loaded archive's user has it: "u1_APP_INFO". */
export function FormatArchiveKey(key: string) {
    const { UserId } = ArchiveDataMgr.Instance;
    if (!UserId) throw new Error(`No archive is loaded, so nobody owns ${key}`);
    return `${UserId}_${key}`;
}
