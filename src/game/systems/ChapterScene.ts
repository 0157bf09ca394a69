import type { BusinessGroup } from '../../core/BusinessGroup';
import { Node } from '../../core/Node';
import { GameViewBusiness } from '../flow/GameViewBusiness';
import { GameBusiness } from './GameBusiness';
import { GuidanceBusiness } from './guidance/GuidanceBusiness';
import { HintBusiness } from './hints/HintBusiness';
import { ItemBusiness } from './ItemBusiness';
import { StoryBusiness } from './story/StoryBusiness';

/** What every chapter has: tutorials, items, dialogues, the map's news, hearts and hints. */
export abstract class ChapterScene extends Node {
    protected override RegisterBusiness(group: BusinessGroup) {
        group.AddBusiness(new GuidanceBusiness());
        group.AddBusiness(new ItemBusiness());
        group.AddBusiness(new StoryBusiness());
        group.AddBusiness(new GameViewBusiness());
        group.AddBusiness(new GameBusiness());
        group.AddBusiness(new HintBusiness());
    }
}
