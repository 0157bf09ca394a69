import type { BusinessGroup } from '../../../core/BusinessGroup';
import { Node } from '../../../core/Node';
import { CommonBit, CommonBitMgr } from '../../../state/CommonBitMgr';
import { PageKeys } from '../../../view/PageKeys';
import { SceneKeys } from '../../../view/SceneKeys';
import { UIKeys } from '../../../view/UIKeys';
import { GameBusiness } from '../../systems/GameBusiness';
import { StoryBusiness } from '../../systems/story/StoryBusiness';
import { GameViewBusiness } from '../GameViewBusiness';
import { PageWallsBusiness } from '../PageWallsBusiness';
import { ScenePagesBusiness } from '../ScenePagesBusiness';
import { ChapterTransitionBusiness } from './ChapterTransitionBusiness';

const { ChapterTransition } = PageKeys;

/** What lies between two chapters: the rhythm game, a teaser, and the corridor. */
export class ChapterTransitionScene extends Node {
    protected override RegisterBusiness(group: BusinessGroup) {
        group.AddBusiness(new StoryBusiness());
        group.AddBusiness(new GameViewBusiness());
        group.AddBusiness(new GameBusiness());
        group.AddBusiness(new ChapterTransitionBusiness());
        group.AddBusiness(new ScenePagesBusiness(SceneKeys.ChapterTransitionScene, ChapterTransition));
    }
}

/** Its steps are walls, so that the saved position names the one to go on with. */
export class ChapterTransitionPageNode extends Node {
    protected override RegisterBusiness(group: BusinessGroup) {
        const { MusicGameView, ChapterAdView, ChapterTransitionView } = UIKeys;
        group.AddBusiness(new StepsBusiness(ChapterTransition, MusicGameView, ChapterAdView, ChapterTransitionView));
    }
}

/** The player cannot turn from one step to the next, and needs nothing of the display but what a step shows itself. */
class StepsBusiness extends PageWallsBusiness {
    override OnEnable() {
        CommonBitMgr.Instance.Clear(this, CommonBit.ALL);
        super.OnEnable();
    }

    override OnDisable() {
        CommonBitMgr.Instance.Recover(this);
        super.OnDisable();
    }
}
