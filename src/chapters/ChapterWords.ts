import { AudioDefine } from '../audio/AudioDefine';
import { GameAudioMgr } from '../audio/GameAudioMgr';
import { Async } from '../core/Async';
import type { EventArguments } from '../core/EventArguments';
import { EventDefine } from '../core/EventDefine';
import type { ArgumentsOf } from '../core/EventDispatcher';
import { EventSingle } from '../core/EventSingle';
import { IdolDefine } from '../data/IdolDefine';
import { ItemDefine } from '../data/ItemDefine';
import { PasswordDefine } from '../data/PasswordDefine';
import { StoryDefine } from '../data/StoryDefine';
import { TargetDefine } from '../data/TargetDefine';
import { TipDefine } from '../data/TipDefine';
import { PasswordTableRepository } from '../data/tables/GameTables';
import { CloseNear, OpenFar, OpenNear } from '../game/flow/Navigation';
import { ItemService } from '../game/systems/ItemService';
import { EPasswordValitedState, PasswordUtility } from '../game/systems/PasswordUtility';
import { ShowIdolAlert } from '../game/systems/ShowIdolAlert';
import { StoryDialogue } from '../game/systems/story/StoryDialogue';
import { AppDataMgr } from '../state/AppDataMgr';
import type { ChapterDataMgr } from '../state/ChapterDataMgr';
import type { GameProgress } from '../state/GameProgress';
import { StoryDataMgr } from '../state/StoryDataMgr';
import { ShadyTransition } from '../view/ShadyTransition';
import { TIP } from '../view/Tip';
import { UIKeys } from '../view/UIKeys';

export type ItemName = keyof typeof ItemDefine;
export type EventName = keyof typeof EventDefine;
export type StoryName = keyof typeof StoryDefine;
type ScreenName = keyof typeof UIKeys;

/**
 * What a chapter's rooms say all day. Each chapter has one, `C1` to `C5`; names that the tables lack do not compile.
 *
 *     C1.UseSelected('ITEM_2') ? C1.Add('CLOTHES_RAIL_DOWN') : C1.Tip('TIP_1010')
 */
export class ChapterWords<Flags extends Record<string, string>, Progress extends GameProgress<Flags[keyof Flags]>> {
    /** `Flags`: what the chapter's record can remember, by name. */
    constructor(
        readonly Flags: Flags,
        private readonly _keeper: () => ChapterDataMgr<Progress>,
    ) {}

    /** The record, with the fields that are more than a flag. */
    get Progress() {
        return this._keeper().Progress;
    }

    /** Raised with the flag whenever one changes. */
    get ChangeEvent() {
        return this._keeper().ChangeEvent;
    }

    Has(...flags: readonly (keyof Flags)[]) {
        return flags.every((flag) => this.Progress.Has(this.Flags[flag]));
    }

    /** Remembers it; what is on already is not told again. */
    Add(flag: keyof Flags) {
        if (!this.Has(flag)) this.Progress.Add(this.Flags[flag]);
    }

    Forget(flag: keyof Flags) {
        if (this.Has(flag)) this.Progress.Deleted(this.Flags[flag]);
    }

    /** Puts a thing into the bar. Each can be picked up once in a game. */
    Pick(item: ItemName) {
        ItemService.Instance.PickItem(ItemDefine[item]);
    }

    Use(item: ItemName) {
        ItemService.Instance.UseItem(ItemDefine[item]);
    }

    /** Uses a thing where it belongs: false when the player has not chosen it. */
    UseSelected(item: ItemName) {
        return ItemService.Instance.UseSelected(ItemDefine[item]);
    }

    IsSelected(item: ItemName) {
        return ItemService.Instance.CurrentItem === ItemDefine[item];
    }

    /** Whether all of them were ever picked up, used or not. */
    Picked(...items: readonly ItemName[]) {
        return ItemService.Instance.HasPick(...items.map((item) => ItemDefine[item]));
    }

    Used(...items: readonly ItemName[]) {
        return ItemService.Instance.HasUse(...items.map((item) => ItemDefine[item]));
    }

    /** Turns a thing into what the table says. */
    Exchange(item: ItemName) {
        ItemService.Instance.ExchangeItem(ItemDefine[item]);
    }

    /** Whether that is the lock's answer. */
    Fits(lock: keyof typeof PasswordDefine, input: string) {
        return PasswordUtility.IsValidatePassword(PasswordDefine[lock], input) === EPasswordValitedState.Success;
    }

    /** How much can be typed into the lock. */
    LengthOf(lock: keyof typeof PasswordDefine) {
        return PasswordTableRepository.Instance.GetByPk(PasswordDefine[lock])?.limit_length ?? 0;
    }

    Tip(tip: keyof typeof TipDefine) {
        TIP(TipDefine[tip]);
    }

    Sound(sound: keyof typeof AudioDefine) {
        GameAudioMgr.Instance.PlaySound(AudioDefine[sound]);
    }

    /** Ends a sound that goes on by itself. */
    Hush(sound: keyof typeof AudioDefine) {
        GameAudioMgr.Instance.StopSound(AudioDefine[sound]);
    }

    /** A mistake that costs a heart, or an ad. */
    LoseHeart(mistake: keyof typeof IdolDefine) {
        ShowIdolAlert(IdolDefine[mistake]);
    }

    /** What the player has to do next, as the top bar says it. */
    get Target() {
        return TargetDefine[AppDataMgr.Instance.CurrentTargetId] as keyof typeof TargetDefine;
    }

    set Target(target: keyof typeof TargetDefine) {
        AppDataMgr.Instance.CurrentTargetId = TargetDefine[target];
    }

    /** A dialogue, to be shown: `C1.Story('STORY_9').OnCompleted(…).Show()`. */
    Story(story: StoryName) {
        return StoryDialogue.Create(StoryDefine[story]);
    }

    /** Whether a dialogue was heard to its end. */
    Told(story: StoryName) {
        const told = StoryDefine[story];
        return StoryDataMgr.Instance.HasWatch(typeof told === 'number' ? told : told.Key);
    }

    /** Opens a close-up over the wall, unless it is open or nothing is left in it. `data` reaches it. */
    OpenNear(screen: ScreenName, data?: unknown) {
        OpenNear(UIKeys[screen], data);
    }

    CloseNear(screen: ScreenName) {
        CloseNear(UIKeys[screen]);
    }

    /** Jumps to another wall of the room. */
    OpenFar(screen: ScreenName, data?: unknown) {
        return OpenFar(UIKeys[screen], data);
    }

    /** Fades to dark, does it there, and fades back when what it gives has finished. */
    Fade(inTheDark: () => unknown, onCompleted?: () => void) {
        const onReady = () => {
            const wait = inTheDark();
            return wait instanceof Async ? wait : undefined;
        };
        ShadyTransition({ onReady, onCompleted });
    }

    /** Tells whoever listens: walls and close-ups report, and the room's rules decide. */
    Raise<Name extends EventName>(event: Name, ...args: ArgumentsOf<EventArguments, (typeof EventDefine)[Name]>) {
        EventSingle.Instance.Dispatch(EventDefine[event], ...args);
    }
}
