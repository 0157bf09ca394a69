import type { BusinessGroup } from '../../core/BusinessGroup';
import { Node } from '../../core/Node';
import { PageWallsBusiness } from '../../game/flow/PageWallsBusiness';
import { ScenePagesBusiness } from '../../game/flow/ScenePagesBusiness';
import { ChapterScene } from '../../game/systems/ChapterScene';
import { PageKeys } from '../../view/PageKeys';
import { SceneKeys } from '../../view/SceneKeys';
import { UIKeys } from '../../view/UIKeys';
import { C1BedchamberW1Business } from './bedroom/C1BedchamberW1Business';
import { C1BedchamberW4Business } from './bedroom/C1BedchamberW4Business';
import { C1RecordingStudioW1Business } from './studio/C1RecordingStudioW1Business';
import { C1RecordingStudioW2Business } from './studio/C1RecordingStudioW2Business';

const { Bedroom, RecordingRoom } = PageKeys;

/** 筱圆's bedroom and the recording studio, to which chapter 4 returns. */
export class Chapter1Scene extends ChapterScene {
    protected override RegisterBusiness(group: BusinessGroup) {
        super.RegisterBusiness(group);
        group.AddBusiness(new ScenePagesBusiness(SceneKeys.Chapter1Scene, Bedroom, RecordingRoom));
    }
}

export class BedroomPageNode extends Node {
    protected override RegisterBusiness(group: BusinessGroup) {
        const { C1Bedchamber_W1, C1Bedchamber_W2, C1Bedchamber_W3, C1Bedchamber_W4 } = UIKeys;
        group.AddBusiness(
            new PageWallsBusiness(Bedroom, C1Bedchamber_W1, C1Bedchamber_W4, C1Bedchamber_W3, C1Bedchamber_W2),
        );
        group.AddBusiness(new C1BedchamberW1Business());
        group.AddBusiness(new C1BedchamberW4Business());
    }
}

export class RecordingRoomPageNode extends Node {
    protected override RegisterBusiness(group: BusinessGroup) {
        const { C1RecordingStudio_W1, C1RecordingStudio_W2 } = UIKeys;
        group.AddBusiness(new PageWallsBusiness(RecordingRoom, C1RecordingStudio_W1, C1RecordingStudio_W2));
        group.AddBusiness(new C1RecordingStudioW1Business());
        group.AddBusiness(new C1RecordingStudioW2Business());
    }
}
