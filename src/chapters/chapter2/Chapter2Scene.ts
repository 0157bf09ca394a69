import type { BusinessGroup } from '../../core/BusinessGroup';
import { Node } from '../../core/Node';
import { PageWallsBusiness } from '../../game/flow/PageWallsBusiness';
import { ChapterScene } from '../../game/systems/ChapterScene';
import { AppDataMgr } from '../../state/AppDataMgr';
import { PageKeys } from '../../view/PageKeys';
import { C2, UIKeys } from './C2';
import { C2Business } from './C2Business';
import { Chapter2ViewBusiness } from './Chapter2ViewBusiness';

/** The practice room and 安婕's room, to which chapter 4 returns. */
export class Chapter2Scene extends ChapterScene {
    protected override RegisterBusiness(group: BusinessGroup) {
        super.RegisterBusiness(group);
        group.AddBusiness(new Chapter2ViewBusiness());
        group.AddBusiness(new C2Business());
    }
}

export class PracticeRoomPageNode extends Node {
    protected override RegisterBusiness(group: BusinessGroup) {
        const { C2PracticeRoom_W1, C2PracticeRoom_W2 } = UIKeys;
        group.AddBusiness(new PageWallsBusiness(PageKeys.PracticeRoom, C2PracticeRoom_W1, C2PracticeRoom_W2));
    }
}

export class AnRoomPageNode extends Node {
    protected override RegisterBusiness(group: BusinessGroup) {
        group.AddBusiness(new AnRoomBusiness());
    }
}

/** Nobody leaves 安婕 before it is clear which medicine she needs. */
class AnRoomBusiness extends PageWallsBusiness {
    constructor() {
        const { C2AnRoom_W1, C2AnRoom_W2, C2AnRoom_W3, C2AnRoom_W4 } = UIKeys;
        super(PageKeys.AnRoom, C2AnRoom_W2, C2AnRoom_W3, C2AnRoom_W4, C2AnRoom_W1);
    }

    override OnEnable() {
        const knows = C2.Told('PictureLeaflet') || C2.Picked('VitaminPills', 'CoughSyrup', 'StomachPills', 'ColdPills');
        if (!knows) AppDataMgr.Instance.NeedFreezeMap = true;
        super.OnEnable();
    }
}
