import { Sounds } from '#names';
import { GameAudioMgr } from '../../../audio/GameAudioMgr';
import { ChapterBusiness } from '../C5';

/** Outside the office's windows hangs a storm, as long as one is in there. */
export class OfficeBusiness extends ChapterBusiness {
    override OnEnable() {
        GameAudioMgr.Instance.SetDefaultBGM(Sounds.ThunderAndRain);
    }

    override OnDisable() {
        GameAudioMgr.Instance.SetDefaultBGM(Sounds.PuzzleMusic);
    }
}
