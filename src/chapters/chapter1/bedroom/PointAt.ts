import { GuidanceStart } from '../../../game/systems/guidance/Guidance';
import { GuidanceDefine, GuidanceStepDefine } from '../../../game/systems/guidance/GuidanceDefine';

/** The tutorial's ring shows the new player what to touch. */
export function PointAt(step: keyof typeof GuidanceStepDefine, tutorial = GuidanceDefine.NEW_GAME) {
    GuidanceStart({ Id: tutorial, Step: GuidanceStepDefine[step] });
}
