import { GameAudioMgr } from './GameAudioMgr';

/** Gives way to a film or a recording that has a sound of its own. */
export function PauseBgm() {
    const { BGM } = GameAudioMgr.Instance;
    if (BGM !== undefined) GameAudioMgr.Instance.Pause(BGM);
}

export function ResumeBGM() {
    const { BGM } = GameAudioMgr.Instance;
    if (BGM !== undefined) GameAudioMgr.Instance.Resume(BGM);
    else GameAudioMgr.Instance.PlayDefaultBGM();
}
