import type { AudioDefine, ItemDefine, TipDefine } from '#numbers';
import type { BaseBusiness } from '../../core/BaseBusiness';
import { Singleton } from '../../core/Singleton';
import { AppDataMgr } from '../../state/AppDataMgr';
import type { ChapterDataMgr } from '../../state/ChapterDataMgr';
import type { ChapterTransitionType, ChapterType, EMusicGuidance } from '../../state/ChapterType';
import type { GameProgress } from '../../state/GameProgress';
import type { PhoneState } from '../../state/PhoneDataMgr';
import type { PageKeys } from '../../view/PageKeys';
import type { SceneKeys } from '../../view/SceneKeys';
import type { UIKey } from '../../view/UIKey';
import type { ChatRoomProxyOptions } from '../phone/chat/ChatRoomProxy';
import type { HintTree } from '../systems/hints/HintTree';
import type { ERoomKey } from './ERoomKey';

export interface Room {
    readonly page: PageKeys;
    /** Its place on the map. No door leads to a room without one. */
    readonly place?: ERoomKey;
    /** As the player sees them when turning to the right; the room is entered at the first. */
    readonly walls: readonly [UIKey, ...UIKey[]];
    /** What is heard there while nothing else plays; without it, the music of the puzzles. */
    readonly music?: AudioDefine;
    /** What goes on there. Made anew for each visit, and at work before a wall is seen. */
    readonly rules?: () => readonly BaseBusiness[];
}

/** The way from the end of one chapter into the next. */
export interface Arrival {
    readonly stage: ChapterTransitionType;
    readonly phone?: PhoneState;
    /** The lesson that the song before begins with. */
    readonly lesson?: EMusicGuidance;
    /** Whose leak the thief announces, as a picture of the bundle ChapterTransition. */
    readonly face?: string;
    /** In the corridor: the story that leads on, and whether it leads over the map or straight into the first room. */
    readonly story?: number;
    readonly overMap?: boolean;
}

/** All that the house has to know of a chapter. Each says it in its own folder: `src/chapters/chapter2/Chapter2.ts`. */
export interface Chapter {
    readonly type: ChapterType;
    readonly scene: SceneKeys;
    /** The story begins in the first. */
    readonly rooms: readonly [Room, ...Room[]];
    /** What goes on in all of them. */
    readonly rules: () => readonly BaseBusiness[];
    readonly record: () => ChapterDataMgr<GameProgress>;
    /** Every flag that the record knows. */
    readonly flags: Readonly<Record<string, string>>;
    readonly hints: () => HintTree;
    /** Whether all is solved: what follows is only to be watched, without hints. */
    readonly isSolved?: () => boolean;
    readonly chat: ChatRoomProxyOptions;
    /** Two things that are joined in a room, not in the bar, and the remark for whoever tries it there. */
    readonly pairs?: readonly (readonly [ItemDefine, ItemDefine, TipDefine])[];
    /** The first chapter follows on the prologue. */
    readonly arrival?: Arrival;
    /** Why the story keeps the player from a room that is open in this chapter, as the remark that says so. */
    readonly whyShut?: (room: ERoomKey) => TipDefine | undefined;
    /** What the player looks for in vain in a room, as the remark that says so: at its door, or when they come in. */
    readonly whatIsMissing?: (room: ERoomKey) => TipDefine | undefined;
    /** Whether water still drips in a room, on the map too. */
    readonly isLeaking?: (room: ERoomKey) => boolean;
    /** What a player has held and heard who has passed it, as first and last. */
    readonly passed: {
        readonly items: readonly [number, number];
        readonly stories: readonly [number, number];
    };
}

/** What the chapters say of themselves, for those who do not know them. */
export class Chapters extends Singleton {
    static get Instance() {
        return Singleton.Of(Chapters);
    }

    private _all: readonly Chapter[] = [];

    Init(chapters: readonly Chapter[]) {
        this._all = chapters;
    }

    get All() {
        return this._all;
    }

    /** Before the first chapter and after the last there is none. */
    get Current() {
        return this.Of(AppDataMgr.Instance.CurrentChapter);
    }

    Of(type: ChapterType) {
        return this._all.find((chapter) => chapter.type === type);
    }

    /** Where the scene between the chapters leads now. */
    get Ahead() {
        return this._all.find(({ arrival }) => arrival?.stage === AppDataMgr.Instance.CurrentTransitionType);
    }
}
