import type { BusinessGroup } from '../../core/BusinessGroup';
import { Node } from '../../core/Node';
import type { NodeType } from '../../view/NodeRunner';
import type { Chapter, Room } from '../flow/Chapters';
import { GameViewBusiness } from '../flow/GameViewBusiness';
import { PageWallsBusiness } from '../flow/PageWallsBusiness';
import { RoomMusicBusiness } from '../flow/RoomMusicBusiness';
import { ScenePagesBusiness } from '../flow/ScenePagesBusiness';
import { GameBusiness } from './GameBusiness';
import { GuidanceBusiness } from './guidance/GuidanceBusiness';
import { HintBusiness } from './hints/HintBusiness';
import { ItemBusiness } from './items/ItemBusiness';
import { StoryBusiness } from './story/StoryBusiness';

/** Every chapter has tutorials, items, dialogues, the map's news, hearts and hints; and then what it says itself. */
export function SceneOf({ scene, rooms, rules }: Chapter): NodeType {
    return class ChapterScene extends Node {
        protected override RegisterBusiness(group: BusinessGroup) {
            group.AddBusiness(new GuidanceBusiness());
            group.AddBusiness(new ItemBusiness());
            group.AddBusiness(new StoryBusiness());
            group.AddBusiness(new GameViewBusiness());
            group.AddBusiness(new GameBusiness());
            group.AddBusiness(new HintBusiness());
            group.AddBusiness(new ScenePagesBusiness(scene, ...rooms.map((room) => room.page)));
            for (const rule of rules()) group.AddBusiness(rule);
        }
    };
}

export function PageOf({ page, walls, music, rules }: Room): NodeType {
    return class RoomPage extends Node {
        protected override RegisterBusiness(group: BusinessGroup) {
            group.AddBusiness(new RoomMusicBusiness(music));
            for (const rule of rules?.() ?? []) group.AddBusiness(rule);
            group.AddBusiness(new PageWallsBusiness(page, ...walls));
        }
    };
}
