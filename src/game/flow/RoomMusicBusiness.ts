import { Sounds } from '#names';
import { GameAudioMgr } from '../../audio/GameAudioMgr';
import { BaseBusiness } from '../../core/BaseBusiness';

/** Each room has its music, to which films and dialogues return as long as one is in there. */
export class RoomMusicBusiness extends BaseBusiness {
    constructor(private readonly _music: number = Sounds.PuzzleMusic) {
        super();
    }

    /** Where the story has made it silent, it stays silent until somebody speaks. */
    override OnEnable() {
        GameAudioMgr.Instance.SetDefaultBGM(this._music, GameAudioMgr.Instance.BGM !== undefined);
    }
}
