import type { BusinessGroup } from '../../core/BusinessGroup';
import { Node } from '../../core/Node';
import { GameViewBusiness } from '../../game/flow/GameViewBusiness';
import { PageWallsBusiness } from '../../game/flow/PageWallsBusiness';
import { ScenePagesBusiness } from '../../game/flow/ScenePagesBusiness';
import { GameBusiness } from '../../game/systems/GameBusiness';
import { CommonBit, CommonBitMgr } from '../../state/CommonBitMgr';
import { PageKeys } from '../../view/PageKeys';
import { SceneKeys } from '../../view/SceneKeys';
import { UIKeys } from '../../view/UIKeys';

/** The prologue, with which every new game begins: a poster, and the code that is hidden in it. */
export class OpeningScene extends Node {
    protected override RegisterBusiness(group: BusinessGroup) {
        group.AddBusiness(new GameViewBusiness());
        group.AddBusiness(new GameBusiness());
        group.AddBusiness(new OpeningViewBusiness(SceneKeys.OpeningScene, PageKeys.Opening));
    }
}

/** There is nothing to carry and nowhere to go yet, so the heads-up display stays away. */
class OpeningViewBusiness extends ScenePagesBusiness {
    override OnEnable() {
        CommonBitMgr.Instance.Clear(this, CommonBit.ALL);
    }

    override OnDisable() {
        CommonBitMgr.Instance.Recover(this);
        super.OnDisable();
    }
}

export class OpeningPageNode extends Node {
    protected override RegisterBusiness(group: BusinessGroup) {
        group.AddBusiness(new PageWallsBusiness(PageKeys.Opening, UIKeys.OpeningViewNew));
    }
}
