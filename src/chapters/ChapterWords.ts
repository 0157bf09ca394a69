import { Dialogues, Items, Mistakes, Sounds, Targets, Tips } from '#names';
import { GameAudioMgr } from '../audio/GameAudioMgr';
import { Async } from '../core/async/Async';
import type { EventArguments } from '../core/events/EventArguments';
import { EventDefine } from '../core/events/EventDefine';
import type { ArgumentsOf } from '../core/events/EventDispatcher';
import { EventSingle } from '../core/events/EventSingle';
import { PasswordDefine } from '../data/PasswordDefine';
import { PasswordTableRepository } from '../data/tables/GameTables';
import { CloseNear, OpenFar, OpenNear } from '../game/flow/Navigation';
import { ItemService } from '../game/systems/items/ItemService';
import { EPasswordValitedState, PasswordUtility } from '../game/systems/PasswordUtility';
import { ShowIdolAlert } from '../game/systems/ShowIdolAlert';
import { StoryDialogue } from '../game/systems/story/StoryDialogue';
import { AppDataMgr, type MapHold } from '../state/AppDataMgr';
import type { ChapterDataMgr } from '../state/ChapterDataMgr';
import type { CommonPopupIntent } from '../state/CommonPopupIntent';
import type { GameProgress } from '../state/GameProgress';
import { StoryDataMgr } from '../state/StoryDataMgr';
import { ShadyTransition } from '../view/ShadyTransition';
import { TIP } from '../view/Tip';
import { UIKeys } from '../view/UIKeys';
import { CommonPopupSpritePath } from './Pictures';

export type ItemName = keyof typeof Items;
export type EventName = keyof typeof EventDefine;
export type StoryName = keyof typeof Dialogues;
type ScreenName = keyof typeof UIKeys;
type TargetName = keyof typeof Targets;
type PictureName = Exclude<keyof typeof CommonPopupSpritePath, 'None'>;

/**
 * What a chapter's rooms say all day. Each chapter has one, `C1` to `C5`; names that the tables lack do not compile.
 *
 *     C1.UseSelected('Crank') ? C1.Add('CLOTHES_RAIL_DOWN') : C1.Tip('RailNeedsCrank')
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
        ItemService.Instance.PickItem(Items[item]);
    }

    Use(item: ItemName) {
        ItemService.Instance.UseItem(Items[item]);
    }

    /** Uses a thing where it belongs: false when the player has not chosen it. */
    UseSelected(item: ItemName) {
        return ItemService.Instance.UseSelected(Items[item]);
    }

    IsSelected(item: ItemName) {
        return ItemService.Instance.CurrentItem === Items[item];
    }

    /** Whether all of them were ever picked up, used or not. */
    Picked(...items: readonly ItemName[]) {
        return ItemService.Instance.HasPick(...items.map((item) => Items[item]));
    }

    Used(...items: readonly ItemName[]) {
        return ItemService.Instance.HasUse(...items.map((item) => Items[item]));
    }

    /** Turns a thing into what the table says. */
    Exchange(item: ItemName) {
        ItemService.Instance.ExchangeItem(Items[item]);
    }

    /** Puts a thing that was used into the bar again. */
    TakeBack(item: ItemName) {
        ItemService.Instance.RecycleItem(Items[item]);
    }

    /** Whether that is the lock's answer. */
    Fits(lock: keyof typeof PasswordDefine, input: string) {
        return PasswordUtility.IsValidatePassword(PasswordDefine[lock], input) === EPasswordValitedState.Success;
    }

    /** Whether what was pressed last is the lock's answer, whatever was pressed before. */
    FitsLast(lock: keyof typeof PasswordDefine, presses: string) {
        return Array.from(presses, (_, from) => presses.slice(from)).some((last) => this.Fits(lock, last));
    }

    /** How much can be typed into the lock. */
    LengthOf(lock: keyof typeof PasswordDefine) {
        return PasswordTableRepository.Instance.GetByPk(PasswordDefine[lock])?.limit_length ?? 0;
    }

    Tip(tip: keyof typeof Tips) {
        TIP(Tips[tip]);
    }

    /** What was said last is no longer so. */
    EndTip() {
        TIP(0);
    }

    Sound(sound: keyof typeof Sounds) {
        GameAudioMgr.Instance.PlaySound(Sounds[sound]);
    }

    /** Ends a sound that goes on by itself. */
    Hush(sound: keyof typeof Sounds) {
        GameAudioMgr.Instance.StopSound(Sounds[sound]);
    }

    /** A mistake that costs a heart, or an ad. */
    LoseHeart(mistake: keyof typeof Mistakes) {
        ShowIdolAlert(Mistakes[mistake]);
    }

    /** What the player has to do next, as the top bar says it. */
    get Target() {
        const names = Object.keys(Targets) as TargetName[];
        return names.find((name) => Targets[name] === AppDataMgr.Instance.CurrentTargetId) ?? 'None';
    }

    set Target(target: TargetName) {
        AppDataMgr.Instance.CurrentTargetId = Targets[target];
    }

    /** Something new to do, which the top bar unrolls. */
    ShowTarget(target: TargetName) {
        this.Target = target;
        this.Raise('TargetExpand');
    }

    /** Keeps the player from the map until that is done; others may hold it too. */
    HoldMap(hold: MapHold) {
        AppDataMgr.Instance.HoldMap(hold);
    }

    FreeMap(hold?: MapHold) {
        AppDataMgr.Instance.FreeMap(hold);
    }

    /** A dialogue, to be shown: `C1.Story('BuggedFlowers').OnCompleted(…).Show()`. */
    Story(story: StoryName) {
        return StoryDialogue.Create(Dialogues[story]);
    }

    /** Whether a dialogue was heard to its end. */
    Told(story: StoryName) {
        const told = Dialogues[story];
        return StoryDataMgr.Instance.HasWatch(typeof told === 'number' ? told : told.Key);
    }

    /** Opens a close-up over the wall, unless it is open or nothing is left in it. `data` reaches it. */
    OpenNear(screen: ScreenName, data?: unknown) {
        OpenNear(UIKeys[screen], data);
    }

    /** Shows a picture from near; `look` says how, and what can be said about it. */
    ShowPicture(picture: PictureName, look: Omit<CommonPopupIntent, 'path'> = {}) {
        const intent: CommonPopupIntent = { path: CommonPopupSpritePath[picture], ...look };
        OpenNear(UIKeys.CommonPopupView, intent);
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
