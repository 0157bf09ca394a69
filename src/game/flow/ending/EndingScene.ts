import { Sounds } from '#names';
import { GameAudioMgr } from '../../../audio/GameAudioMgr';
import type { AsyncGroup } from '../../../core/async/AsyncGroup';
import type { BusinessGroup } from '../../../core/BusinessGroup';
import { Node } from '../../../core/Node';
import { AppDataMgr } from '../../../state/AppDataMgr';
import { CommonBit, CommonBitMgr } from '../../../state/CommonBitMgr';
import { PageKeys } from '../../../view/PageKeys';
import { SceneKeys } from '../../../view/SceneKeys';
import { UIKeys } from '../../../view/UIKeys';
import { StoryBusiness } from '../../systems/story/StoryBusiness';
import { PageWallsBusiness } from '../PageWallsBusiness';
import { ScenePagesBusiness } from '../ScenePagesBusiness';
import { LoadFilmAhead, VideoDefine } from '../video/VideoDefine';

/** A film, a call and the credits. */
export class EndingScene extends Node {
    protected override RegisterBusiness(group: BusinessGroup) {
        group.AddBusiness(new StoryBusiness());
        group.AddBusiness(new ScenePagesBusiness(SceneKeys.EndingScene, PageKeys.Ending));
    }
}

/** Its steps are walls, so that the saved position names the one to go on with. */
export class EndingPageNode extends Node {
    protected override RegisterBusiness(group: BusinessGroup) {
        group.AddBusiness(new EndingStepsBusiness());
    }
}

/** Nothing of the display is needed any more, and each step has its own sound. */
class EndingStepsBusiness extends PageWallsBusiness {
    constructor() {
        super(PageKeys.Ending, UIKeys.EndingVideo, UIKeys.EasterEggView, UIKeys.CreditsView);
    }

    /** The film was painted during the song, and must not be given back when that ends. */
    override OnLoadAsync(group: AsyncGroup) {
        super.OnLoadAsync(group);
        if (AppDataMgr.Instance.Far === UIKeys.EndingVideo.name) LoadFilmAhead(this.Context.Res, VideoDefine.Ending);
    }

    override OnEnable() {
        CommonBitMgr.Instance.Clear(this, CommonBit.ALL);
        GameAudioMgr.Instance.SetDefaultBGM(undefined, false);
        GameAudioMgr.Instance.StopBgm();
        super.OnEnable();
    }

    override OnDisable() {
        GameAudioMgr.Instance.SetDefaultBGM(Sounds.PuzzleMusic);
        super.OnDisable();
        CommonBitMgr.Instance.Recover(this);
    }
}
